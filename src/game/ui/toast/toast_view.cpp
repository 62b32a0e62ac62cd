/*
 * Takes messages from ToastHelper or from direct calls and shows them on a fixed set of items
 * found below its own object. Inc either prolongs a toast with the same text or takes a free item,
 * moves the live ones on and fades the new one in at the first place. liveToasts_ lists the items
 * on show, and an item leaves it just before or after its fade-out begins.
 */
#include "game/ui/toast/toast_view.h"

#include <algorithm>
#include <utility>

#include "base/scheduler.h"
#include "engine/core/app.h"
#include "engine/tween/tween.h"
#include "game/util/toast_helper.h"

namespace QX {

void ToastView::Toast(std::string_view text) {
    if (Instance) Instance->Inc(text);
}

void ToastView::Construct(base::Container&) {
    Instance = this;
    toastItems_ = GetObject().AllInChildren<ToastItem>();
    for (const ToastItem* item : toastItems_) places_.push_back(item->GetTransform().Position());
    Subscriptions() += ToastHelper::Shown().Subscribe([this](const std::string& text) {
        if (isAway_) return unseen_.push_back(text);
        Toast(text);
    });
    // The game also saves when it is minimised; that this failed is told to a player who is back.
    Subscriptions() += engine::App::Instance()->Paused().Subscribe([this](bool paused) {
        isAway_ = paused;
        // What was on show when the pause began is kept as well, ahead of what arrives during it.
        // On return, a text that is still live is found by Inc and only stays longer.
        if (paused)
            for (const ToastItem* item : liveToasts_) unseen_.emplace_back(item->Text());
        else
            for (const std::string& text : std::exchange(unseen_, {})) Toast(text);
    });
}
void ToastView::OnDisabled() {
    for (ToastItem* item : toastItems_) item->Kill();
}

engine::Vec2 ToastView::Place(std::size_t index) const {
    // An index beyond the authored places falls on the last one: with 4 places, index 5 gives
    // places_[3].
    return GetTransform().LocalToWorld() * places_[std::min(index, places_.size() - 1)];
}

// There is always one item more than can be on show, so that the oldest fades while the new one comes.
ToastItem* ToastView::PickItem() {
    // With 4 items, a fourth toast finds 3 live ones, and 3 + 1 >= 4 retires the oldest.
    if (liveToasts_.size() + 1 >= toastItems_.size()) {
        const auto oldest = std::ranges::min_element(liveToasts_, {}, &ToastItem::StartTime);
        (*oldest)->Fade(false, FadeTime);
        liveToasts_.erase(oldest);
    }
    const auto free = std::ranges::find_if(toastItems_, [this](const ToastItem* item) {
        return !item->IsAlive() && std::ranges::find(liveToasts_, item) == liveToasts_.end();
    });
    return free == toastItems_.end() ? nullptr : *free;
}

void ToastView::PushOn() {
    // Newest first, so that it moves to place 1 and older ones further on. Place 0 stays open for
    // the new item, which Inc adds to the list only afterwards.
    std::ranges::stable_sort(liveToasts_, std::ranges::greater{}, &ToastItem::StartTime);
    for (std::size_t i = 0; i < liveToasts_.size(); ++i) liveToasts_[i]->Move(Place(i + 1), MoveTime);
}

void ToastView::Inc(std::string_view text) {
    const auto same = std::ranges::find(liveToasts_, text, &ToastItem::Text);
    if (same != liveToasts_.end()) return StayAWhile(**same);
    ToastItem* const item = PickItem();
    if (!item) return;
    GetTransform().SetScale(1);
    GetObject().SetActive(true);
    PushOn();
    item->GetObject().SetActive(true);
    // A move left over from the item's last use would drag it away from place 0.
    engine::KillTweens(item->GetObject());
    item->GetTransform().SetWorldPosition(Place(0));
    item->Set(text);
    item->Fade(true, FadeTime);
    StayAWhile(*item);
    liveToasts_.push_back(item);
}

void ToastView::StayAWhile(ToastItem& item) {
    item.SetFadeTimer(base::Scheduler::Current().After(Duration, base::TimeKind::Scaled, [this, &item] {
        std::erase(liveToasts_, &item);
        item.Fade(false, FadeTime);
    }));
}

ENGINE_COMPONENT(ToastView)

}  // namespace QX
