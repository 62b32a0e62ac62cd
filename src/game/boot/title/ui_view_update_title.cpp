#include "game/boot/title/ui_view_update_title.h"

#include "engine/core/fields.h"

namespace QX {

const base::MemberTable& UIViewUpdateTitle::Members() {
    static const base::MemberTable table =
        base::MembersOf<UIViewUpdateTitle>().Add("CloseButtons", &UIViewUpdateTitle::btn_Hides).Table();
    return table;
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
    isForced_ |= isForceUpdate;
    isHidden_ = false;
    GetObject().Need<engine::UIView>().Show();
    GetObject().MoveToFront();
    for (const auto& button : btn_Hides) button->GetObject().SetActive(!isForced_);
}

}  // namespace QX
