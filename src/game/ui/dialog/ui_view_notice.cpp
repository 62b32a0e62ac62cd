/*
 * Shows one localised text and runs an optional action when the close button is pressed. SetView
 * stores the action before it shows the view, and a later call replaces one that has not run.
 */
#include "game/ui/dialog/ui_view_notice.h"

#include <utility>

#include "engine/ui/members.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/loc_format.h"

namespace QX {

void UIViewNotice::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    if (Btn_Close)
        Subscriptions() +=
            OnClickSoundAsObservable(*Btn_Close).Subscribe([this](base::Unit) { OnCloseButtonClicked(); });
}

void UIViewNotice::SetView(std::string_view descriptionKey, std::function<void()> action) {
    GameUtils::LocFormat(*Text_Description, descriptionKey);
    onCloseAction = std::move(action);
    Show();
}

void UIViewNotice::OnCloseButtonClicked() {
    // Emptied before the call, so a second press finds nothing to run. The action runs while the
    // view is still open.
    if (const auto action = std::exchange(onCloseAction, {})) action();
    Hide();
}

void UIViewNotice::Members(base::MembersOf<UIViewNotice>& list) {
    list.Add("Description", &UIViewNotice::Text_Description)
        .Add("CloseButton", &UIViewNotice::Btn_Close)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewNotice)

}  // namespace QX
