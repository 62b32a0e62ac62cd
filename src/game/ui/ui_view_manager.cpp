/*
 * Keeps the stack of open views and decides which of them are visible. UIViewBase calls Push and
 * Pop when its view starts to show or hide, and these in turn hide or show the neighbouring view,
 * which calls back into the same methods. The stack is therefore changed before a neighbour is
 * touched. Whether the stack is empty also drives the panning and zooming of the map.
 */
#include "game/ui/ui_view_manager.h"

#include <algorithm>

#include "base/message_broker.h"
#include "engine/core/object.h"
#include "engine/ui/view.h"
#include "game/board/messages.h"
#include "game/ui/interactable_manager.h"
#include "game/ui/view/ui_view_base.h"
#include "game/ui/view/ui_view_name.h"

namespace QX {

// StartWith(true) gives DistinctUntilChanged a first value to compare with, and Skip(1) drops it
// again. So going from 0 to 1 views sends false, from 1 to 2 nothing, and from 1 to 0 true.
UIViewManager::UIViewManager(InteractableManager& interactable, SceneDisposable& disposable) {
    Instance = this;
    // The stack begins empty and the map free: only a change from there may count a lock.
    disposable +=
        stack_.ObserveCountChanged(false)
            .Map([](int count) { return count == 0; })
            .StartWith(true)
            .DistinctUntilChanged()
            .Skip(1)
            .Subscribe([&interactable](bool empty) { interactable.SetInteractablePanAndZoom(empty); });
}

UIViewManager::~UIViewManager() {
    Instance = nullptr;
}

static bool IsOneOf(std::string_view name, std::initializer_list<std::string_view> names) {
    return std::ranges::find(names, name) != names.end();
}

bool UIViewManager::CheckView(std::string_view viewName) {
    return engine::UIView::IsVisible(viewName);
}
bool UIViewManager::CheckCantHide(std::string_view viewName) {
    using namespace UIViewName;
    return IsOneOf(viewName,
                   {Shop, Quest, InduceRating, MailBox, FriendsManaging, Language, FlowerBoardQuest});
}
bool UIViewManager::CheckCantInstant(std::string_view viewName) {
    return viewName == UIViewName::DetailedMail;
}
bool UIViewManager::IsInstant(const engine::UIView& view, int others) const {
    return others > 0 && !CheckCantInstant(view.ViewName());
}

bool UIViewManager::Contains(const engine::UIView& view) const {
    return std::ranges::any_of(stack_, [&view](const engine::UIView* one) { return one == &view; });
}
static void TellIfClosed(engine::UIView& view) {
    if (auto* const base = view.GetObject().Get<UIViewBase>()) base->TellIfClosed();
}

void UIViewManager::Remove(engine::UIView& view) {
    // Out of the stack first: TellIfClosed does nothing for a view that is still in it.
    stack_.Remove(&view);
    TellIfClosed(view);
}
engine::UIView* UIViewManager::GetLastOrDefault() const {
    return IsEmpty() ? nullptr : stack_[stack_.Count() - 1];
}

void UIViewManager::Push(engine::UIView& view) {
    engine::UIView* const covered = GetLastOrDefault();
    // This is the case when Pop shows the uncovered view again and that view reports its show
    // here.
    if (covered == &view) return;
    if (!Contains(view)) {
        stack_.Add(&view);
        base::Publish(UIViewPush{&view});
    }
    // The new view must be on the stack by now. Hiding the covered one leads to Pop, which keeps a
    // view that isn't on top; otherwise it would be taken for closed.
    if (covered && !CheckCantHide(covered->ViewName())) covered->Hide(true);
}

void UIViewManager::Pop(engine::UIView& view) {
    if (GetLastOrDefault() != &view) {
        // One that stays visible below others hides only when it is closed.
        if (CheckCantHide(view.ViewName())) stack_.Remove(&view);
        return;
    }
    // Removed before the next one is shown, so that Push finds that one on top already.
    stack_.Remove(&view);
    engine::UIView* const uncovered = GetLastOrDefault();
    if (uncovered && !CheckCantHide(uncovered->ViewName())) uncovered->Show(true);
    base::Publish(UIViewPop{&view});
}

void UIViewManager::ClearStack() {
    // A copy, because each view may be told only once the stack no longer holds it.
    const std::vector<engine::UIView*> views = stack_.Items();
    stack_.Clear();
    for (engine::UIView* const view : views) TellIfClosed(*view);
}

void UIViewManager::HideAll() {
    const std::vector<engine::UIView*> visible = engine::UIView::VisibleViews();
    // Emptied before hiding, or Pop would bring back the view below each one that hides.
    ClearStack();
    for (engine::UIView* const view : visible) view->Hide();
}

bool UIViewManager::PopLastByBackButton() {
    engine::UIView* const top = GetLastOrDefault();
    if (!top) return false;
    const auto* view = top->GetObject().Get<UIViewBase>();
    // A view that refuses the back button stays open, yet the key still counts as used. The view
    // itself is not among the others: with 2 on the stack 1 is left, and the hide is instant.
    if (!view || view->UseBackButton()) top->Hide(IsInstant(*top, GetStackCount() - 1));
    return true;
}

}  // namespace QX
