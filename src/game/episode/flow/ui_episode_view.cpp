/*
 * Slides the room up or down when a slot's window opens and back when it closes, and scales it to
 * cover its parent. The signals subscribed in OnStart lead to CheckMoveUpAndDown and
 * CheckReturnDefaultPos, which both end in MoveTo. RoomFit works apart from them: it compares its
 * parent's size with the last one and rescales only on a change.
 */
#include "game/episode/flow/ui_episode_view.h"

#include <algorithm>

#include "engine/tween/tween.h"
#include "engine/ui/camera.h"
#include "engine/ui/members.h"
#include "game/episode/panel/signal_manager.h"
#include "game/episode/slot/ui_episode_slot_item.h"

namespace QX {

void UIEpisodeView::OnStart() {
    signals_ += SignalManager<const DecorationItemSlot*>::AddListener(
        SignalTypes::OPEN_SLOT_WINDOW, [this](const DecorationItemSlot* slot) { CheckMoveUpAndDown(*slot); });
    signals_ += SignalManager<bool>::AddListener(SignalTypes::CLOSE_SLOT_WINDOW,
                                                 [this](bool) { CheckReturnDefaultPos(); });
}

void UIEpisodeView::ClearSlots() {
    for (const auto& slot : mySlotList_)
        if (slot) slot->GetObject().Destroy();
    mySlotList_.clear();
}

bool UIEpisodeView::CanMoveByFactor() const {
    const engine::Vec2 window = engine::Camera2D::WindowPixels();
    return window.x / window.y > 1.34f;
}

void UIEpisodeView::CheckMoveUpAndDown(const DecorationItemSlot& slot) {
    if (!CanMoveByFactor()) return;
    // Of the room's furnished part, 1920 x 1440, so much is seen; the rest is how far it can slide.
    const engine::Vec2 window = engine::Camera2D::WindowPixels();
    // At 1920 x 1080, seen is 1080 and half is 180: a slot at -300 lies below -270 and moves the
    // room to 180, one at 300 moves it to -180, and one between leaves it at 0.
    const float seen = 1920 * window.y / window.x;
    const float half = (1440 - seen) / 2;
    const float place = slot.iconPos[1];
    MoveTo(place < -seen / 4 ? half : place > seen / 4 ? -half : 0);
}

void UIEpisodeView::CheckReturnDefaultPos() {
    if (GetTransform().Position().y != 0) MoveTo(0);
}

void UIEpisodeView::MoveTo(float height) {
    // A slide still under way would otherwise go on setting the height against the new one.
    engine::KillTweens(GetObject());
    engine::MoveYTo(GetObject(), height, 0.5f).SetEase(engine::Ease::InOutSine);
}

void RoomFit::Fit() {
    const engine::Vec2 window = GetObject().Parent()->GetTransform().Size();
    // Fit runs in every late update; without this check Changes would tell its listeners each
    // frame.
    if (window == window_) return;
    window_ = window;
    GetTransform().SetScale(std::max({1.0f, window.x / picture_.x, window.y / picture_.y}));
    changes_.Emit();
}

void RoomFit::Members(base::MembersOf<RoomFit>& list) {
    list.Add("Picture", &RoomFit::picture_);
}
ENGINE_COMPONENT(UIEpisodeView)
ENGINE_COMPONENT(RoomFit)

}  // namespace QX
