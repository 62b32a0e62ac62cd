/*
 * Shows balances as numbers that wait for flying rewards. Construct writes the first number, then
 * Invalidate messages drive the rest: a plain one shows the live balance, the start of a flight
 * queues the balance of that moment, and a landing takes the oldest entry off the queue. A count
 * of open flights tells when the queue may be dropped. The event coins keep no queue and just read
 * their balance again.
 */
#include "game/ui/hud/text_balance.h"

#include <string>

#include "base/message_broker.h"
#include "engine/core/object.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/util/loc_format.h"
#include "game/util/time_util.h"

namespace QX {

void TextBalance::Construct(base::Container& scene) {
    text_ = &GetObject().Need<engine::Text>();
    balance_ = FindBalance(scene);
    text_->SetText(std::to_string(balance_()));
    Subscriptions() += Invalidate::Receive(target_).Subscribe([this](base::Unit) { ShowLive(); });
    Subscriptions() += Invalidate::DelayedReceive(target_, false).Subscribe([this](base::Unit) { Start(); });
    Subscriptions() += Invalidate::DelayedReceive(target_, true).Subscribe([this](base::Unit) { Land(); });
    // The count is taken from the raw messages, where All counts for this balance too.
    Subscriptions() += base::Receive<Invalidate>().Subscribe([this](const Invalidate& message) {
        if (message.targetType != target_ && message.targetType != Invalidate::TargetType::All) return;
        if (message.invalidateType == Invalidate::InvalidateType::DelayedBefore) ++flying_;
        if (message.invalidateType == Invalidate::InvalidateType::DelayedAfter) --flying_;
    });
}

// The time moves on only when the number really changes, so a refresh without effect does not
// outdate the queued flights.
void TextBalance::ShowLive() {
    const std::string live = std::to_string(balance_());
    if (text_->Content() == live) return;
    text_->SetText(live);
    updateTime_ = TimeUtil::Now();
}

void TextBalance::Start() {
    delayedValue_.push_back({balance_(), TimeUtil::Now()});
}

void TextBalance::Land() {
    // Flights of several frames may land in one: when none is left, none of their balances may stay behind.
    if (flying_ <= 0) delayedValue_.clear();
    if (delayedValue_.empty()) return ShowLive();
    const Flight flight = delayedValue_.front();
    delayedValue_.pop_front();
    // With 120 and 150 queued, the first landing shows 120 while the other flight is still open.
    // An entry no newer than the last live number gives way to the live balance, as it would set
    // the text back.
    if (flight.time > updateTime_)
        text_->SetText(std::to_string(flight.balance));
    else
        ShowLive();
}

std::function<int()> TextGold::FindBalance(base::Container& scene) {
    return [&fund = scene.Resolve<FundManager>()] { return fund.Gold().Value(); };
}
std::function<int()> TextJewel::FindBalance(base::Container& scene) {
    return [&fund = scene.Resolve<FundManager>()] { return fund.Jewel().Value(); };
}
std::function<int()> TextEnergy::FindBalance(base::Container& scene) {
    return [&energy = scene.Resolve<EnergyManager>()] { return energy.Energy().Value(); };
}

void TextEventCoin::Construct(base::Container& scene) {
    text_ = &GetObject().Need<engine::Text>();
    balance_ = [&fund = scene.Resolve<FundManager>()] { return fund.EventCoin().Value(); };
    text_->SetText(std::to_string(balance_()));
    Subscriptions() += Invalidate::DelayedReceiveSpecificTarget(Invalidate::TargetType::EventCoin, true)
                           .Subscribe([this](base::Unit) { Refresh(); });
}
void TextEventCoin::OnEnabled() {
    // The first enabling only sets the flag, so it does not turn the plain number into the short
    // form.
    if (wasEnabled_) Refresh();
    wasEnabled_ = true;
}
void TextEventCoin::Refresh() {
    text_->SetText(GameStaticUtils::ToCostString(balance_()));
}

ENGINE_COMPONENT(TextGold)
ENGINE_COMPONENT(TextJewel)
ENGINE_COMPONENT(TextEnergy)
ENGINE_COMPONENT(TextEventCoin)

}  // namespace QX
