#pragma once

#include "engine/core/component.h"
#include "engine/core/ref.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/services/ads/mediation_ad_network.h"

namespace QX {

// Takes the place of an advertising service, which the desktop has none of: a panel that counts down. Whoever
// closes it before its end gets no reward. It has nothing to show that nobody asked for.
//
// The setting AdService lets it play a service in trouble: "none" has no advertisement, "broken" fails to
// show the one that it has.
class StandInAdService final : public AdService {
  public:
    void Initialize(const std::string& key, Events events) override;
    void LoadReward(const std::string& placement) override;
    bool IsRewardReady(const std::string&) const override { return isReady_; }
    void ShowReward(const std::string& placement) override;
    void LoadInterstitial(const std::string&) override {}
    void ShowInterstitial(const std::string&) override {}

  private:
    base::Task<> AnswerLoad();

    Events events_;
    bool isReady_ = false;
    base::Life life_;
};

// The panel. It goes when it is closed, or when the scene that asked for it ends.
class AdPanel final : public engine::Component {
  public:
    void Open(std::function<void()> onEarned, std::function<void()> onClose);

    static void Members(base::MembersOf<AdPanel>& list);
    void Construct(base::Container&) override;
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnUpdate() override;

  private:
    void Close();
    void ShowLeft();

    float seconds_ = 10;
    float left_ = 0;
    int shown_ = -1;
    engine::Ref<engine::Button> close_;
    engine::Ref<engine::Text> textLeft_;
    engine::Ref<engine::ProgressBar> progress_;
    std::function<void()> onEarned_, onClose_;
    engine::Ref<engine::Object> asker_;
};

}  // namespace QX
