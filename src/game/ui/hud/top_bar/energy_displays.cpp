/*
 * Shows the state of the player's energy: an icon and a countdown that are there only while energy
 * charges, and a booster with its remaining time. The first two follow one observable of the
 * energy manager. The booster starts over whenever its end time changes or a countdown runs out,
 * and asks the shop each time whether it is still active.
 */
#include "game/ui/hud/top_bar/energy_displays.h"

#include <algorithm>

#include "base/format.h"
#include "engine/ui/members.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"
#include "game/util/reactive_extensions.h"
#include "game/util/time_util.h"

namespace QX {

// The subscription must go on while the object is switched off, since it is what switches it on
// again. It holds the object by reference and may not outlive it.
static base::Subscription ShowWhileCharging(engine::Object& object, const EnergyManager& energy) {
    return energy.PossibleChargeEnergy().Subscribe([&object](bool charges) { object.SetActive(charges); });
}

void ImageEnergy::Construct(base::Container& scene) {
    Subscriptions() += ShowWhileCharging(GetObject(), scene.Resolve<EnergyManager>());
}

void TextEnergyChargeTime::Construct(base::Container& scene) {
    const auto& energy = scene.Resolve<EnergyManager>();
    Subscriptions() += ShowWhileCharging(GetObject(), energy);
    // A change of the charging state refreshes the text as well, so that it need not wait for the
    // next tick. The bool is dropped because both streams must carry the same type.
    Subscriptions() +=
        Merge(TimeUtil::IntervalRemainTime(), energy.PossibleChargeEnergy().AsObservable().Map([](bool) {
            return base::Unit{};
        })).Subscribe([this, &energy](base::Unit) { Refresh(energy); });
}
void TextEnergyChargeTime::Refresh(const EnergyManager& energy) {
    if (energy.PossibleChargeEnergy().Value())
        GetObject().Need<engine::Text>().SetText(TimeString(energy.LeftChargeTime()));
}
std::string TextEnergyChargeTime::TimeString(base::TimeSpan time) {
    // The seconds are padded to two digits: 65 seconds read 1:05, not 1:5.
    return base::Format("{0}:{1:00}", {time.Minutes(), time.Seconds()});
}

void UIEnergyBooster::Construct(base::Container& scene) {
    userData_ = &scene.Resolve<UserData>();
    Subscriptions() +=
        userData_->EnergyBoosterEndTime.Subscribe([this](const base::DateTime&) { Refresh(); });
}

void UIEnergyBooster::Refresh() {
    // The old countdown has to end first, or it would go on writing its own numbers beside the new
    // one.
    countdown_.End();
    const bool active = userData_->Shop->CheckEnergyBooster();
    icon_->SetActive(!active);
    boosterIcon_->SetActive(active);
    timer_->SetActive(active);
    if (!active) return;
    const base::TimeSpan left = userData_->EnergyBoosterEndTime.Value() - GameUtils::GetGameTime();
    // At least a second, so that the last one is not counted over and over.
    const int seconds = std::max(1, static_cast<int>(left.TotalSeconds()));
    // The cast cuts off the fraction: with 90.7 seconds left, seconds is 90 and the first text is
    // made from 91.
    ShowLeft(seconds + 1);
    countdown_ = GameUtils::createCountDownObservable(seconds).Subscribe(
        [this](float now) { ShowLeft(static_cast<int>(now)); }, [this] { Refresh(); });
}

// Watches the narrowest thing that exists: the offer's purchase count, else the items of its tab,
// else the tabs. The choice is made once per call, so a caller who waited for the offer to appear
// must ask again to hear of purchases.
base::Observable<base::Unit> UIEnergyBooster::GetObservableEnergy() const {
    const auto& tabs = userData_->Shop->ShopItems;
    const ShopItemDailyCollection* const tab = tabs.Find("Energy");
    if (!tab) return ObserveChange(tabs, false);
    const ShopItemDailyLocal* const offer = tab->Items.Find("EnergyBooster_0");
    return offer ? offer->PurchaseCount.AsObservable().BatchFrame() : ObserveChange(tab->Items, false);
}

void UIEnergyBooster::ShowLeft(int seconds) {
    // Whole minutes only: 59 is shown as seconds, 60 as one minute and 150 as two.
    const int minutes = seconds / 60;
    GameUtils::LocSetFont(text_.Get(), minutes < 1
                                           ? GameUtils::GetDuration_Sec(static_cast<float>(seconds))
                                           : GameUtils::GetTwoDuration_Min(static_cast<float>(minutes)));
}

void UIEnergyBooster::Members(base::MembersOf<UIEnergyBooster>& list) {
    list.Add("Text", &UIEnergyBooster::text_)
        .Add("Icon", &UIEnergyBooster::icon_)
        .Add("BoosterIcon", &UIEnergyBooster::boosterIcon_)
        .Add("Timer", &UIEnergyBooster::timer_);
}
ENGINE_COMPONENT(ImageEnergy)
ENGINE_COMPONENT(TextEnergyChargeTime)
ENGINE_COMPONENT(UIEnergyBooster)

}  // namespace QX
