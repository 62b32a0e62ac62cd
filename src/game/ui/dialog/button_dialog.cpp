/*
 * Opens the shared dialog with the title and message set on the component whenever its button is
 * pressed.
 */
#include "game/ui/dialog/button_dialog.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

void ButtonDialog::OnStart() {
    // The first press passes at once and others are dropped for half a second, so a double tap
    // fills the dialog once.
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>())
            .ThrottleFirst(0.5)
            .Subscribe([this](base::Unit) {
                // Looked up at each press, so the dialog may be constructed later than this
                // button.
                if (auto* dialog = UIViewDialog::Instance.Get())
                    dialog->DialogForget(termMsg_, termTitle_, "Dialog_OK", true, clearUiStack_);
            });
}

void ButtonDialog::Members(base::MembersOf<ButtonDialog>& list) {
    list.Add("TermTitle", &ButtonDialog::termTitle_)
        .Add("TermMsg", &ButtonDialog::termMsg_)
        .Add("ClearUiStack", &ButtonDialog::clearUiStack_);
}
ENGINE_COMPONENT(ButtonDialog)

}  // namespace QX
