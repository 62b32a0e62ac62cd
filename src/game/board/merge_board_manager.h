#pragma once

#include <memory>
#include <vector>

#include "base/container.h"
#include "base/reactive.h"
#include "engine/core/ref.h"
#include "game/board/board_services.h"
#include "game/board/merge_board_container.h"
#include "game/util/disposables.h"

namespace QX {

// The player has several boards and plays on one of them at a time: the live one, or none while the home map
// is shown.
class MergeBoardManager final : public base::IFixedTickable, public engine::Referable {
  public:
    MergeBoardManager(UserData& userData, base::Lazy<BoardServices> services, SceneDisposable& disposable);
    ~MergeBoardManager() override;
    static inline MergeBoardManager* Instance = nullptr;

    void Init(MergeBoardIdent ident);
    void Init(const MergeBoardPtr& board);  // nothing happens when it is live already

    // Null and None while no board is live. A board that is being entered shows up here when it is complete;
    // its name is there before.
    const base::ReactiveProperty<MergeBoardContainer*>& BoardContainer() const { return container_; }
    const base::ReactiveProperty<MergeBoardIdent>& BoardIdent() const { return ident_; }
    // Before the items of a board go, for whoever remembers some of them.
    base::Observable<base::Unit> ObserveLeave() const { return leave_.AsObservable(); }

    void FixedTick() override;

  private:
    void Clear();
    void Leave();

    UserData& userData_;
    base::Lazy<BoardServices> services_;
    base::Subject<base::Unit> leave_;
    std::unique_ptr<MergeBoardContainer> live_;
    std::vector<std::unique_ptr<MergeBoardContainer>> left_;
    base::Subscription freeing_;
    base::ReactiveProperty<MergeBoardContainer*> container_{nullptr};
    base::ReactiveProperty<MergeBoardIdent> ident_{MergeBoardIdent::None};
};

namespace IMergeBoardManagerExtensions {
// Whether the live board is the main one, or, with isMain false, another one. False while none is live.
inline base::Observable<bool> ObservableIsMain(const base::ReactiveProperty<MergeBoardIdent>& ident,
                                               bool isMain) {
    return ident.AsObservable().Map([isMain](MergeBoardIdent live) {
        return live != MergeBoardIdent::None && (live == MergeBoardIdent::Main) == isMain;
    });
}
inline base::Observable<bool> ObservableIsIdent(const base::ReactiveProperty<MergeBoardIdent>& ident,
                                                MergeBoardIdent wanted) {
    return ident.AsObservable().Map([wanted](MergeBoardIdent live) { return live == wanted; });
}
}  // namespace IMergeBoardManagerExtensions

}  // namespace QX
