/*
 * Switches the display of lives between three looks by turning its parts on and off. Each look
 * goes through Show, which sets all four parts, so none stays on from the look before.
 */
#include "game/legacy/screens/ui_life_timer.h"

#include "engine/ui/members.h"
#include "game/legacy/framework/localization_text.h"

namespace Legacy {

void UILifeTimer::Show(bool hasCount, bool isUnlimited) {
    textTime_->SetEnabled(true);
    textLifeCount_->GetObject().SetActive(hasCount);
    addLifeButtonObject_->SetActive(false);
    unlimitedIcon_->SetActive(isUnlimited);
}
void UILifeTimer::UIShowUnlimitedLife() {
    Show(false, true);
}
void UILifeTimer::UIShowTimeCounter() {
    Show(true, false);
}
void UILifeTimer::UIShowMaxLife() {
    Show(true, false);
    // Only this look writes the text itself; the other two leave whatever it holds.
    textTime_->SetText(LocalizationText::GetText("Life_UI_Full"));
}

void UILifeTimer::Members(base::MembersOf<UILifeTimer>& list) {
    list.Add("TextLifeCount", &UILifeTimer::textLifeCount_)
        .Add("TextTime", &UILifeTimer::textTime_)
        .Add("AddLifeButton", &UILifeTimer::addLifeButtonObject_)
        .Add("UnlimitedIcon", &UILifeTimer::unlimitedIcon_);
}
ENGINE_COMPONENT(UILifeTimer)

}  // namespace Legacy
