#pragma once

#include <optional>

#include "game/data/save/flower_garden_local.h"

namespace QX {

class FlowerGardenFactoryQuestManager;
class FundManager;

// A factory of the flower garden. Closed at first; once it is open it wishes for two things, works for a
// while when it has them, and keeps what it made until all of it is taken. Then it has its next wish. The
// four classes below share its saved record, and the clock goes on while nobody looks.

class GardenFactoryOpen {
  public:
    GardenFactoryOpen(FlowerGardenFactoryLocal& factory, FundManager& fund)
        : factory_(factory), fund_(fund) {}

    static constexpr int GetOpenJewel() { return 80; }
    bool TryOpen();  // false when it is open already, or cannot be paid for
    const base::ReactiveProperty<bool>& IsOpen() const { return factory_.IsOpen; }

  private:
    FlowerGardenFactoryLocal& factory_;
    FundManager& fund_;
};

class GardenFactoryProduct {
  public:
    explicit GardenFactoryProduct(FlowerGardenFactoryLocal& factory) : factory_(factory) {}

    std::optional<ItemType> TabProduct();  // takes one; whoever calls it puts it somewhere
    void ProductComplete();                // ends the work now
    const base::ReactiveProperty<int>& ObservableRemainTime() const { return remainTime_; }  // seconds
    const ObscuredIntReactiveProperty& ObservableProductAmount() const { return factory_.ProductAmount; }
    const base::ReactiveProperty<bool>& InProduction() const { return inProduction_; }
    void Process();

  private:
    void SetRemainTime(int seconds);

    FlowerGardenFactoryLocal& factory_;
    base::ReactiveProperty<int> remainTime_;
    base::ReactiveProperty<bool> inProduction_;
};

class GardenFactoryQuest {
  public:
    GardenFactoryQuest(FlowerGardenFactoryLocal& factory, const FlowerGardenFactoryQuestManager& quests);

    const base::ReactiveCollection<ItemType>& QuestItems() const { return factory_.QuestItems; }
    // Whether the wish stands open: it isn't at work, and nothing waits to be taken.
    const base::ReactiveProperty<bool>& PossibleQuest() const { return possibleQuest_; }
    bool IsComplete() const;  // all that it wishes for lies on the board
    void Complete();          // begins to work; whoever calls it takes the items
    int NumberProgress() const { return factory_.NumberProgress; }
    void Process();

  private:
    bool HasWish() const;
    void NewQuest();

    FlowerGardenFactoryLocal& factory_;
    const FlowerGardenFactoryQuestManager& quests_;
    base::ReactiveProperty<bool> possibleQuest_;
    base::Subscription state_;
};

class GardenFactoryTimeSkip {
  public:
    GardenFactoryTimeSkip(FlowerGardenFactoryLocal& factory, FundManager& fund, GardenFactoryProduct& product)
        : factory_(factory), fund_(fund), product_(product) {}

    // 0: nothing to skip, or free.
    const base::ReactiveProperty<int>& TimeSkipJewel() const { return price_; }
    bool TrySpeedUp();
    void Process() { price_.SetValue(GetTimeSkipJewel()); }

  private:
    bool CanSkip() const;
    int GetTimeSkipJewel() const;

    FlowerGardenFactoryLocal& factory_;
    FundManager& fund_;
    GardenFactoryProduct& product_;
    base::ReactiveProperty<int> price_;
};

class FlowerGardenFactoryContainer {
  public:
    FlowerGardenFactoryContainer(FlowerGardenFactoryLocal& factory, FundManager& fund,
                                 const FlowerGardenFactoryQuestManager& quests);

    QX::GardenFactoryOpen GardenFactoryOpen;
    QX::GardenFactoryProduct GardenFactoryProduct;
    QX::GardenFactoryQuest GardenFactoryQuest;
    QX::GardenFactoryTimeSkip GardenFactoryTimeSkip;

    void Process();
};

}  // namespace QX
