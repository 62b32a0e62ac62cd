#pragma once

#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/enums/item_type.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class GetEffectManager;

// One item of a reward, and how many of it.
class AdditionalItemReward final : public engine::Component {
  public:
    void Set(ItemType type, int count);
    void Fly(GetEffectManager& effects);  // from here to where it goes; this place is empty then

    static void Members(base::MembersOf<AdditionalItemReward>& list);

  private:
    void ShowParts(bool shown);

    engine::Ref<engine::Image> icon_;
    engine::Ref<engine::Text> textCount_;
    ItemType type_{};
};

// Hands out what the player was owed from an earlier version.
class UIViewAdditionalItemReward final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewAdditionalItemReward> Instance;

    using UIViewBase::Show;
    void ShowReward(int id);

    static void Members(base::MembersOf<UIViewAdditionalItemReward>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnClickReward();

    engine::Ref<engine::Button> buttonReward_;
    std::vector<engine::Ref<AdditionalItemReward>> itemRewards_;
    int id_ = 0;
    base::Container* scene_ = nullptr;
};

}  // namespace QX
