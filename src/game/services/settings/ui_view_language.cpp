/*
 * Lists the languages and, after a confirmed choice, stores it and goes back to the title. The
 * first showing fills the tiles; a tap leads to Ask, whose dialog calls OnButtonClicked once
 * confirmed. A language has a code, by which the list and the current one are compared, and a
 * name, which goes into the terms, the setting and the call that changes the language.
 */
#include "game/services/settings/ui_view_language.h"

#include <utility>

#include "engine/ui/members.h"
#include "game/data/save/settings_local.h"
#include "game/data/save/user_data.h"
#include "game/server/user_data_save_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/way_to_title.h"
#include "game/util/loc_format.h"
#include "game/util/localization.h"

namespace QX {

// For "korean" this gives "UILanguage_Namekorean".
static std::string TermOf(const std::string& language) {
    return "UILanguage_Name" + language;
}

// --- UIItemLanguage -------------------------------------------------------------------------------------

void UIItemLanguage::SetLanguage(const std::string& language) {
    // Both looks get the name, since SetOnOff decides separately which one is seen.
    GameUtils::LocFormat(*Text_Name, TermOf(language));
    GameUtils::LocFormat(*Text_NameOff, TermOf(language));
}

void UIItemLanguage::SetOnOff(bool onOff) {
    Btn_Language->GetObject().SetActive(onOff);
    Btn_LanguageOff->SetActive(!onOff);
}

void UIItemLanguage::Members(base::MembersOf<UIItemLanguage>& list) {
    list.Add("Button", &UIItemLanguage::Btn_Language)
        .Add("InUse", &UIItemLanguage::Btn_LanguageOff)
        .Add("TextName", &UIItemLanguage::Text_Name)
        .Add("TextNameInUse", &UIItemLanguage::Text_NameOff);
}
ENGINE_COMPONENT(UIItemLanguage)

// --- UIViewLanguage -------------------------------------------------------------------------------------

void UIViewLanguage::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    userData_ = &scene.Resolve<UserData>();
    saves_ = &scene.Resolve<UserDataSaveManager>();
    views_ = &scene.Resolve<UIViewManager>();
    texts_ = &scene.Resolve<ILocalization>();
}

void UIViewLanguage::OnStartShow() {
    UIViewBase::OnStartShow();
    // Filling the list twice would subscribe to each tile again, and one tap would ask twice.
    if (!std::exchange(initialized_, true)) FillList();
}

void UIViewLanguage::FillList() {
    constexpr int perRow = 2;
    constexpr float rowHeight = 160, gap = 10;
    int count = 0;
    for (std::size_t i = 0; i < Btn_Languages.size(); ++i) {
        UIItemLanguage& item = *Btn_Languages[i];
        // The template fixes the number of tiles: spare ones are hidden, and languages beyond the
        // last tile do not appear.
        const bool isUsed = i < texts_->Languages().size();
        item.GetObject().SetActive(isUsed);
        if (!isUsed) continue;
        ++count;
        const std::string& code = texts_->Languages()[i];
        const std::string language = texts_->NameOfLanguage(code);
        item.SetLanguage(language);
        item.SetOnOff(code != texts_->CurrentLanguage());
        Subscriptions() += item.Clicks().Subscribe([this, language](base::Unit) { Ask(language); });
    }
    auto& room = ItemParent->GetTransform();
    // Rounds up to whole rows, and the last row needs no gap below it: five languages give (5 + 1)
    // / 2 = 3 rows and a height of 3 * 160 - 10 = 470.
    const int rows = (count + perRow - 1) / perRow;
    room.SetSize({room.Size().x, static_cast<float>(rows) * rowHeight - gap});
}

void UIViewLanguage::Ask(const std::string& language) {
    const std::string name = GameUtils::LocFormat(TermOf(language));
    // The language is copied into the answer, which may come after this call has returned.
    UIViewRequest::Instance->DialogForget(GameUtils::LocFormat("UILanguage_ChangeDesc", {name}),
                                          "UINameKey_Language", "Dialog_OK", "Text_Cancel", [this, language] {
                                              views_->HideAll();
                                              OnButtonClicked(language);
                                          });
}

void UIViewLanguage::OnButtonClicked(const std::string& language) {
    PlaySfx(SFX::qx_common_click);
    std::string& chosen = userData_->Settings->SelectedLanguage;
    // The choice already stands in the settings while ReturnToTitle runs. If that returns false,
    // the earlier one is put back and the current language is left alone, so the two do not drift
    // apart.
    const std::string before = std::exchange(chosen, language);
    if (ReturnToTitle(*saves_))
        texts_->SetCurrentLanguage(language);
    else
        chosen = before;
}

void UIViewLanguage::Members(base::MembersOf<UIViewLanguage>& list) {
    list.Add("Items", &UIViewLanguage::ItemParent)
        .Add("Languages", &UIViewLanguage::Btn_Languages)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewLanguage)

}  // namespace QX
