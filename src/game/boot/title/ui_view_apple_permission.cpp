/*
 * Hides the view at the first click on its button and reports itself finished half a second later.
 */
#include "game/boot/title/ui_view_apple_permission.h"

#include "engine/core/fields.h"

namespace QX {

void UIViewApplePermission::Members(base::MembersOf<UIViewApplePermission>& list) {
    list.Add("OkButton", &UIViewApplePermission::_buttonOK);
}
ENGINE_COMPONENT(UIViewApplePermission)

void UIViewApplePermission::Construct(base::Container&) {
    // First lets one click through, so further clicks cannot start OnClickRun again.
    Subscriptions() +=
        _buttonOK->Clicks().First().Subscribe([this](base::Unit) { base::Start(GetLife(), OnClickRun()); });
}

base::Task<> UIViewApplePermission::OnClickRun() {
    GetObject().Need<engine::UIView>().Hide();
    co_await base::Delay(0.5);
    _isFinished = true;
}

}  // namespace QX
