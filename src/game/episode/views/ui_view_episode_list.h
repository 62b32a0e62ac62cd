/*
 * Holds the scrolling list of rooms, whose items live from one showing to the next.
 */
#pragma once

#include <vector>

#include "engine/core/template.h"
#include "engine/ui/scroll_area.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

struct UserData;

// All rooms, with what is done in each.
class UIViewEpisodeList final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewEpisodeList> Instance;

    void ShowWithParam();

    static void Members(base::MembersOf<UIViewEpisodeList>& list);
    void Construct(base::Container& scene) override;

  private:
    void InitList();
    void Visit(int code);

    engine::Ref<engine::ScrollArea> scroll_;
    const engine::Template* item_ = nullptr;
    // The items of the latest showing, in table order; their number also gives the height of the
    // content.
    std::vector<engine::Ref<engine::Object>> objs_;
    // Null until Construct; showing the list needs it.
    UserData* userData_ = nullptr;
};

}  // namespace QX
