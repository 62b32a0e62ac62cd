#pragma once

#include "base/task.h"
#include "engine/core/template.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/particle_emitter.h"
#include "engine/ui/text.h"
#include "game/ui/neighbours.h"

namespace QX {

// A customer above the board with what he wishes for. When all of it is there, one tap hands it over;
// before, it tells about the first thing that is missing.
class EventCustomer final : public engine::Component {
  public:
    void SetEventId(ICustomerQuests& quests, int questId);
    int QuestId() const { return questId_; }
    bool IsLeaving() const { return isLeaving_; }
    bool IsComplete() const { return isLeaving_ || (quests_ && quests_->IsQuestComplete(questId_)); }
    void QuestComplete(bool result);  // he sees that all is there, or that it isn't any more
    base::Task<> Complete();
    void Dispose() { completion_ = {}; }

    static void Members(base::MembersOf<EventCustomer>& list);
    void Construct(base::Container& scene) override;
    void OnCreated() override;

  private:
    void OnClick();
    base::Task<> Rejoice();
    base::Task<> CloseGap();
    void FlyCoins(const ICustomerQuests::Wish& wish);

    const engine::Template* needItem_ = nullptr;
    engine::Ref<engine::Object> needItemParent_, goComplete_;
    engine::Ref<engine::Text> textRewardCoin_;
    engine::Ref<engine::Image> imageCustomer_, imageCoin_;
    engine::Ref<engine::ParticleEmitter> joy_;
    engine::Ref<engine::Button> buttonClick_;
    base::Container* scene_ = nullptr;
    ICustomerQuests* quests_ = nullptr;
    int questId_ = 0;
    bool isLeaving_ = false;  // served: he keeps his place until he is gone
    base::Subscription completion_;
};

}  // namespace QX
