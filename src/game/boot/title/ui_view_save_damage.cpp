/*
 * Picks the message for the kind of damage and keeps the view open until its button is clicked.
 */
#include "game/boot/title/ui_view_save_damage.h"

#include "engine/core/fields.h"
#include "engine/ui/view.h"
#include "game/data/save/user_data.h"

namespace QX {

void UIViewSaveDamage::Members(base::MembersOf<UIViewSaveDamage>& list) {
    list.Add("Message", &UIViewSaveDamage::_textMessage).Add("OkButton", &UIViewSaveDamage::_buttonOK);
}
ENGINE_COMPONENT(UIViewSaveDamage)

base::Task<> UIViewSaveDamage::Show(SaveDamage damage) {
    // Whatever is not Recovered gets the text for a lost game, so callers must sort out None
    // beforehand.
    const bool isRecovered = damage == SaveDamage::Recovered;
    _textMessage->SetTerm(isRecovered ? "Title_SaveDamage_Recovered" : "Title_SaveDamage_Lost");
    auto& view = GetObject().Need<engine::UIView>();
    view.Show();
    co_await base::NextValue(_buttonOK->Clicks());
    view.Hide();
}

}  // namespace QX
