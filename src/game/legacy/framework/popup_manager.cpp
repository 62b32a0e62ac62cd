/*
 * Keeps one popup in currentPopup_ and the others on the stack popups_. ShowPopup either puts the
 * new one on the stack or lets it take the place of the current one, which goes on the stack
 * instead. ClosePopup plays the way out, destroys the object and calls ShowNext, which takes the
 * top of the stack, or lifts the shade when nothing is left.
 */
#include "game/legacy/framework/popup_manager.h"

#include <algorithm>

#include "base/scheduler.h"
#include "engine/audio/audio.h"
#include "game/legacy/framework/popup_library.h"

namespace Legacy {

namespace {

void Present(PopupBase& popup) {
    popup.GetObject().SetActive(true);
    popup.GetObject().MoveToFront();
    popup.PlayPopupInAnimation();
}

// Out of sight when its animation is over, unless it has been brought back meanwhile.
engine::Tween PutAway(PopupBase& popup) {
    engine::Tween out = popup.PlayPopupOutAnimation();
    out.SetTarget(popup).AppendCallback([&popup] { popup.GetObject().SetActive(false); });
    return out;
}

}  // namespace

engine::Object* PopupManager::ShowPopup(const engine::Template* source, PopupOptions options) {
    PopupLibrary* const library = PopupLibrary::Instance();
    if (!library || !source) {
        myLog_.LogError("This scene has no such popup");
        return nullptr;
    }
    if (options.DarkBackground) library->ShowPopupBackground(options.LighterBackground, 0.3f, 0);
    areThereActivePopups_ = true;
    engine::Object& object = engine::App::Instance()->Templates().Instantiate(*source, library->GetObject());
    auto& popup = object.Need<PopupBase>();
    popup.PopupCreated();
    // The last to wait is the first to come: with A on show, B and then C wait as [B, C], and
    // closing A brings C.
    if (currentPopup_ && options.AfterActive) {
        object.SetActive(false);
        popups_.push_back(popup);
        return &object;
    }

    PopupBase* const former = currentPopup_.Get();
    engine::Tween leaving;
    if (former) {
        // Made in this very frame, so there is nothing worth animating: it goes at once, and the
        // new one need not wait for it.
        if (former->FrameCreated() == base::Scheduler::Current().Frame()) {
            former->PlayPopupOutFast();
            former->GetObject().SetActive(false);
        } else {
            leaving = PutAway(*former);
        }
        popups_.push_back(*former);
    }
    engine::App::Instance()->GetAudio().Play("pm_sfx_ui_common_popup_open");
    currentPopup_ = popup;
    if (options.BeforeInAnimation) options.BeforeInAnimation(popup);
    if (!leaving.IsRunning()) {
        Present(popup);
    } else {
        object.SetActive(false);
        // By the time the former one has left, this popup may be closed or replaced. The reference
        // and the comparison keep it from being shown then.
        leaving.OnComplete([this, next = Popup(popup)] {
            if (next && next == currentPopup_) Present(*next);
        });
    }
    return &object;
}

void PopupManager::ClosePopup(PopupBase& popup) {
    // A second click during the way out ends here, so OnClosed and Destroy are not run twice.
    if (!popup.BeginClosing()) return;
    if (currentPopup_ == Popup(popup)) currentPopup_ = nullptr;
    // A popup can be closed while it waits; left on the stack, it would come back on its way out.
    std::erase(popups_, Popup(popup));
    // OnClosed goes first, while the object still exists. If it shows another popup, currentPopup_
    // is set again and ShowNext leaves the stack alone.
    PutAway(popup).OnComplete([this, &popup] {
        popup.OnClosed();  // may show another one
        popup.GetObject().Destroy();
        ShowNext();
    });
}

void PopupManager::ShowNext() {
    // Empty references are popped and skipped until a popup is found or the stack runs out.
    while (!popups_.empty() && !currentPopup_) {
        currentPopup_ = popups_.back();
        popups_.pop_back();
    }
    if (currentPopup_) {
        // One that is active already, as when a waiting popup was closed behind it, does not play
        // its entrance again.
        if (!currentPopup_->GetObject().ActiveSelf()) Present(*currentPopup_);
        return;
    }
    areThereActivePopups_ = false;
    if (PopupLibrary* const library = PopupLibrary::Instance()) library->HidePopupBackground();
}

void PopupManager::ClearStackWithoutAnimation() {
    popups_.clear();
    if (PopupLibrary* const library = PopupLibrary::Instance()) library->HidePopupBackground();
    // The current popup stays on show, and the flag with it, though its shade goes.
    if (!currentPopup_) areThereActivePopups_ = false;
}

void PopupManager::ClearAll() {
    ClearStackWithoutAnimation();
    Reset();
}

// Does not touch the shade; ClearAll hides it first.
void PopupManager::Reset() {
    popups_.clear();
    currentPopup_ = nullptr;
    areThereActivePopups_ = false;
}

engine::Object* ShowPopup(const engine::Template* PopupLibrary::* popup, PopupOptions options) {
    PopupManager* const popups = PopupManager::Instance();
    const PopupLibrary* const library = PopupLibrary::Instance();
    return popups && library ? popups->ShowPopup(library->*popup, std::move(options)) : nullptr;
}

void ShowErrorPopup(std::string_view text, std::function<void()> onClosed, PopupOptions options) {
    // The text is set after the popup was made, which also works for one that still waits.
    // onClosed runs only if a popup was shown.
    if (const engine::Object* const shown = ShowPopup(&PopupLibrary::ErrorPopup, std::move(options)))
        shown->Need<ErrorPopup>().SetErrorMessage(text, std::move(onClosed));
}

}  // namespace Legacy
