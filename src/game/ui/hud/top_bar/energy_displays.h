#pragma once

#include "base/date_time.h"
#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/ui/text.h"

namespace QX {

struct UserData;
class EnergyManager;

// There while energy grows with time, that is below its limit.
class ImageEnergy final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// The time until the next point of energy, as 1:05.
class TextEnergyChargeTime final : public engine::Component {
  public:
    static std::string TimeString(base::TimeSpan time);
    void Construct(base::Container& scene) override;

  private:
    void Refresh(const EnergyManager& energy);
};

// The booster's icon and remaining time, while it runs.
class UIEnergyBooster final : public engine::Component {
  public:
    static void Members(base::MembersOf<UIEnergyBooster>& list);
    void Construct(base::Container& scene) override;
    // At the end of a frame in which the booster's offer was bought or came or went.
    base::Observable<base::Unit> GetObservableEnergy() const;

  private:
    void Refresh();
    void ShowLeft(int seconds);

    engine::Ref<engine::Text> text_;
    engine::Ref<engine::Object> icon_, boosterIcon_, timer_;
    UserData* userData_ = nullptr;
    base::Subscription countdown_;
};

}  // namespace QX
