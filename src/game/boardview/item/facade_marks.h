#pragma once

#include <map>

#include "engine/core/template.h"
#include "engine/ui/animator.h"
#include "engine/ui/image.h"
#include "engine/ui/particle_emitter.h"
#include "game/boardview/effect/effect_in_out.h"
#include "game/boardview/item/item_facade.h"

namespace QX {
class ItemChestManager;
}

// The small signs on an item. Each follows one feature of the item and is not there when the item has none.
namespace QX::ItemView {

// A clock that fills while the item charges or opens.
class MonoFacadeTimer final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeTimer>& list);
    engine::FrameCalls Calls() const override { return {.fixedUpdate = true}; }
    void OnFixedUpdate() override;
    void OnDisabled() override;

  private:
    void Show();
    void Hide();

    engine::Ref<engine::Image> image_;
    engine::Ref<engine::Object> hand_;
    const std::vector<IItemProductProgress*>* productProgress_ = nullptr;
};

// Swells three times, every few seconds, for as long as it is there.
class MonoFacadePulse : public FacadePart {
  public:
    static void Members(base::MembersOf<MonoFacadePulse>& list);
    void OnEnabled() override;
    void OnDisabled() override;

  private:
    engine::Ref<engine::Object> transformScale_;
    engine::Ref<engine::ParticleEmitter> particle_;
};

// A tap will cost energy.
class MonoFacadeEnergy final : public MonoFacadePulse, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeEnergy>& list);

  private:
    engine::Ref<engine::Object> goIconEnergy_;
};

// The item holds things that it will drop by itself.
class MonoFacadeSelfReachingProductEffect final : public MonoFacadePulse, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeSelfReachingProductEffect>& list);
};

class MonoFacadeChest final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeChest>& list);
    void Construct(base::Container& scene) override;
    void OnDisabled() override { Reset(); }

  private:
    void Reset();

    engine::Ref<engine::Object> goPossibleOpen_, goPossibleTab_;  // it can be opened; it is open
    ItemChestManager* chestManager_ = nullptr;
};

class MonoFacadeSpeedUpAd final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeSpeedUpAd>& list);

  private:
    engine::Ref<EffectInOut> target_;
};

// A quest asks for the item.
class MonoFacadeQuestNotice final : public FacadePart,
                                    public IMergeItemFacadeInitialize,
                                    public IHandlerDisposable {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    void HandlerDispose() override { GetObject().SetActive(false); }
};

// The moment in which a booster is switched on.
class MonoFacadeActiveBooster final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeActiveBooster>& list);
    void OnDisabled() override;

  private:
    void Play(ItemType type);

    std::map<ItemType, const engine::Template*> boosterDict_;
    engine::Ref<engine::Object> goEffect_;
};

// A booster nearby helps the item.
class MonoFacadeApplyBooster final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeApplyBooster>& list);

  private:
    engine::Ref<engine::Animator> animator_;
    engine::Ref<engine::Object> go_;
};

}  // namespace QX::ItemView
