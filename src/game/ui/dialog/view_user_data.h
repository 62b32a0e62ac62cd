#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "game/data/save/user_data.h"

namespace QX {

// A card that sums up one saved game and can be chosen.
class ViewUserData final : public engine::Component {
  public:
    static void Members(base::MembersOf<ViewUserData>& list);
    void Construct(base::Container& container) override;

    void SetData(const UserData& data);
    const UserData* Data() const { return data_; }
    void EnableInitData();  // marks it as a new player's

    bool IsSelect() const { return _toggle->IsOn(); }
    base::Observable<bool> OnToggleValueChanged() const { return _toggle->Changes(); }
    void Select(bool select, float duration);

  private:
    const UserData* data_ = nullptr;  // of whoever shows the card
    engine::Ref<engine::Text> _textQuest, _textGold, _textJewel, _textXp, _textDate;
    engine::Ref<engine::Toggle> _toggle;
    engine::Ref<engine::Image> _imgDisable;
    engine::Ref<engine::Object> _goInitData;
};

}  // namespace QX
