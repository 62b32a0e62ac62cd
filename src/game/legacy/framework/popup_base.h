#pragma once

#include <cstdint>
#include <functional>
#include <string_view>
#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/legacy/framework/log.h"

namespace Legacy {

// The root of a popup's template. PopupManager makes it, shows it, puts it away behind another and brings it
// back.
class PopupBase : public engine::Component {
  public:
    virtual void PlayPopupInAnimation() = 0;
    // One that is over already when there is nothing to see.
    virtual engine::Tween PlayPopupOutAnimation() = 0;
    virtual void PopupCreated();
    virtual void PlayPopupOutFast() = 0;
    virtual void OnClosed() {}  // for good, and once; its object goes afterwards

    std::uint64_t FrameCreated() const { return frameCreated_; }
    bool BeginClosing() { return !std::exchange(isClosing_, true); }  // false: it is on its way already

  private:
    std::uint64_t frameCreated_ = 0;
    bool isClosing_ = false;
};

// Its buttons answer only while nothing moves.
class SimplePopup : public PopupBase {
  public:
    void PlayPopupInAnimation() override;
    engine::Tween PlayPopupOutAnimation() override;
    void PlayPopupOutFast() override;

    void EnableColliders() { SwitchButtons(true); }
    void DisableColliders() { SwitchButtons(false); }
    void ReturnToStartPosition() {}

    static void Members(base::MembersOf<SimplePopup>& list);

  private:
    void SwitchButtons(bool on);

    std::vector<engine::Ref<engine::Button>> buttons_;
    engine::Tween inAnimation_;
};

// Can be closed by a button, and tells then whoever asked for it.
class DefaultPopup : public SimplePopup {
  public:
    void SetPopupClosedAction(std::function<void()> action) { onPopupClosedAction_ = std::move(action); }
    void OnClosed() override;
    void Close();

    static void Members(base::MembersOf<DefaultPopup>& list);
    void OnCreated() override;

  private:
    std::vector<engine::Ref<engine::Button>> closeButtons_;
    std::function<void()> onPopupClosedAction_;
};

class ErrorPopup final : public DefaultPopup {
  public:
    void SetErrorMessage(std::string_view text, std::function<void()> action = {});
    static void Members(base::MembersOf<ErrorPopup>& list);

  private:
    engine::Ref<engine::Text> errorMessage_;
};

class OptionPopup final : public DefaultPopup {};

}  // namespace Legacy
