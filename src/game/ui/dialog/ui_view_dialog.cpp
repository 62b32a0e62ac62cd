/*
 * Fills the two shared dialogs and reports how they end. Both go through Fill, which starts a new
 * showing with its own action and answer stream. OK takes both out of the members before it uses
 * them; a new Fill or OnClosed drops the action and completes the stream without a value.
 */
#include "game/ui/dialog/ui_view_dialog.h"

#include <utility>

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/loc_format.h"

namespace QX {

void DialogBase::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Subscriptions() += OnClickSoundAsObservable(*buttonOK_).Subscribe([this](base::Unit) { OnClickOK(); });
}

void DialogBase::Fill(std::string_view termMsg, std::string_view termTitle, std::string_view termOK,
                      bool buttonEnable, bool clearUiStack, std::function<void()> onOK) {
    if (GameUtils::CheckLocKey(termMsg))
        GameUtils::LocFormat(*textMsg_, termMsg);
    else
        GameUtils::LocSetFont(textMsg_.Get(), termMsg);
    GameUtils::LocFormat(*textTitle_, termTitle);
    GameUtils::LocFormat(*textOK_, termOK);
    buttonOK_->GetObject().SetActive(buttonEnable);
    Show();
    clearUiStack_ = clearUiStack;
    onOK_ = std::move(onOK);
    // Ends the stream of the showing before and leaves a fresh one. Answer must therefore be
    // called after Fill, as DialogObservable does; a stream fetched earlier ends here.
    EndAnswer();
}

base::Observable<base::Unit> DialogBase::Answer() {
    return answer_.AsObservable();
}

void DialogBase::EndAnswer() {
    // The member is replaced before Complete runs, so a listener that opens the dialog again from
    // there works with the new subject.
    std::exchange(answer_, {}).Complete();
}

void DialogBase::OnClickOK() {
    // Both are taken out before Hide, because OnClosed would forget the action and end the stream
    // without its value. It also lets onOK open this dialog again: Fill then writes to the
    // members, while the locals still belong to the showing that was answered.
    const auto onOK = std::exchange(onOK_, {});
    auto answer = std::exchange(answer_, {});
    // Must come before Hide, which should find no views below to bring back.
    if (clearUiStack_) ClearStack();
    Hide();
    if (onOK) onOK();
    answer.Emit();
    answer.Complete();
}

void DialogBase::OnClosed() {
    onOK_ = {};
    EndAnswer();
}

void DialogBase::Members(base::MembersOf<DialogBase>& list) {
    list.Add("ButtonOK", &DialogBase::buttonOK_)
        .Add("TextMsg", &DialogBase::textMsg_)
        .Add("TextTitle", &DialogBase::textTitle_)
        .Add("TextOK", &DialogBase::textOK_)
        .Inherit<UIViewBase>();
}

void UIViewDialog::Construct(base::Container& scene) {
    Instance = this;
    DialogBase::Construct(scene);
}
void UIViewDialog::DialogForget(std::string_view termMsg, std::string_view termTitle, std::string_view termOK,
                                bool buttonEnable, bool clearUiStack, std::function<void()> onOK) {
    Fill(termMsg, termTitle, termOK, buttonEnable, clearUiStack, std::move(onOK));
}
void UIViewDialog::Members(base::MembersOf<UIViewDialog>& list) {
    list.Inherit<DialogBase>();
}
ENGINE_COMPONENT(UIViewDialog)

void UIViewRequest::Construct(base::Container& scene) {
    Instance = this;
    DialogBase::Construct(scene);
}
void UIViewRequest::DialogForget(std::string_view termMsg, std::string_view termTitle,
                                 std::string_view termOK, std::string_view termNO, std::function<void()> onOK,
                                 bool buttonEnable, bool clearUiStack) {
    // Set first, because Fill already shows the view.
    GameUtils::LocFormat(*textCancel_, termNO);
    Fill(termMsg, termTitle, termOK, buttonEnable, clearUiStack, std::move(onOK));
}
void UIViewRequest::Members(base::MembersOf<UIViewRequest>& list) {
    list.Add("TextCancel", &UIViewRequest::textCancel_).Inherit<DialogBase>();
}
ENGINE_COMPONENT(UIViewRequest)

}  // namespace QX
