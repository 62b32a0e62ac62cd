#pragma once

#include <string_view>

#include "base/reactive.h"
#include "game/util/disposables.h"

namespace engine {
class UIView;
}

namespace QX {

class InteractableManager;

// The open views, the newest on top. A new one hides the one below it, and shows it again when it closes;
// some views are made to be seen below others and stay. While any is open, the home map cannot be moved.
class UIViewManager final {
  public:
    using Stack = base::ReactiveCollection<engine::UIView*>;

    UIViewManager(InteractableManager& interactable, SceneDisposable& disposable);
    ~UIViewManager();
    UIViewManager(const UIViewManager&) = delete;
    UIViewManager& operator=(const UIViewManager&) = delete;
    static inline UIViewManager* Instance = nullptr;

    const Stack& AllStack() const { return stack_; }
    bool IsEmpty() const { return GetStackCount() == 0; }
    int GetStackCount() const { return static_cast<int>(stack_.Count()); }
    bool Contains(const engine::UIView& view) const;
    // Out of the stack; it hides nothing, but ends a view that waited there.
    void Remove(engine::UIView& view);
    engine::UIView* GetLastOrDefault() const;

    void Push(engine::UIView& view);  // for UIViewBase
    void Pop(engine::UIView& view);
    void ClearStack();  // likewise
    void HideAll();
    bool PopLastByBackButton();  // for UIViewBase; false: there is nothing that the key could close

    // Whether a view that opens or closes has others around it, so that moving it would show a gap.
    bool IsInstant(const engine::UIView& view, int others) const;

    static bool CheckView(std::string_view viewName);  // open, on the stack or not
    static bool CheckCantHide(std::string_view viewName);
    static bool CheckCantInstant(std::string_view viewName);

  private:
    Stack stack_;
};

}  // namespace QX
