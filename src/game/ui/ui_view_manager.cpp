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
void UIViewManager::Remove(engine::UIView& view) {
    stack_.Remove(&view);
}
engine::UIView* UIViewManager::GetLastOrDefault() const {
    return IsEmpty() ? nullptr : stack_[stack_.Count() - 1];
}

void UIViewManager::Push(engine::UIView& view) {
    engine::UIView* const covered = GetLastOrDefault();
    if (covered == &view) return;
    if (!Contains(view)) {
        stack_.Add(&view);
        base::Publish(UIViewPush{&view});
    }
    if (covered && !CheckCantHide(covered->ViewName())) covered->Hide(true);
}

static bool IsGone(const engine::UIView& view) {
    return view.State() == engine::ViewState::Hidden || view.State() == engine::ViewState::Hiding;
}

void UIViewManager::Pop(engine::UIView& view) {
    if (GetLastOrDefault() != &view) return;
    stack_.Remove(&view);
    // One that stays visible below others is not shown again: closed there, it is over.
    while (!IsEmpty() && CheckCantHide(GetLastOrDefault()->ViewName()) && IsGone(*GetLastOrDefault()))
        stack_.RemoveAt(stack_.Count() - 1);
    engine::UIView* const uncovered = GetLastOrDefault();
    if (uncovered && !CheckCantHide(uncovered->ViewName())) uncovered->Show(true);
    base::Publish(UIViewPop{&view});
}

void UIViewManager::ClearStack() {
    stack_.Clear();
}

void UIViewManager::HideAll() {
    ClearStack();
    for (engine::UIView* view : engine::UIView::VisibleViews()) view->Hide();
}

bool UIViewManager::PopLastByBackButton() {
    while (!IsEmpty() && IsGone(*GetLastOrDefault())) stack_.RemoveAt(stack_.Count() - 1);
    engine::UIView* const top = GetLastOrDefault();
    if (!top) return false;
    const auto* view = top->GetObject().Get<UIViewBase>();
    if (!view || view->UseBackButton()) top->Hide(IsInstant(*top, GetStackCount() - 1));
    return true;
}

}  // namespace QX
