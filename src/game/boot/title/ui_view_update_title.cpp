/*
 * Shows the update notice and remembers whether it was closed, which the title polls through
 * IsHiden.
 */
#include "game/boot/title/ui_view_update_title.h"

#include "engine/core/fields.h"

namespace QX {

void UIViewUpdateTitle::Members(base::MembersOf<UIViewUpdateTitle>& list) {
    list.Add("CloseButtons", &UIViewUpdateTitle::btn_Hides);
}
ENGINE_COMPONENT(UIViewUpdateTitle)

void UIViewUpdateTitle::Construct(base::Container&) {
    for (const auto& button : btn_Hides)
        Subscriptions() += button->Clicks().Subscribe([this](base::Unit) {
            isHidden_ = true;
            GetObject().Need<engine::UIView>().Hide();
        });
}

void UIViewUpdateTitle::Show(bool isForceUpdate) {
    // Once forced, it stays forced: Show(true) followed by Show(false) still leaves the close
    // buttons inactive, so isHidden_ cannot become true by a click.
    isForced_ |= isForceUpdate;
    isHidden_ = false;
    GetObject().Need<engine::UIView>().Show();
    GetObject().MoveToFront();
    for (const auto& button : btn_Hides) button->GetObject().SetActive(!isForced_);
}

}  // namespace QX
