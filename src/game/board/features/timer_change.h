#pragma once

#include "game/board/item/item_container.h"
#include "game/data/tables/item_rows.h"

namespace QX {

// Turns into another item after some time on the board. That one may wait for its own change: a long absence
// passes through several at once.
class ItemTimerChange final : public ItemFeature,
                              public IItemTimerChange,
                              public IHandlerProcess,
                              public IHandlerLateProcess {
  public:
    ItemTimerChange(ItemContainer& item, TimerChangeLocal& saved);

    static bool IsInstantiate(const ItemRow& row);
    static int ChangeTimeSecond(ItemType type);
    static base::TimeSpan LevelUpTime(ItemType type);
    // What an item has become after so much time; where it lands, its own time starts anew.
    static ItemType NextItem(ItemType type, base::TimeSpan time);

    const base::ReactiveProperty<float>& Progress() const override { return timeProgressPer_; }
    void HandlerProcess(float deltaTime) override;
    void HandlerLateProcess() override;

  private:
    TimerChangeLocal& saved_;
    float changeTime_;
    base::ReactiveProperty<float> timeProgressPer_;
};

// Turns an item of a lobby event into coins when the event is over.
class ItemEndEventReplace final : public ItemFeature, public IHandlerItemInitialize {
  public:
    ItemEndEventReplace(ItemContainer& item, int lobbyEvent) : ItemFeature(item), lobbyEvent_(lobbyEvent) {}
    void HandlerInitialize(const ItemSpawnInfo& info) override;

  private:
    int lobbyEvent_;
};

}  // namespace QX
