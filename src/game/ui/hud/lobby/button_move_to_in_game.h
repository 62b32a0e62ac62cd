#pragma once

#include "base/date_time.h"
#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/ui/text.h"
#include "game/data/enums/merge_board_ident.h"

namespace QX {

struct UserData;
struct ILocalEvent;
class LobbyUIManager;

// A button that enters one of the boards. Those of the timed event and of the flower garden are there only
// while their boards are open.
class ButtonMoveToInGame final : public engine::Component {
  public:
    MergeBoardIdent GetBoardIdent() const { return boardIdent_; }

    static bool IsOpened(const UserData& userData, MergeBoardIdent boardIdent);
    static bool IsLocalEvent(MergeBoardIdent boardIdent) { return boardIdent == MergeBoardIdent::LemonTree; }
    // How every button and mark enters a board.
    static void OnClicked(base::Container& scene, MergeBoardIdent boardIdent);

    static void Members(base::MembersOf<ButtonMoveToInGame>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnButtonClicked();
    void ObserveFlowerGarden();
    void ObserveEvent();
    void CheckEvent();
    void SetRemainTime(base::TimeSpan left);
    void TimerComplete();
    void ShowRemainTime(bool shown);
    void UpdatePositions();

    MergeBoardIdent boardIdent_ = MergeBoardIdent::Main;
    engine::Ref<engine::Text> textRemainTime_;
    engine::Ref<engine::Object> remainTime_, rewardMark_;  // both optional
    base::Container* scene_ = nullptr;
    UserData* userData_ = nullptr;
    ILocalEvent* event_ = nullptr;
    LobbyUIManager* lobby_ = nullptr;
    base::Subscription opening_, ticks_;
};

}  // namespace QX
