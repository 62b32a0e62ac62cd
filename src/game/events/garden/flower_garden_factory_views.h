/*
 * Shows one workshop through a handful of cooperating components. FlowerGardenFactory is the entry
 * point: it takes the FlowerGardenFactoryContainer that it is to show. The lock, the wish and the
 * goods are three separate parts with one common Init, which hands each the container, the
 * animator and a bag for its subscriptions. No part holds a reference to another, so they meet
 * only in the state of the container and in the animator they are given.
 */
#pragma once

#include "engine/ui/animator.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/particle_emitter.h"
#include "engine/ui/text.h"
#include "game/events/garden/flower_garden_factory_container_manager.h"
#include "game/events/garden/flower_garden_factory_quest_manager.h"

// A factory of the flower garden as the player sees it: a workshop beside the board, with its lock, its wish
// and its goods. It is bound to the factory anew whenever the garden is entered.
namespace QX {

// The moments of a factory that its authored animation shows.
class FlowerGardenFactoryAnimator final : public engine::Component {
  public:
    // Each moment is a trigger fired by name, and the names have to match those in the authored
    // animation. Renaming one on this side alone would leave its moment unshown.
    void AniLock() { Trigger("SF_deactivate"); }
    void AniUnlock() { Trigger("SF_active"); }
    void AniIdle() { Trigger("SF_idle"); }
    void AniStartWork() { Trigger("SF_start"); }
    void AniLooWork() { Trigger("SF_ing"); }
    void AniComplete() { Trigger("SF_complete"); }

    static void Members(base::MembersOf<FlowerGardenFactoryAnimator>& list);

  private:
    void Trigger(std::string_view name);
};

// The common shape of the lock, the wish and the goods, so that all three can be bound through the
// same call.
class FlowerGardenFactoryInitBase : public engine::Component {
  public:
    // A part that overrides Construct has to call this one too, or scene_ stays null.
    void Construct(base::Container& scene) override { scene_ = &scene; }
    // What it subscribes to goes into the bag, which ends when the garden is left.
    virtual void Init(FlowerGardenFactoryContainer& container, FlowerGardenFactoryAnimator& animator,
                      base::SubscriptionBag& disposable) = 0;

  protected:
    base::Container* scene_ = nullptr;
};

class FlowerGardenFactory final : public engine::Component {
  public:
    static void Members(base::MembersOf<FlowerGardenFactory>& list);
    void Construct(base::Container& scene) override;

  private:
    void Init(FlowerGardenFactoryContainer& container);

    int slot_ = 0;  // which of the factories
    // Kept apart from what lives as long as the component itself, because binding can happen again
    // on a later visit and the old subscriptions must not pile up beside the new.
    base::SubscriptionBag bound_;
};

class FlowerGardenFactoryUnlock final : public FlowerGardenFactoryInitBase {
  public:
    static void Members(base::MembersOf<FlowerGardenFactoryUnlock>& list);
    void Init(FlowerGardenFactoryContainer& container, FlowerGardenFactoryAnimator& animator,
              base::SubscriptionBag& disposable) override;

  private:
    engine::Ref<engine::Text> textJewel_;
    engine::Ref<engine::Button> button_;
};

class FlowerGardenFactoryQuestItem final : public engine::Component {
  public:
    void Init(const FlowerGardenFactoryQuestManager& quests, ItemType type);
    // Dereferences without a check, so the layout must have supplied the image before anyone asks
    // for it.
    engine::Image& Icon() const { return *imageIcon_; }

    static void Members(base::MembersOf<FlowerGardenFactoryQuestItem>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnComplete(bool present);

    engine::Ref<engine::Image> imageIcon_;
    std::vector<engine::Ref<engine::Object>> goComplete_;  // there while the item lies on the board
    engine::Ref<engine::Button> buttonInfo_;
    ItemType type_{};
    // A single subscription rather than a bag: an item follows the presence of one type_ at a
    // time.
    base::Subscription presence_;
};

class FlowerGardenFactoryQuest final : public FlowerGardenFactoryInitBase {
  public:
    static void Members(base::MembersOf<FlowerGardenFactoryQuest>& list);
    void Init(FlowerGardenFactoryContainer& container, FlowerGardenFactoryAnimator& animator,
              base::SubscriptionBag& disposable) override;

  private:
    void InitItem(int index, ItemType type);
    void ScaleTo(bool show, bool immediate);
    void BalloonScaleAni(bool pulse);
    void OnIsComplete(bool complete);
    void CompleteQuest(GardenFactoryQuest& quest);

    std::vector<engine::Ref<FlowerGardenFactoryQuestItem>> items_;
    engine::Ref<engine::Object> balloon_;
    engine::Ref<engine::Button> button_;  // hands over what the wish asks for
    float scale_ = 0.75F;
    // Not owned, and null at first; the handlers of the wish depend on it.
    FlowerGardenFactoryQuestManager* quests_ = nullptr;
};

class FlowerGardenFactoryProduct final : public FlowerGardenFactoryInitBase {
  public:
    static void Members(base::MembersOf<FlowerGardenFactoryProduct>& list);
    void Init(FlowerGardenFactoryContainer& container, FlowerGardenFactoryAnimator& animator,
              base::SubscriptionBag& disposable) override;

  private:
    void ObserveWork(FlowerGardenFactoryContainer& container, FlowerGardenFactoryAnimator& animator,
                     base::SubscriptionBag& disposable);
    // Gets no animator, unlike ObserveWork: the goods on display do not drive the factory's
    // animation.
    void ObserveProducts(FlowerGardenFactoryContainer& container, base::SubscriptionBag& disposable);
    // Takes both counts, so that a rise can be told from a fall.
    void ProductIconOnOff(int previous, int current);
    void OnClickProduct(FlowerGardenFactoryContainer& container);

    engine::Ref<engine::Button> buttonTimeSkip_, buttonProduct_;
    engine::Ref<engine::Text> textTime_, textJewel_;
    engine::Ref<engine::Object> transProductSpawn_;
    std::vector<engine::Ref<engine::Object>> transProducts_;
    engine::Ref<engine::ParticleEmitter> particleProduct_;
};

}  // namespace QX
