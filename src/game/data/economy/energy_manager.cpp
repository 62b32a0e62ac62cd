/*
 * Refills energy with time and takes it when it is used. Each FixedTick turns the time since
 * LastEnergyChargeTime into points and then sets the speed by the shop's booster. The
 * subscriptions made in Observe keep the rest in step, such as the next charge time, which follows
 * the speed and the last charge time. Balance and last charge time lie in the user data, so the
 * constructor can make up for the time since then.
 */
#include "game/data/economy/energy_manager.h"

#include <algorithm>

#include "game/data/economy/counter_messages.h"
#include "game/data/save/app_event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/util/time_util.h"

namespace QX {

EnergyManager::EnergyManager(UserData& userData, SceneDisposable& disposable, IEconomyScreen& screen,
                             IEconomyEvents& events)
    : userData_(userData), screen_(screen), events_(events), previousEnergy_(userData.Energy.Value()) {
    Instance = this;
    // Must come before Observe: CheckEnergy, called in there, divides by the charge time that is
    // first set here.
    FollowBooster();
    Observe(disposable);
}
EnergyManager::~EnergyManager() {
    if (Instance == this) Instance = nullptr;
}

void EnergyManager::Observe(SceneDisposable& disposable) {
    const auto updateNext = [this](const auto&) {
        nextChargeTime_.SetValue(TimeUtil::After(GetChargeTime(1), userData_.LastEnergyChargeTime.Value()));
    };
    disposable += energyChargeTime_.Subscribe(updateNext);
    disposable += userData_.LastEnergyChargeTime.Subscribe(updateNext);
    // The greater of the old and new energy decides: going from 100 to 95 restarts the wait, from
    // 95 to 90 leaves it running.
    disposable += userData_.Energy.Subscribe([this](int energy) {
        possibleCharge_.SetValue(energy < MaxEnergy);
        // The wait for the next point starts when energy falls below the limit.
        if (std::max(std::exchange(previousEnergy_, energy), energy) >= MaxEnergy)
            userData_.LastEnergyChargeTime.SetValue(TimeUtil::Now());
    });
    CheckEnergy();
    // Subscribed after the catch-up, so energy that time has already refilled is not reported as
    // empty.
    disposable += userData_.Energy.Subscribe([this](int energy) {
        if (energy == 0) events_.LogDBEvent("energy_0", 1);
    });
}

void EnergyManager::FollowBooster() {
    constexpr int minutes = 2, minutesWithBooster = 1;
    const bool isBoosted = userData_.Shop->CheckEnergyBooster();
    energyChargeTime_.SetValue(isBoosted ? minutesWithBooster : minutes);
    if (isBoosted) userData_.EnergyBoosterEndTime.SetValue(userData_.Shop->GetEnergyBoosterExpiredTime());
}

const ObscuredIntReactiveProperty& EnergyManager::Energy() const {
    return userData_.Energy;
}
const base::ReactiveProperty<base::DateTime>& EnergyManager::LastEnergyChargeTime() const {
    return userData_.LastEnergyChargeTime;
}

bool EnergyManager::EnoughEnergy() const {
    return userData_.Energy.Value() > 0;
}

bool EnergyManager::UseEnergy(int value) {
    if (!EnoughEnergy()) {
        screen_.ShowView("BuyEnergy");
        return false;
    }
    // Widened before the sign is turned, since the smallest int has no positive counterpart.
    Add(userData_.Energy, -std::int64_t{value});
    Invalidate::Publish(Invalidate::TargetType::Energy);
    userData_.AppEventData->AddEnergyConsumeCount(screen_.LiveBoard(), value);
    return true;
}

void EnergyManager::AddEnergy(int energy) {
    Add(userData_.Energy, energy);
}

void EnergyManager::CheckEnergy() {
    const base::DateTime now = TimeUtil::Now();
    // At the limit the time moves along, so that no credit builds up for later.
    if (userData_.Energy.Value() >= MaxEnergy) {
        userData_.LastEnergyChargeTime.SetValue(now);
        return;
    }
    // Negative after the device's clock was set back: then nothing grows until that time has come again. But
    // a clock that once stood years ahead must not keep energy away for years: no wait is longer than a whole
    // charge.
    const base::TimeSpan past = TimeUtil::Since(userData_.LastEnergyChargeTime.Value(), now);
    // At 2 minutes a point a whole charge is 200 minutes: a stored time 5 hours ahead is reset to
    // now, while one 1 hour ahead is kept and makes points negative below.
    if (-past > GetChargeTime(MaxEnergy)) return userData_.LastEnergyChargeTime.SetValue(now);
    const std::int64_t points = past.Ticks() / GetChargeTime(1).Ticks();
    if (points < 1) return;
    // The sum is formed in 64 bits and cut to the limit before it is narrowed to int, so a long
    // absence cannot overflow it.
    userData_.Energy.SetValue(
        static_cast<int>(std::min<std::int64_t>(userData_.Energy.Value() + points, MaxEnergy)));
    // Without this the next tick would give the same points again.
    userData_.LastEnergyChargeTime.SetValue(now);
    Invalidate::Publish(Invalidate::TargetType::Energy);
}

// What has grown by now grew at the former speed.
void EnergyManager::FixedTick() {
    CheckEnergy();
    FollowBooster();
}

base::TimeSpan EnergyManager::GetChargeTime(int multi) const {
    return base::TimeSpan(base::TimeSpan::TicksPerMinute * energyChargeTime_.Value() * multi);
}
base::TimeSpan EnergyManager::LeftChargeTime() const {
    if (userData_.Energy.Value() >= MaxEnergy) return {};
    return -TimeUtil::Since(nextChargeTime_.Value());
}
base::DateTime EnergyManager::FullChargeTime() const {
    const int energy = userData_.Energy.Value();
    if (energy >= MaxEnergy) return TimeUtil::Now();
    // At 97 energy and 2 minutes a point, it is full 6 minutes after the last charge time.
    return TimeUtil::After(GetChargeTime(MaxEnergy - energy), userData_.LastEnergyChargeTime.Value());
}

}  // namespace QX
