/*
 * Runs the tappable signs over the grounds, from their placing to their return to the pool. A mark
 * is given its callbacks by Init, and a press, hold and release on its shape together decide
 * whether a tap reaches them. An unfinished mark first offers the tap to a finished quest mark
 * under the same finger. Leaving takes two steps: StartDespawn drops the callbacks and starts the
 * last animation, and the end of that animation takes the mark off the manager's list and gives it
 * back to the pool.
 */
#include "game/map/story/quest_mark.h"

#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/board/messages.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/game_pools.h"
#include "game/map/layer_manager.h"
#include "game/map/map_unit.h"
#include "game/map/objects/interaction_obj.h"
#include "game/map/out_game.h"
#include "game/map/story/quest_mark_manager.h"
#include "game/ui/hud/lobby/button_move_to_in_game.h"
#include "game/ui/neighbours.h"
#include "game/ui/view/ui_view_name.h"

namespace QX {

void MapMark::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
    GameUtils::SetLayerRecursively(GetObject(), LayerManager::MarkLayer);
    // The mark stays on the grounds until its "Hide" state has ended; despawning any earlier would
    // cut the animation off.
    Subscriptions() += animator_->StateEnds().Subscribe([this](const std::string& state) {
        if (state == "Hide") OnDespawn();
    });
}

void MapMark::StartOpened() {
    animator_->SetTrigger("Show");
    redDot_->SetActive(false);
}

void MapMark::SetRedDot(bool on) {
    // More than a picture: HandOver reads this flag, and a quest mark takes its rank from it.
    isComplete_ = on;
    star_->GetTransform().SetScale(1);
    star_->SetActive(!on);
    redDot_->SetActive(on);
}

void MapMark::StartDespawn() {
    animator_->SetTrigger("Hide");
    // Done at once, not after the animation: a tap during the last movement finds no action to
    // run.
    Init_OnDespawn();
}

void MapMark::Init_OnDespawn() {
    notice_.End();
    interactableFunc_ = {};
    onClicked_ = {};
}

void MapMark::Raise(engine::Object& target, float height) {
    GetObject().SetParent(target);
    GetTransform().SetPosition({0, height});
}

// ---- Taps

void MapMark::OnShapePress(engine::Vec2 pixels) {
    // A press made while the grounds are busy never becomes a tap, even if they are free again at
    // the release.
    onClick_ = grounds_->IsFree();
    onClickPos_ = pixels;
}
void MapMark::OnShapeHold(engine::Vec2) {
    // A finger that has moved is dragging, and coming back does not make it a tap again.
    if (onClick_ && IInteractionObj::HasMoved(onClickPos_)) onClick_ = false;
}
// Also a tap that a story above it takes ends here: else the next one would be lost.
void MapMark::OnShapeRelease(engine::Vec2) {
    // Has to be read before the press is cleared, as CheckCantClick depends on it.
    const bool isTap = !CheckCantClick();
    onClick_ = false;
    if (isTap && grounds_->IsFree() && !HandOver()) OnClicked();
}

// To one behind it whose time has come.
bool MapMark::HandOver() {
    if (isComplete_) return false;
    for (engine::ShapeCollider* shape :
         engine::ShapeCollider::At(grounds_->cameraManager->Camera().ToWorld(IInteractionObj::Pointer()))) {
        auto* const other = shape->GetObject().Get<QuestMark>();
        // Passes over shapes that are no quest marks, this mark itself, unfinished ones and those
        // that may not be used now. So a star lying over a red dot gives its tap to the dot.
        if (!other || other == this || !other->IsComplete() || other->CheckCantClickFunc()) continue;
        other->OnClicked();
        return true;
    }
    return false;
}

bool MapMark::CheckCantClick() const {
    return !onClick_ || (interactableFunc_ && !interactableFunc_());
}
bool MapMark::CheckCantClickFunc() const {
    return (interactableFunc_ && !interactableFunc_()) || !grounds_->IsFree();
}

