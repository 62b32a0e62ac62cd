/*
 * Shows the parts of the top bar that the newest open view asks for. Push and Pop keep the wishes
 * by key and hand the one that holds to SetView, which switches the placeholders. One frame later,
 * when the layout has placed them, ShowParts slides copies out at the former places and moves the
 * real parts to the new ones. OnLateUpdate then keeps the parts on their placeholders.
 */
#include "game/ui/hud/top_bar/top_ui_manager.h"

#include "base/scheduler.h"
#include "base/task.h"
#include "engine/ui/members.h"
#include "game/ui/hud/top_bar/top_ui_view.h"
#include "game/ui/misc/fade.h"
#include "game/ui/screen_manager.h"

namespace QX {

void TopUIManager::Construct(base::Container& scene) {
    Instance = this;
    scene_ = &scene;
    for (const TopUIType type :
         {TopUIType::Level, TopUIType::Energy, TopUIType::Coin, TopUIType::Jewel, TopUIType::Setting})
        parts_.push_back({type, views_[type], copies_[type], places_[type], {}});
    for (const Part& part : parts_) part.copy->OnOff(false);
}

void TopUIManager::OnLateUpdate() {
    for (const Part& part : parts_) {
        if (part.view->IsEmpty()) part.place->SetActive(false);
        if (part.view->IsView() && part.place->ActiveSelf()) {
            engine::Transform& place = part.view->GetTransform();
            const engine::Vec2 wanted = part.place->GetTransform().WorldPosition();
            // Tiny differences are left alone, so a part at rest is not written every frame.
            if ((place.WorldPosition() - wanted).Length() > 0.05f) place.SetWorldPosition(wanted);
        }
    }
}

float TopUIManager::HidePosY() const {
    const engine::Transform& height = height_->GetTransform();
    // The offset grows with the scale: at a height of 10 and a scale of 0.01 it is 1.5, which
    // gives 11.5.
    return height.WorldPosition().y + 150 * height.WorldScale().y;
}

void TopUIManager::Push(std::string_view key, TopUIType topUIType) {
    FadeInterior(0);
    uiStack_.Set(key, topUIType);
    SetView(topUIType, true);
}

void TopUIManager::Pop(std::string_view key) {
    FadeInterior(1);
    const bool held = uiStack_.Remove(key);
    // With no wish left the whole bar returns. If others remain and this key held none, the parts
    // stay as they are.
    if (uiStack_.IsEmpty())
        SetView(TopUIType::All, true);
    else if (held)
        SetView(uiStack_.Last(), false);
}

void TopUIManager::FadeInterior(float alpha) {
    if (interiorProgress_) FadeGroup(*interiorProgress_, alpha, HideDuration);
}

void TopUIManager::ObserveScreen() {
    // Subscribes once, at the first SetView that finds the progress group.
    if (screen_ || !interiorProgress_) return;
    screen_ = scene_->Resolve<ScreenManager>().ScreenState().Subscribe([this](ScreenState screen) {
        interiorProgress_->GetObject().SetActive(screen != ScreenState::InGame);
    });
}

// The layout of the placeholders tells the new places one frame later.
void TopUIManager::SetView(TopUIType topUIType, bool hasDelay) {
    ObserveScreen();
    // Of several calls in one frame only the last gets to ShowParts. Until then current_ still
    // names what was really shown.
    nextFrame_.End();
    for (Part& part : parts_) {
        part.copy->OnOff(false);
        // Must be noted before the placeholders are switched below, as the layout then moves them.
        // Empty needs no former places, because it slides no copies out.
        if (topUIType != TopUIType::Empty) part.formerPlace = part.place->GetTransform().WorldPosition();
    }
    for (Part& part : parts_) part.place->SetActive(Has(topUIType, part.type));
    nextFrame_ =
        base::Scheduler::Current().NextFrame([this, topUIType, hasDelay] { ShowParts(topUIType, hasDelay); });
}

void TopUIManager::ShowParts(TopUIType topUIType, bool hasDelay) {
    const bool isEmpty = topUIType == TopUIType::Empty;
    // From Coin (8) to All (62), only the coin's copy slides out while all five parts come in. For
    // Empty the parts themselves leave. This needs the old current_, so it is set last.
    for (Part& part : parts_)
        if (!isEmpty && Has(current_, part.type)) SlideCopyOut(part);
    for (Part& part : parts_) {
        const bool onOff = Has(topUIType, part.type);
        part.view->ShowY(onOff, part.place->GetTransform().WorldPosition(), !isEmpty, hasDelay && onOff);
    }
    current_ = topUIType;
}

// Runs to its end whatever is shown next.
static base::Task<> SwitchOffLater(engine::Ref<TopUIView> copy) {
    // That is 0.45 seconds, longer than the 0.3 of the slide, so the copy is not cut off on its
    // way.
    co_await base::Delay(TopUIManager::HideDuration * 1.5);
    // The copy may have gone during the wait.
    if (copy) copy->OnOff(false);
}

void TopUIManager::SlideCopyOut(Part& part) {
    part.copy->OnOff(true);
    part.copy->ShowY(false, part.formerPlace, false, false);
    base::Start(GetLife(), SwitchOffLater(part.copy));
}

void TopUIManager::Members(base::MembersOf<TopUIManager>& list) {
    list.Add("Height", &TopUIManager::height_)
        .Add("Views", &TopUIManager::views_)
        .Add("Copies", &TopUIManager::copies_)
        .Add("Places", &TopUIManager::places_)
        .Add("InteriorProgress", &TopUIManager::interiorProgress_);
}
ENGINE_COMPONENT(TopUIManager)

}  // namespace QX
