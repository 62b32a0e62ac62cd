/*
 * Calls the receivers of one source in order of subscription, while they may subscribe, end or
 * emit again. A depth counter marks running calls: as long as it is above zero, an ended receiver
 * is only switched off and keeps its place, so the indexes of the loops hold. The outermost call
 * then sweeps the list. Completing ends every receiver, and later subscribers are told at once
 * that it is over.
 */
#include "base/callback_list.h"

#include <algorithm>
#include <cstdint>

#include "base/log.h"

namespace base {

void ReceiverList::Receiver::End() {
    // Only the first End gets past here; a receiver that outlives its list finds the weak pointer
    // empty and leaves it at that.
    if (!std::exchange(active_, false)) return;
    if (const auto owner = list_.lock()) owner->Remove(*this);
}

Subscription ReceiverList::Subscribe(std::unique_ptr<Receiver> receiver, std::function<void()> done) {
    if (completed_) {
        if (done) RunGuarded("A receiver failed", done);
        return {};
    }
    receiver->done_ = std::move(done);
    // Weak, because the list owns its receivers and a shared pointer back would keep both alive
    // for good.
    receiver->list_ = weak_from_this();
    receivers_.push_back(std::move(receiver));
    return Subscription(receivers_.back());
}

void ReceiverList::Emit(const void* value) {
    // The size is taken now: with 3 receivers, one that joins during the calls is the fourth and
    // is not reached.
    Call(receivers_.size(), value);
}
void ReceiverList::EmitState(const void* value) {
    Call(SIZE_MAX, value);
}

void ReceiverList::Call(size_t most, const void* value) {
    if (receivers_.empty()) return;
    // A receiver may destroy the source, and the loop still needs this list afterwards.
    const auto keepAlive = shared_from_this();
    ++depth_;
    for (size_t index = 0; index < std::min(most, receivers_.size()); ++index) {
        // Refers to the receiver itself, not to its slot, so it stays valid when a new
        // subscription makes the vector grow.
        Receiver& receiver = *receivers_[index];
        if (receiver.active_) RunGuarded("A receiver failed", [&] { receiver.Call(value); });
    }
    if (--depth_ == 0 && hasEnded_) DropEnded();
}

void ReceiverList::Complete() {
    // Set before anybody is called, so a done callback that subscribes again takes the completed
    // path.
    if (std::exchange(completed_, true)) return;
    const auto keepAlive = shared_from_this();
    // Running notifications still walk the list: it is emptied by the outermost one.
    const auto receivers = receivers_;
    for (const auto& receiver : receivers) {
        // Read before End clears it: whoever has unsubscribed, even from an earlier done callback,
        // is not told.
        const bool wasActive = receiver->IsActive();
        receiver->End();
        if (wasActive && receiver->done_) RunGuarded("A receiver failed", receiver->done_);
    }
}

void ReceiverList::Remove(const Receiver& receiver) {
    if (depth_ > 0) {
        hasEnded_ = true;
        return;
    }
    const auto found = std::ranges::find(receivers_, &receiver, [](const auto& each) { return each.get(); });
    if (found == receivers_.end()) return;
    // Destroyed only after the list is whole again: what it captured may end further subscriptions.
    const auto removed = std::move(*found);
    receivers_.erase(found);
}

void ReceiverList::DropEnded() {
    hasEnded_ = false;
    // Holds the ended receivers until the list is whole, as their destructors may come back to it.
    std::vector<std::shared_ptr<Receiver>> ended;
    std::erase_if(receivers_, [&](auto& each) {
        if (each->active_) return false;
        ended.push_back(std::move(each));
        return true;
    });
}

}  // namespace base
