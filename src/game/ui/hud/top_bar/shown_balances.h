#pragma once

#include <array>
#include <limits>

#include "base/reactive.h"
#include "base/subscription.h"
#include "game/data/economy/counter_messages.h"
#include "game/util/disposables.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct UserData;

// The balances as the top bar shows them: the player's own, but for the rewards that are still on their way
// there. Whoever shows a reward grants it first and holds it back in the same frame, until it has arrived:
//
//   const base::Subscription held = ShownBalances::HoldBack(Invalidate::TargetType::Gold);
//
// A refresh at once (Invalidate::Publish, as every payment sends) ends what is held back of that balance.
class ShownBalances final {
  public:
    using Counter = Invalidate::TargetType;

    ShownBalances(const UserData& userData, SceneDisposable& disposable);
    ~ShownBalances();
    ShownBalances(const ShownBalances&) = delete;
    ShownBalances& operator=(const ShownBalances&) = delete;

    // Changes at the end of a frame.
    const base::ReactiveProperty<int>& Of(Counter counter) const;

    // What came to the balance since the counter last changed, and nobody else holds back. All stands for
    // every one but the level and the timed event's coins. What arrives in parts is held back in parts, of at
    // most so much.
    [[nodiscard]] static base::Subscription HoldBack(Counter counter,
                                                     int most = std::numeric_limits<int>::max());

  private:
    struct Shown {
        const ObscuredIntReactiveProperty* live;
        base::ReactiveProperty<int> shown;
        std::int64_t held = 0;
        int refreshes = 0;
    };

    base::Subscription HoldBackOne(Counter counter, int most);
    void ShowAtOnce(Counter counter);
    void Refresh();

    static inline ShownBalances* instance_ = nullptr;
    std::array<Shown, static_cast<std::size_t>(Counter::All)> balances_;  // by counter
    base::Subject<base::Unit> changes_;
};

}  // namespace QX
