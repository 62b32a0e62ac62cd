#pragma once

#include "base/container.h"
#include "base/date_time.h"
#include "base/reactive.h"
#include "game/data/economy/economy_neighbours.h"
#include "game/util/disposables.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct UserData;

// Producers take energy; time gives it back up to a limit, also while the game is closed. What is added may
// pass the limit: then nothing grows until enough is used.
class EnergyManager final : public base::IFixedTickable {
  public:
    static constexpr int MaxEnergy = 100;

    EnergyManager(UserData& userData, SceneDisposable& disposable, IEconomyScreen& screen,
                  IEconomyEvents& events);
    ~EnergyManager() override;
    static inline EnergyManager* Instance = nullptr;

    const ObscuredIntReactiveProperty& Energy() const;
    // Minutes a point: half as many while the shop's booster runs.
    const base::ReactiveProperty<int>& EnergyChargeTime() const { return energyChargeTime_; }
    const base::ReactiveProperty<base::DateTime>& LastEnergyChargeTime() const;
    const base::ReactiveProperty<base::DateTime>& NextEnergyChargeTime() const { return nextChargeTime_; }
    const base::ReactiveProperty<bool>& PossibleChargeEnergy() const { return possibleCharge_; }

    bool EnoughEnergy() const;  // any at all
    // Takes the whole price as long as some energy is left, also more than that. Without any it offers to buy
    // some and answers false.
    bool UseEnergy(int value);
    void AddEnergy(int energy);

    void CheckEnergy();  // gives what the time since the last point brought
    void FixedTick() override;

    base::TimeSpan GetChargeTime(int multi) const;  // for so many points
    base::TimeSpan LeftChargeTime() const;          // until the next point; zero at the limit
    base::DateTime FullChargeTime() const;          // now at the limit

  private:
    void Observe(SceneDisposable& disposable);
    void FollowBooster();

    UserData& userData_;
    IEconomyScreen& screen_;
    IEconomyEvents& events_;
    base::ReactiveProperty<int> energyChargeTime_;
    base::ReactiveProperty<base::DateTime> nextChargeTime_;
    base::ReactiveProperty<bool> possibleCharge_;
    int previousEnergy_;
};

}  // namespace QX
