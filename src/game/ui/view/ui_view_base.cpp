/*
 * Ties an engine view to the stack of UIViewManager, the top bar and the lobby's buttons. Showing
 * or hiding the view raises its start events, and the handlers set up in Construct do the rest, so
 * it makes no difference who showed or hid it. isOpen_ spans the whole opening, including the time
 * spent covered, while isShown_ follows each single show and hide.
 */
#include "game/ui/view/ui_view_base.h"

#include "engine/core/object.h"
#include "engine/ui/cover.h"
#include "engine/ui/members.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/hud/top_bar/top_ui_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/view/ui_view_name.h"

namespace QX {

void UIViewBase::Construct(base::Container& scene) {
    viewManager_ = &scene.Resolve<UIViewManager>();
    view_ = &GetObject().Need<engine::UIView>();
    // Both pointers are set before this return, since Show and Hide need them without the stack
    // too.
    if (!useStack_) return;
    auto* const cover = GetObject().Get<engine::Cover>();  // authored where Enter answers
    (cover ? *cover : GetObject().Add<engine::Cover>()).SetBackKey([this] {
        return viewManager_->PopLastByBackButton();
    });
    Subscriptions() += view_->ShowStarts().Subscribe([this](base::Unit) {
        isOpen_ = true;
        viewManager_->Push(*view_);
        GetObject().MoveToFront();
        OnStartShow();
    });
    // Pop comes before TellIfClosed, which looks at the stack: a covered view is still there and
    // isn't told, a closed one is gone and is.
    Subscriptions() += view_->HideStarts().Subscribe([this](base::Unit) {
        viewManager_->Pop(*view_);
        OnStartHide();
        TellIfClosed();
    });
}

void UIViewBase::Show(bool instantAction) {
    // The view isn't on the stack yet, so every entry counts as another. Hide subtracts 1 for the
    // view itself: opening a second view is instant, closing the only one is not.
    view_->Show(instantAction || viewManager_->IsInstant(*view_, viewManager_->GetStackCount()));
}
void UIViewBase::Hide(bool instantAction) {
    // A covered view is hidden already, so closing it only means leaving the stack; Remove then
    // reports it as closed.
    if (IsHidden() && viewManager_->Contains(*view_)) return viewManager_->Remove(*view_);  // it waits there
    view_->Hide(instantAction || viewManager_->IsInstant(*view_, viewManager_->GetStackCount() - 1));
}
bool UIViewBase::IsHidden() const {
    return view_->State() == engine::ViewState::Hidden || view_->State() == engine::ViewState::Hiding;
}
void UIViewBase::HideForce() {
    view_->Hide(true);
    // Pop may leave a view that isn't on top in the stack, so it is taken out here in any case.
    viewManager_->Remove(*view_);
}
void UIViewBase::ClearStack() {
    viewManager_->ClearStack();
}
void UIViewBase::TellIfClosed() {
    if (!isOpen_ || !IsHidden() || viewManager_->Contains(*view_)) return;
    // Cleared before the call, so that closing again from within OnClosed doesn't report twice.
    isOpen_ = false;
    OnClosed();
}

// The shop decides about the top bar as long as it is open.
bool UIViewBase::IsPushingTop() const {
    return view_->ViewName() == UIViewName::Shop || !UIViewManager::CheckView(UIViewName::Shop);
}

void UIViewBase::OnStartShow() {
    isShown_ = true;
    TopUIType parts = TopUIType::Empty;
    for (const TopUIType part : topUI_) parts = parts | part;
    if (TopUIManager::Instance && IsPushingTop()) TopUIManager::Instance->Push(view_->ViewName(), parts);
    if (LobbyUIManager::Instance) LobbyUIManager::Instance->Push(view_->ViewName(), LobbyBtnType::Default);
}

void UIViewBase::OnStartHide() {
    // Pops only after a show, so a hide without one leaves the bars alone.
    if (isShown_) {
        if (TopUIManager::Instance) TopUIManager::Instance->Pop(view_->ViewName());
        if (LobbyUIManager::Instance) LobbyUIManager::Instance->Pop(view_->ViewName());
    }
    isShown_ = false;
}

void UIViewBase::Members(base::MembersOf<UIViewBase>& list) {
    list.Add("UseStack", &UIViewBase::useStack_)
        .Add("UseBackButton", &UIViewBase::useBackButton_)
        .AddArray("TopUI", &UIViewBase::topUI_);
}
ENGINE_COMPONENT(UIViewBase)

}  // namespace QX
