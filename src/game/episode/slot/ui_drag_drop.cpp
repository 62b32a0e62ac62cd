/*
 * Lets the player confirm by dragging an object onto a target area. SetPosition places the object
 * beside the target and notes that place as its home; a drag moves it by the pointer's path, and
 * letting go takes it home again, whether it hit or not. The area does the hit test and runs its
 * own effect along with it. Positions are compared in canvas units, so pointer pixels are
 * converted first.
 */
#include "game/episode/slot/ui_drag_drop.h"

#include "engine/ui/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/members.h"
#include "game/data/episode/global_functions.h"
#include "game/ui/misc/screen_size.h"

namespace QX {

// A test with a side effect: it also starts or ends the area's effect. The reach is a circle
// without its rim: an offset of (120, 150) is about 192 away and counts, (120, 160) is exactly 200
// and does not.
bool UIDropArea::AmIInDropArea(engine::Vec2 point) {
    constexpr float reach = 200;
    if ((GetTransform().Position() - point).Length() < reach) {
        PlayEffect();
        return true;
    }
    if (effect_ && effect_->IsPlayingEffect()) ReturnEffect();
    return false;
}

void UIDropArea::PlayEffect() {
    // OnDrag comes here with every move inside the area, so a running effect must not be started
    // again.
    if (effect_ && !effect_->IsPlayingEffect()) effect_->PlayEffect(false);
}

void UIDropArea::ReturnEffect() {
    if (effect_) effect_->StopEffect(true);
    // Without its effect the area still tests for hits, but PlayEffect has nothing left to start.
    effect_ = nullptr;
}

void UIDragDrop::OnCreated() {
    drapAreaPointer_->SetActive(true);
    engine::Transform& place = GetTransform();
    place.SetWorldPosition(GlobalFunctions::CheckObjectOutOScreen(
        place.WorldPosition(), place.Size() * place.WorldScale(), engine::Camera2D::WindowPixels()));
}

float UIDragDrop::SetPosition() {
    const engine::Vec2 target = targetDropArea_->GetTransform().WorldPosition();
    const float angle = CalcPosition(ScreenSize::GetWhereAmIOnScreen(target));
    // Taken after CalcPosition has shifted the object, as drags start from this place and return
    // to it.
    dragBeginPosition_ = GetTransform().Position();
    return angle;
}

void UIDragDrop::Shift(engine::Vec2 way) {
    // The info object is moved by the same amount and so keeps its distance. The shift is
    // relative, and repeated calls add up.
    for (engine::Transform* place : {&GetTransform(), &infoObject_->GetTransform()})
        place->SetPosition(place->Position() + way);
}

// Picks shift and rotation by the quadrant of the target. For quadrant 0, an object at (100, 300)
// moves to (600, -150), turns to -135 and -135 is returned. Quadrant 2 neither moves nor turns it,
// yet returns 45.
float UIDragDrop::CalcPosition(int quadrant) {
    struct Side {
        engine::Vec2 shift;
        float rotation, result;
    };
    constexpr float across = 500, down = -450;
    static const Side sides[] = {
        {{across, down}, -135, -135}, {{0, down}, -225, -225}, {{0, 0}, 0, 45}, {{across, 0}, -45, -45}};
    // An unknown quadrant changes nothing, not even the rotation of the picture.
    if (quadrant < 0 || quadrant > 3) return 0;
    const Side& side = sides[quadrant];
    Shift(side.shift);
    if (side.rotation != 0) GetTransform().SetRotation(side.rotation);
    // The picture stays upright, whatever turns around it.
    iconImage_->GetTransform().SetRotation(-GetTransform().Rotation());
    return side.result;
}

// Either effect may be null; SetEffects passes over what is missing.
void UIDragDrop::SetEffect(engine::Object* slotEffect, engine::Object* fingerEffect) {
    goDragSlotEffect_ = slotEffect;
    goDragFingerEffect_ = fingerEffect;
    SetEffects(true);
}

void UIDragDrop::SetEffects(bool on) {
    for (const auto* object : {&drapAreaPointer_, &goDragSlotEffect_, &goDragFingerEffect_})
        if (*object) (*object)->SetActive(on);
}

engine::Vec2 UIDragDrop::InUnits(engine::Vec2 pixels) const {
    const auto* const canvas = GetObject().GetInParents<engine::Canvas>();
    // With a canvas scale of 2, 300 pixels are 150 units. Without a canvas above it, pixels are
    // taken as units.
    return canvas ? pixels / canvas->CanvasScale() : pixels;
}

void UIDragDrop::OnBeginDrag(engine::PointerEvent& event) {
    dragDeltaBeginPosition_ = InUnits(event.position);
    SetEffects(false);
}

void UIDragDrop::OnDrag(engine::PointerEvent& event) {
    // Adds the way of the pointer since the press, so the object does not jump under the finger.
    // From home (500, -450), a press at (100, 100) and a move to (130, 80) give (530, -470).
    GetTransform().SetPosition(dragBeginPosition_ + InUnits(event.position) - dragDeltaBeginPosition_);
    // Called for the effect alone; the result matters only in OnEndDrag.
    targetDropArea_->AmIInDropArea(GetTransform().Position());
}

void UIDragDrop::OnEndDrag(engine::PointerEvent& event) {
    SetEffects(true);
    // A cancelled drag skips the test and so can never confirm, wherever the object was.
    if (!event.canceled && targetDropArea_->AmIInDropArea(GetTransform().Position())) {
        if (onDropSuccess_) onDropSuccess_();
        targetDropArea_->ReturnEffect();
    }
    GetTransform().SetPosition(dragBeginPosition_);
}

void UIDropArea::Members(base::MembersOf<UIDropArea>& list) {
    list.Add("Effect", &UIDropArea::effect_);
}
void UIDragDrop::Members(base::MembersOf<UIDragDrop>& list) {
    list.Add("TargetDropArea", &UIDragDrop::targetDropArea_)
        .Add("DropAreaPointer", &UIDragDrop::drapAreaPointer_)
        .Add("IconImage", &UIDragDrop::iconImage_)
        .Add("InfoObject", &UIDragDrop::infoObject_);
}
ENGINE_COMPONENT(UIDropArea)
ENGINE_COMPONENT(UIDragDrop)

}  // namespace QX
