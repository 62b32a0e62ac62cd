/*
 * Shows the figures of one saved game on a card and animates the card when its toggle changes.
 * SetData writes the texts once, so a later change in the save shows only after another call. The
 * toggle holds the choice; Select only draws it.
 */
#include "game/ui/dialog/view_user_data.h"

#include "base/format.h"
#include "engine/core/fields.h"
#include "game/data/episode/global_functions.h"
#include "game/data/save/quest_local.h"

namespace QX {

void ViewUserData::Members(base::MembersOf<ViewUserData>& list) {
    list.Add("Quests", &ViewUserData::_textQuest)
        .Add("Gold", &ViewUserData::_textGold)
        .Add("Jewel", &ViewUserData::_textJewel)
        .Add("Xp", &ViewUserData::_textXp)
        .Add("Date", &ViewUserData::_textDate)
        .Add("Toggle", &ViewUserData::_toggle)
        .Add("Shade", &ViewUserData::_imgDisable)
        .Add("NewMark", &ViewUserData::_goInitData);
}
ENGINE_COMPONENT(ViewUserData)

void ViewUserData::Construct(base::Container&) {
    _goInitData->SetActive(false);
    Subscriptions() += OnToggleValueChanged().Subscribe([this](bool on) { Select(on, 0.15f); });
    // A duration of 0 gives the unselected look at once, without a tween.
    Select(false, 0);
}

void ViewUserData::Select(bool select, float duration) {
    // Tweens of the last change may still run; after a quick on and off, old and new ones would
    // pull at the same scale and alpha.
    engine::KillTweens(GetObject());
    engine::KillTweens(*_imgDisable);
    // Unselected is 3 percent smaller under a shade of 25/255, about 0.1 alpha; selected is full
    // size without shade.
    const float scale = select ? 1.0f : 0.97f;
    const float shade = select ? 0.0f : 25 / 255.0f;
    if (duration <= 0) {
        GetTransform().SetScale(scale);
        _imgDisable->SetAlpha(shade);
        return;
    }
    engine::ScaleTo(GetObject(), scale, duration);
    engine::NumberTo(
        *_imgDisable, [this] { return _imgDisable->GetColor().a; },
        [this](float alpha) { _imgDisable->SetAlpha(alpha); }, shade, duration);
}

void ViewUserData::EnableInitData() {
    _goInitData->SetActive(true);
}

void ViewUserData::SetData(const UserData& data) {
    // Only the address is kept and Data hands it on, so the save must outlive its use through this
    // card.
    data_ = &data;
    _textDate->SetText(base::Culture::ShortText(data.DateTimeSave, base::Culture::DateForm::DateAndTime));
    _textQuest->SetText(std::to_string(data.Quest->Completed.Count()));
    _textGold->SetText(GlobalFunctions::GetAmountWithComma(data.Gold.Value()));
    _textJewel->SetText(GlobalFunctions::GetAmountWithComma(data.Jewel.Value()));
    _textXp->SetText(GlobalFunctions::GetAmountWithComma(data.Exp.Value()));
}

}  // namespace QX
