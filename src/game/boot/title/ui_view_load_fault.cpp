/*
 * Shows the fault view until retry is clicked; the caller then loads again and may call Show anew.
 */
#include "game/boot/title/ui_view_load_fault.h"

#include "engine/core/app.h"
#include "engine/core/fields.h"
#include "engine/ui/view.h"

namespace QX {

void UIViewLoadFault::Members(base::MembersOf<UIViewLoadFault>& list) {
    list.Add("RetryButton", &UIViewLoadFault::_buttonRetry).Add("QuitButton", &UIViewLoadFault::_buttonQuit);
}
ENGINE_COMPONENT(UIViewLoadFault)

void UIViewLoadFault::Construct(base::Container&) {
    // Quit is subscribed once here, not in Show, so repeated faults do not add further
    // subscriptions.
    Subscriptions() += _buttonQuit->Clicks().Subscribe([this](base::Unit) { GetScene().GetApp().Quit(); });
}

base::Task<> UIViewLoadFault::Show() {
    auto& view = GetObject().Need<engine::UIView>();
    view.Show();
    co_await base::NextValue(_buttonRetry->Clicks());
    view.Hide();
}

}  // namespace QX
