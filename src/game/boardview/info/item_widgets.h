#pragma once

#include "engine/core/object.h"
#include "engine/ui/text.h"
#include "game/data/economy/reward.h"

namespace QX {

class GetEffectManager;

// Shows one thing about an item, or about an amount of a currency, on its own object.
class ItemBase : public engine::Component {
  public:
    virtual void SetItem(ItemType type) = 0;
    virtual void SetItem(Currencies currencies, int count) = 0;
};

class ItemIcon final : public ItemBase {
  public:
    void SetItem(ItemType type) override;
    void SetItem(Currencies currencies, int count) override;
};

class ItemName final : public ItemBase {
  public:
    void SetItem(ItemType type) override;
    void SetItem(Currencies currencies, int count) override;
};

class ItemLevel final : public ItemBase {
  public:
    void SetItem(ItemType type) override;
    void SetItem(Currencies currencies, int count) override;  // balances have no levels: empty
};

// A reward: an item with its name, or an amount of a currency.
class ItemReward final : public engine::Component {
  public:
    void SetData(ItemType type);
    void SetData(Currencies currencies, int count);  // the count only chooses the picture
    void SetCount(int count);
    void EffectReward();  // its picture flies to the counter that it fills

    static void Members(base::MembersOf<ItemReward>& list);
    void Construct(base::Container& scene) override;

  private:
    void HideCount(float scale);

    engine::Ref<ItemIcon> icon_;
    engine::Ref<ItemName> name_;       // optional
    engine::Ref<engine::Text> count_;  // optional
    Reward reward_;
    GetEffectManager* effects_ = nullptr;
};

}  // namespace QX
