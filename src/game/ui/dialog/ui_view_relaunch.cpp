/*
 * Shows a code and copies it on a press, with a toast to confirm. The component is no view itself:
 * Show fills the text and then opens the view on the same object.
 */
#include "game/ui/dialog/ui_view_relaunch.h"

#include "engine/core/object.h"
#include "engine/ui/clipboard.h"
#include "engine/ui/members.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"

namespace QX {

void UIViewRelaunch::Construct(base::Container&) {
    Subscriptions() +=
        OnClickSoundAsObservable(*buttonCopy_).Subscribe([this](base::Unit) { OnClickCopy(); });
}

void UIViewRelaunch::Show(const std::string& code) {
    // Kept beside the label, so that the copy is the code just as it was given.
    code_ = code;
    textCode_->SetText(code);
    GetObject().Need<engine::UIView>().Show();
}

void UIViewRelaunch::OnClickCopy() {
    engine::CopyToClipboard(code_);
    ToastHelper::Show(GameUtils::LocFormat("Popup_text_copied"));
}

void UIViewRelaunch::Members(base::MembersOf<UIViewRelaunch>& list) {
    list.Add("TextCode", &UIViewRelaunch::textCode_).Add("ButtonCopy", &UIViewRelaunch::buttonCopy_);
}
ENGINE_COMPONENT(UIViewRelaunch)

}  // namespace QX