void MapMark::OnClicked() {
    IInteractionObj::PlayClick();
    onClick_ = false;
    // Ending the mark empties onClicked_, which would destroy the function while it is still
    // running; the copy outlives that.
    const auto action = onClicked_;  // it may end the mark
    if (action) action();
}

// ---- Quests

void QuestMark::Init(const base::Observable<bool>& notice, std::function<bool()> interactableFunc,
                     std::function<void()> onClicked) {
    interactableFunc_ = std::move(interactableFunc);
    onClicked_ = std::move(onClicked);
    // Init_OnDespawn ends this subscription, so a pooled mark no longer follows the wish it
    // served.
    notice_ = notice.Subscribe([this](bool isComplete) { SetRedDot(isComplete); });
    base::Publish(QuestMarkSpawned{});
}

// Beside what it belongs to: that may hop and vanish without taking the mark along.
void QuestMark::Place(const std::string& key, engine::Object& target) {
    key_ = key;
    Raise(target, addedLocalPosY_);
    // Raise measures the height from the target; the move to the target's parent then keeps that
    // spot. The target must therefore have a parent.
    GetObject().SetParent(*target.Parent(), engine::Keep::WorldPlace);
    GetTransform().SetScale(1);
}

void QuestMark::SetLevelLock(bool on) {
    defaultStar_->SetActive(!on);
    levelStar_->SetActive(on);
}

void QuestMark::OnDespawn() {
    // The key is still needed here, which is why Init_OnDespawn leaves it alone.
    grounds_->questMarkManager->RemoveQuestMark(key_);
    grounds_->gamePools->Despawn(&GetObject());
}

// ---- The timed event

void EventEnterMark::Construct(base::Container& scene) {
    MapMark::Construct(scene);
    userData_ = &scene.Resolve<UserData>();
}

void EventEnterMark::Init(const std::string& eventKey, std::function<bool()> interactableFunc) {
    key_ = eventKey;
    interactableFunc_ = std::move(interactableFunc);
    onClicked_ = [this] { Enter(); };
}

void EventEnterMark::Place(engine::Object& target, engine::Object& area) {
    Raise(target, 0.8f * MapUnit);
    GetObject().SetParent(area, engine::Keep::WorldPlace);
    GetTransform().SetScale(1);
}

void EventEnterMark::Enter() {
    // A running event leads to its board. One that is not running but has a key opens the view
    // about it, and without a key the tap does nothing.
    if (userData_->EventDataLocal->IsProgress())
        ButtonMoveToInGame::OnClicked(GetScene().Container(), ILocalEvent::GetBoardIdent(key_));
    else if (!userData_->EventDataLocal->EventKey.Value().empty())
        engine::UIView::ShowByName(UIViewName::EventLevel);
}

void EventEnterMark::OnDespawn() {
    grounds_->questMarkManager->RemoveEventEnterMark(key_);
    grounds_->gamePools->Despawn(&GetObject());
}

void MapMark::Members(base::MembersOf<MapMark>& list) {
    list.Add("Star", &MapMark::star_).Add("RedDot", &MapMark::redDot_).Add("Animator", &MapMark::animator_);
}
void QuestMark::Members(base::MembersOf<QuestMark>& list) {
    list.Add("DefaultStar", &QuestMark::defaultStar_)
        .Add("LevelStar", &QuestMark::levelStar_)
        .Add("AddedLocalPosY", &QuestMark::addedLocalPosY_)
        .Inherit<MapMark>();
}
void EventEnterMark::Members(base::MembersOf<EventEnterMark>& list) {
    // There are no fields of its own to list, but the star, red dot and animator of the base still
    // have to be bound.
    list.Inherit<MapMark>();
}
ENGINE_COMPONENT(QuestMark)
ENGINE_COMPONENT(EventEnterMark)

}  // namespace QX
