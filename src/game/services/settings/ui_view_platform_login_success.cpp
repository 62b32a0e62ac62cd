/*
 * Shows a message after a platform login and goes back to the title once it is closed. Show()
 * fills the texts and opens the view; the OK button only hides it, and OnClosed does the rest.
 */
#include "game/services/settings/ui_view_platform_login_success.h"

#include "engine/ui/members.h"
#include "game/data/save/user_data.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/way_to_title.h"
#include "game/util/loc_format.h"

namespace QX {

void UIViewDialogPlatformLoginSuccess::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    views_ = &scene.Resolve<UIViewManager>();
    saves_ = &scene.Resolve<UserDataSaveManager>();
    Subscriptions() += buttonOK_->Clicks().Subscribe([this](base::Unit) { Hide(); });
}

void UIViewDialogPlatformLoginSuccess::Show(const char* termMsg) {
    // Comes before Show() below, so that this view opens after the others are hidden and is not
    // hidden with them.
    views_->HideAll();
    GameUtils::LocFormat(*textMsg_, termMsg);
    GameUtils::LocFormat(*textTitle_, "Popup_title_loginsuccess");
    GameUtils::LocFormat(*textOK_, "Dialog_OK");
    Show();
}

void UIViewDialogPlatformLoginSuccess::OnClosed() {
    // Tied to closing and not to the button, so whatever way of closing runs OnClosed leads to the
    // title.
    ReturnToTitle(*saves_);
}

void UIViewDialogPlatformLoginSuccess::Members(base::MembersOf<UIViewDialogPlatformLoginSuccess>& list) {
    list.Add("ButtonOK", &UIViewDialogPlatformLoginSuccess::buttonOK_)
        .Add("TextMsg", &UIViewDialogPlatformLoginSuccess::textMsg_)
        .Add("TextTitle", &UIViewDialogPlatformLoginSuccess::textTitle_)
        .Add("TextOK", &UIViewDialogPlatformLoginSuccess::textOK_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewDialogPlatformLoginSuccess)

}  // namespace QX
