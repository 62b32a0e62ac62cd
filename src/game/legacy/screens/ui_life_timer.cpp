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
    textTime_->SetText(LocalizationText::GetText("Life_UI_Full"));
}

const base::MemberTable& UILifeTimer::Members() {
    using Self = UILifeTimer;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("TextLifeCount", &Self::textLifeCount_)
                                               .Add("TextTime", &Self::textTime_)
                                               .Add("AddLifeButton", &Self::addLifeButtonObject_)
                                               .Add("UnlimitedIcon", &Self::unlimitedIcon_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(UILifeTimer)

}  // namespace Legacy
