/*
 * Keeps a shown number beside each live balance, equal to the live one less what is held back.
 * Changes of a balance, new holds and released holds all signal one subject, and Refresh writes
 * the shown numbers once at the end of the frame. A hold must therefore be taken before that
 * refresh, while the gap between live and shown still tells what has just arrived.
 */
#include "game/ui/hud/top_bar/shown_balances.h"

#include <algorithm>

#include "base/message_broker.h"
#include "game/data/economy/balances.h"
#include "game/data/save/user_data.h"

namespace QX {

static std::size_t At(ShownBalances::Counter counter) {
    return static_cast<std::size_t>(counter);
}

static const ObscuredIntReactiveProperty& LiveOf(ShownBalances::Counter counter, const UserData& userData) {
    const auto balance = std::ranges::find(Balance::All(), counter, &Balance::Counter);
    // A counter without a row in the table gets the level.
    return balance == Balance::All().end() ? userData.Level : userData.*balance->Amount;
}

ShownBalances::ShownBalances(const UserData& userData, SceneDisposable& disposable) {
    for (std::size_t i = 0; i < balances_.size(); ++i) {
        Shown& balance = balances_[i];
        balance.live = &LiveOf(static_cast<Counter>(i), userData);
        balance.shown.SetValue(balance.live->Value());
        disposable += balance.live->Changes().Subscribe([this](int) { changes_.Emit({}); });
    }
    // Behind the frame's work: what is granted, and then flies, is never seen to jump.
    disposable += changes_.AsObservable().BatchFrame().Subscribe([this](base::Unit) { Refresh(); });
    disposable += base::Receive<Invalidate>().Subscribe([this](const Invalidate& message) {
        if (message.invalidateType == Invalidate::InvalidateType::Immediate) ShowAtOnce(message.targetType);
    });
    instance_ = this;
}
ShownBalances::~ShownBalances() {
    // A newer instance may have taken the place already and must keep it.
    if (instance_ == this) instance_ = nullptr;
}

const base::ReactiveProperty<int>& ShownBalances::Of(Counter counter) const {
    return balances_.at(At(counter)).shown;
}

base::Subscription ShownBalances::HoldBack(Counter counter, int most) {
    if (!instance_) return {};
    if (counter != Counter::All) return instance_->HoldBackOne(counter, most);
    const auto all = std::make_shared<base::SubscriptionBag>();
    for (const Balance& balance : Balance::All())
        if (balance.Currency != Currencies::EventCoin)
            all->Add(instance_->HoldBackOne(balance.Counter, most));
    return EndingOf(all);
}

base::Subscription ShownBalances::HoldBackOne(Counter counter, int most) {
    Shown& balance = balances_.at(At(counter));
    // With 100 shown, 150 live and a most of 20, successive calls in one frame hold back 20, 20,
    // 10 and then nothing. A balance that fell gives 0.
    const std::int64_t amount =
        std::clamp<std::int64_t>(balance.live->Value() - balance.held - balance.shown.Value(), 0, most);
    if (amount == 0) return {};
    balance.held += amount;
    changes_.Emit({});
    return base::Subscription([this, &balance, amount, refreshes = balance.refreshes] {
        // The instance is checked first, as the balance lives inside it. After a refresh at once
        // the amount is already gone from held, and taking it off again would show too much.
        if (instance_ != this || balance.refreshes != refreshes) return;
        balance.held -= amount;
        changes_.Emit({});
    });
}

void ShownBalances::ShowAtOnce(Counter counter) {
    for (std::size_t i = 0; i < balances_.size(); ++i) {
        if (i != At(counter) && counter != Counter::All) continue;
        balances_[i].held = 0;
        // Makes the releases of all earlier holds on this balance void.
        ++balances_[i].refreshes;
    }
    changes_.Emit({});
}

void ShownBalances::Refresh() {
    for (Shown& balance : balances_)
        balance.shown.SetValue(AddWithinLimits(balance.live->Value(), -balance.held));
}

}  // namespace QX
