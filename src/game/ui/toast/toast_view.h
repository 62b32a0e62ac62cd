#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/ui/toast/toast_item.h"

namespace QX {

// Short messages at one place of the screen. A new one pushes the others on, and each fades away by itself.
// What is on show already only stays longer.
class ToastView final : public engine::Component {
  public:
    static constexpr float FadeTime = 0.5f, MoveTime = 0.5f;
    static constexpr double Duration = 2;
    static inline engine::Ref<ToastView> Instance;

    static void Toast(std::string_view text);  // nothing without an area

    void Construct(base::Container& scene) override;
    void OnDisabled() override;

  private:
    void Inc(std::string_view text);
    void StayAWhile(ToastItem& item);  // from now on
    ToastItem* PickItem();
    void PushOn();
    engine::Vec2 Place(std::size_t index) const;

    bool isAway_ = false;
    std::vector<std::string> unseen_;  // came while nobody could see them
    std::vector<ToastItem*> toastItems_, liveToasts_;
    std::vector<engine::Vec2> places_;  // of the items, as authored
};

}  // namespace QX
