#pragma once

#include <functional>
#include <vector>

#include "game/legacy/framework/popup_base.h"
#include "game/legacy/framework/singleton.h"

namespace engine {
class Template;
}

namespace Legacy {

class PopupLibrary;

struct PopupOptions {
    bool AfterActive = false;  // waits until the one on show is closed; otherwise it takes that one's place
    bool LighterBackground = false;
    std::function<void(PopupBase&)> BeforeInAnimation;
    bool DarkBackground = true;
};

// Shows one popup at a time, made below the scene's PopupLibrary. Those that wait, and those whose place
// another took, come back in the reverse order.
class PopupManager final : public Singleton<PopupManager> {
  public:
    // Null, and the reason logged, when the scene has no library or not this template.
    engine::Object* ShowPopup(const engine::Template* source, PopupOptions options = {});
    template <class Popup>
    Popup* ShowPopup(const engine::Template* source, PopupOptions options = {}) {
        const engine::Object* const shown = ShowPopup(source, std::move(options));
        return shown ? shown->Get<Popup>() : nullptr;
    }
    void ClosePopup(PopupBase& popup);

    // These forget popups; their objects stay as they are, and go with their scene.
    void ClearStackWithoutAnimation();
    void ClearAll();
    void Reset();

    bool AreThereActivePopups() const { return areThereActivePopups_; }
    PopupBase* CurrentPopup() const { return currentPopup_.Get(); }

  private:
    using Popup = engine::Ref<PopupBase>;
    void ShowNext();

    TLog myLog_{"PopupManager", true};
    std::vector<Popup> popups_;  // the next one last
    Popup currentPopup_;
    bool areThereActivePopups_ = false;
};

// One of the scene's library. Nothing where there is none.
engine::Object* ShowPopup(const engine::Template* PopupLibrary::* popup, PopupOptions options = {});
void ShowErrorPopup(std::string_view text, std::function<void()> onClosed = {}, PopupOptions options = {});

}  // namespace Legacy
