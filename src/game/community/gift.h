#pragma once

#include <cstdint>
#include <string>

#include "engine/draw/math.h"
#include "engine/draw/sprite.h"
#include "game/data/economy/reward.h"

namespace QX {

class GetEffectManager;
struct ILobbyEventManager;
struct IShop;
class RewardManager;

// One part of what a letter or a friend's present holds: a reward, or the key of an offer of the shop, which
// then gives all that it holds.
struct Gift {
    std::string Key;
    std::int64_t Count = 0;

    bool IsKnown() const;
    bool IsMoney() const;  // coins or diamonds
    const engine::Sprite* Icon() const;

    Reward Content() const { return Reward::Of(Key, Count); }  // nothing for an offer

    // Only shows it: from there to where it now is.
    void Fly(GetEffectManager& effects, engine::Vec2 from) const;
};

class GiftGiver final {
  public:
    GiftGiver(IShop& shop, RewardManager& rewards, ILobbyEventManager& lobbyEvent)
        : shop_(shop), rewards_(rewards), lobbyEvent_(lobbyEvent) {}

    // An unknown key is told to the log and gives nothing. `from` is where the player took it.
    void Grant(const Gift& gift, engine::Vec2 from) const;

  private:
    IShop& shop_;
    RewardManager& rewards_;
    ILobbyEventManager& lobbyEvent_;
};

}  // namespace QX
