/*
 * Runs a plantable bed: its touch, its pictures and its growth. A hold leads to
 * ChangeObjectManager, in the tutorial by way of closing the open dialogue first, and the manager
 * calls back to preview, finish or undo a variant. The pictures go through children_, which show
 * the same sprite together, while markers and ground show that the bed is free. StartTimer takes a
 * recorded plant and lets Grow wait until its time is over; ShowGrown then puts up the later
 * picture and opens the quest that belongs to it.
 */
#include "game/map/slots/changeable_press_interaction_obj.h"

#include <cmath>

#include "base/format.h"
#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/map/camera_manager.h"
#include "game/map/game_pools.h"
#include "game/map/map_manager.h"
#include "game/map/map_unit.h"
#include "game/map/objects/grounds_changes.h"
#include "game/map/objects/word_bubble.h"
#include "game/map/out_game.h"
#include "game/map/slots/change_object_manager.h"
#include "game/map/slots/custom_quest_manager.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/map/story/dialogue_manager.h"
#include "game/map/story/ui_view_full_dialogue.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"
#include "game/util/time_util.h"
#include "game/util/toast_helper.h"

namespace QX {

using engine::Vec2;

void ChangeablePressInteractionObj::Construct(base::Container& scene) {
    PressInteractionObj::Construct(scene);
    pressDuration_ = 0.7f;
    onClicked = [this] { OnHeld(); };
    // Built here, while the renderers still look as authored. Vanish holds references to these
    // children while its tweens run, so the list must not be resized afterwards.
    for (const auto& renderer : mainRenderers_) children_.emplace_back(*renderer);
}

// These work with the grounds, and are made after them.
ChangeObjectManager& ChangeablePressInteractionObj::Planting() const {
    return GetScene().Container().Resolve<ChangeObjectManager>();
}
CustomQuestManager& ChangeablePressInteractionObj::Wishes() const {
    return GetScene().Container().Resolve<CustomQuestManager>();
}

// ---- Touched

BedCover* ChangeablePressInteractionObj::Cover() const {
    // A bed outside of any map area has no cover.
    const auto* const area = GetObject().GetInParents<MapAreaFacade>();
    return area ? area->GetCover(*this) : nullptr;
}

IInteractionObj& ChangeablePressInteractionObj::Touched() {
    // While a cover lies on the bed it takes the touch in the bed's place.
    if (BedCover* const cover = Cover()) return *cover;
    return *this;
}

// The talk must stand at the very line that teaches planting, and this must be the bed it means.
// Other beds behave as usual even then.
bool ChangeablePressInteractionObj::CheckTutorial() const {
    return grounds_->dialogueManager->IsRunning() && UIViewFullDialogue::Instance &&
           UIViewFullDialogue::Instance->CheckCurrentDialogue(DialogueManager::ChangeableTutorialGroup,
                                                              DialogueManager::ChangeableTutorialIndex) &&
           mapArea_ == DialogueManager::ChangeableTutorialMapArea &&
           index_ == DialogueManager::ChangeableTutorialObjIndex;
}

void ChangeablePressInteractionObj::OnHeld() {
    if (!CheckTutorial()) return Planting().TryChange(*this, false);
    // A second hold during the wait would click the dialogue on once more and open the choice
    // twice.
    if (!isWaitingForDialogue_) base::Start(GetLife(), ChangeInTutorial());
}

base::Task<> ChangeablePressInteractionObj::ChangeInTutorial() {
    static const std::string key = "ChangeObjectTutorial";
    isWaitingForDialogue_ = true;
    grounds_->cameraManager->AllowPanAndZoom(key, false);
    UIViewChangeObject::Instance->GiveTutorialFlowers();  // in one save with the end of the talk
    UIViewFullDialogue::Instance->SkipTyping();           // else the click would only finish the text
    UIViewFullDialogue::Instance->ClickDialogue();
    // A view that no longer exists counts as closed, else this would wait for good.
    co_await base::Until(
        [] { return !UIViewFullDialogue::Instance || !UIViewFullDialogue::Instance->IsShown(); });
    isWaitingForDialogue_ = false;
    Planting().TryChange(*this, true);
    // Pan and zoom stay locked until the choice is open, so the player cannot drag the bed away
    // while the dialogue closes.
    grounds_->cameraManager->AllowPanAndZoom(key, true);
}

// While the story teaches it, its lines lie over the grounds.
void ChangeablePressInteractionObj::Say(const std::string& text) const {
    if (CheckTutorial()) return ToastHelper::Show(text);
    grounds_->wordBubble->Say(GetObject(), text);
}

// Nothing else says that a bed wants to be held.
void ChangeablePressInteractionObj::OnTapped() {
    // While the plant grows, grownAt_ lies ahead and Since is negative, so the minus gives the
    // time left. 90 seconds are 1.5 minutes and are rounded up to 2, so the last minute is not
    // told as 0.
    const double minutes = std::ceil(-TimeUtil::Since(grownAt_, GameUtils::GetGameTime()).TotalMinutes());
    if (minutes <= 0) return Say(GameUtils::LocFormat("UIChangeObject_Hold"));
    Say(GameUtils::LocFormat("UIChangeObject_Growing",
                             {GameUtils::GetTwoDuration_Min(static_cast<float>(minutes))}));
}

// ---- Shown

void ChangeablePressInteractionObj::Show(const engine::Sprite* sprite) {
    // The ground is the look of an empty bed, and SetCanChangeables(true) brings it back.
    if (ground_) ground_->SetActive(false);
    for (ChangeableChildFacade& child : children_) child.Change(sprite);
}

// Also false for an index whose entry holds no sprite. Callers then turn to the row's
// DefaultImages.
bool ChangeablePressInteractionObj::HasImageIdx(int index) const {
    return index >= 0 && index < static_cast<int>(targetSprites_.size()) &&
           targetSprites_[static_cast<size_t>(index)];
}

// Tests the range and not the entry, which is why callers ask HasImageIdx first.
void ChangeablePressInteractionObj::TryChange(int index) {
    const int count = static_cast<int>(targetSprites_.size());
    if (index >= 0 && index < count) return Show(targetSprites_[static_cast<size_t>(index)]);
    GameUtils::Error(
        base::Format("ChangeablePressInteractionObj TryChange Failed {0} <= {1}", {count, index}));
}

void ChangeablePressInteractionObj::TryChange(const std::string& spriteKey) {
    // Rollback ends running tweens and drops the preview, but switches off pictures authored
    // without a sprite. SetAppear must therefore come after it.
    Rollback();
    SetAppear(true);
    ShowLobbyObject(spriteKey, AtlasSetting::GetLobbyObject(spriteKey));
}

void ChangeablePressInteractionObj::ShowLobbyObject(const std::string& spriteKey,
                                                    const engine::Sprite* sprite) {
    // Returns before the markers are touched, so that a bed without a picture does not lose them.
    if (!sprite)
        return GameUtils::Error("ChangeablePressInteractionObj TryChange Failed " + spriteKey + " is null");
    SetCanChangeables(false);
    Show(sprite);
}

void ChangeablePressInteractionObj::TryChange(const ChangeableObjData& data) {
    // An entry without a key means that nothing is to be seen here, so no timer is started either.
    if (data.DataKey.empty()) return SetAppear(false);
    const auto* row = GameTables::Get<ChangeableObjectRow>(data.DataKey);
    const auto variant = static_cast<size_t>(data.ImageIndex);
    // The variant needs a duration, because Grow reads ItemDurations without a test of its own,
    // and a picture from the bed or the row. With 3 durations, index 3 is refused and the bed goes
    // back to its authored look.
    if (!row || data.ImageIndex < 0 || variant >= row->ItemDurations.size() ||
        (!HasImageIdx(data.ImageIndex) && variant >= row->DefaultImages.size())) {
        GameUtils::Error(base::Format("There is no variant {0} of '{1}' for a bed of {2}",
                                      {data.ImageIndex, data.DataKey, mapArea_}));
        return Rollback();
    }
    SetAppear(true);
    if (HasImageIdx(data.ImageIndex))
        TryChange(data.ImageIndex);
    else
        TryChange(row->DefaultImages[variant]);
    SetCanChangeables(false);
    StartTimer(*row, data);
}

void ChangeablePressInteractionObj::TryChangeAfter(int index, const std::string& spriteKey) {
    Rollback();
    SetCanChangeables(false);
    SetAppear(true);
    const auto variant = static_cast<size_t>(index);
    const engine::Sprite* sprite =
        variant < targetAfterSprites_.size() ? targetAfterSprites_[variant] : nullptr;
    // A variant without a later sprite of its own takes the first one: with 2 sprites, index 3
    // gets sprite 0. The atlas picture under spriteKey is used if that gives none.
    if (!sprite && !targetAfterSprites_.empty()) sprite = targetAfterSprites_.front();
    ShowLobbyObject(spriteKey, sprite ? sprite : AtlasSetting::GetLobbyObject(spriteKey));
}

void ChangeablePressInteractionObj::FinishChanged() {
    for (ChangeableChildFacade& child : children_) child.Flash();
    SetCanChangeables(false);
}

void ChangeablePressInteractionObj::Rollback() {
    for (ChangeableChildFacade& child : children_) child.Rollback();
    // Asked after the children are restored, as it reads the authored sprite. A bed whose first
    // picture was authored empty is free to plant and shows its markers; one authored with a
    // picture does not.
    SetCanChangeables(!children_.empty() && !children_.front().Renderer().GetSprite());
}

void ChangeablePressInteractionObj::SetAppear(bool on) {
    for (ChangeableChildFacade& child : children_) {
        child.SetOnOff(on);
        // A Vanish that was cut short may have left the picture half faded, and Rollback does not
        // touch the alpha.
        if (on) child.Renderer().SetAlpha(1);
    }
}

void ChangeablePressInteractionObj::SetCanChangeables(bool on) {
    for (const auto& marker : canChangeables_) marker->SetActive(on);
    // Switching the markers off leaves the ground alone, since hiding it is up to Show.
    if (on && ground_) ground_->SetActive(true);
}

// ---- Growing

void ChangeablePressInteractionObj::StartTimer(const ChangeableObjectRow& row,
                                               const ChangeableObjData& data) {
    // An earlier growth has to end first, or it would later put its grown picture over the new
    // plant.
    StopTimer();
    // What stays for good has no time to tell, so a tap must not find that of the former plant.
    grownAt_ = {};
    if (row.Stays(data.ImageIndex))
        OpenUntoldQuest(row, data);
    else
        base::Start(growth_, Grow(row, data));
}

// What stays for good brings no wish. But the story of the grounds goes on with each bed's first one: nobody
// would give away his best bench to hear it.
void ChangeablePressInteractionObj::OpenUntoldQuest(const ChangeableObjectRow& row,
                                                    const ChangeableObjData& data) {
    // 0 means that no quest follows.
    const int quest = row.GetAfterCustomQuest(data.ImageIndex);
    if (quest != 0 && Wishes().IsUntold(quest)) base::Start(GetLife(), OpenQuest(quest));
}

// What was once planted under a cover waits there with its wish: the story first tells how the bed gets free.
base::Task<> ChangeablePressInteractionObj::OpenQuest(int quest) {
    while (Cover()) co_await base::NextFrame();
    co_await Wishes().OpenQuest(*this, quest);
}

// It asks the clock again and again: a sleeping device counts no frames.
base::Task<> ChangeablePressInteractionObj::Grow(const ChangeableObjectRow& row, ChangeableObjData data) {
    // The data is a copy, because the saved entry can change during the wait. The row is only
    // referred to and must outlast it.
    const base::TimeSpan whole =
        base::TimeSpan::FromHours(row.ItemDurations[static_cast<size_t>(data.ImageIndex)]);
    grownAt_ = TimeUtil::After(whole, data.SaveTime);
    const auto isGrown = [&] {
        // Works from the time left: with 8 hours in whole and 3 gone since SaveTime, 5 are left.
        // Hours spent away from the game count as well.
        return TimeUtil::IsOver(whole - TimeUtil::Since(data.SaveTime, GameUtils::GetGameTime()), whole);
    };
    // The effect belongs to a plant that ripens before the player's eyes. One whose time was
    // already over at the start goes straight to its grown picture.
    if (!isGrown()) {
        while (!isGrown()) co_await base::DelayUnscaled(1);
        if (const std::string& effect = row.GetAfterFX(data.ImageIndex); !effect.empty())
            grounds_->gamePools->Spawn(effect, true, &GetObject());
    }
    ShowGrown(row, data);
}

void ChangeablePressInteractionObj::ShowGrown(const ChangeableObjectRow& row, const ChangeableObjData& data) {
    // From now on a tap speaks of holding the bed and no longer of time left.
    grownAt_ = {};
    TryChangeAfter(data.ImageIndex, row.GetAfterImage(data.ImageIndex));
    const int quest = row.GetAfterCustomQuest(data.ImageIndex);
    if (quest != 0) base::Start(GetLife(), OpenQuest(quest));
}

// ---- Moving

static void Bounce(ChangeableChildFacade& child) {
    engine::Object& object = child.GetObject();
    const float y = child.LocalPos().y;
    const auto stretch = [&](Vec2 factor, float seconds) {
        return engine::ScaleTo(object, child.LocalScale() * factor, seconds);
    };
    // Ends an earlier bounce, which would pull at the same object. Heights and scales are reckoned
    // from the authored values and not the present ones, so quick changes of variant do not make
    // the picture drift. It rises by 0.2 units, dips 0.08 below its place while squashed, and is
    // back after 0.6 seconds.
    child.StopTweens();
    engine::Tween::Sequence()
        .SetTarget(object)
        .Insert(0, engine::MoveYTo(object, y + 0.2f * MapUnit, 0.2f))
        .Insert(0, stretch({1, 1.15f}, 0.1f))
        .Insert(0.1f, stretch({1, 1}, 0.1f))
        .Insert(0.3f, engine::MoveYTo(object, y - 0.08f * MapUnit, 0.2f))
        .Insert(0.3f, stretch({1.1f, 0.85f}, 0.2f))
        .Insert(0.5f, engine::MoveYTo(object, y, 0.1f))
        .Insert(0.5f, stretch({1, 1}, 0.1f));
}

void ChangeablePressInteractionObj::TryChangeFX() {
    for (ChangeableChildFacade& child : children_) Bounce(child);
}

// Shrinks, then flies up, grows and fades.
static void Vanish(ChangeableChildFacade& child, const MapManager& map) {
    engine::Object& object = child.GetObject();
    child.StopTweens();
    // A stopped tween can leave the scale anywhere, so the shrinking begins from the authored one.
    object.GetTransform().SetScale(child.LocalScale());
    engine::ScaleTo(object, child.LocalScale() * map.disappearScaleValue_Smaller,
                    map.disappearScaleTime_Smaller)
        .OnComplete([&map, &child, &object] {
            engine::SpriteRenderer& picture = child.Renderer();
            engine::MoveYTo(object, child.LocalPos().y + map.disappearOrderY * MapUnit,
                            map.disappearScaleTime_Larger);
            engine::ScaleTo(object, child.LocalScale() * map.disappearScaleValue_Larger,
                            map.disappearScaleTime_Larger);
            // Rise, growth and fade run side by side with times of their own, but the end of the
            // fade ends them all: its Rollback stops whatever still runs and restores the authored
            // picture.
            engine::NumberTo(
                picture, [&picture] { return picture.GetColor().a; },
                [&picture](float alpha) { picture.SetAlpha(alpha); }, 0, map.disappearFadeTime)
                .OnComplete([&child, &picture] {
                    child.Rollback();
                    // The fade ended at 0, and the next picture shown by this renderer would stay
                    // invisible.
                    picture.SetAlpha(1);
                });
        });
}

void ChangeablePressInteractionObj::SetChangeableItemOff() {
    // Otherwise the growth could finish and bring the removed plant back.
    StopTimer();
    for (ChangeableChildFacade& child : children_) Vanish(child, *grounds_->mapManager);
    // The markers come on at once, while the old pictures are still flying off.
    SetCanChangeables(true);
}

void ChangeablePressInteractionObj::Members(base::MembersOf<ChangeablePressInteractionObj>& list) {
    list.Add("DataType", &ChangeablePressInteractionObj::dataType_)
        .Add("MainRenderers", &ChangeablePressInteractionObj::mainRenderers_)
        .Add("TargetSprites", &ChangeablePressInteractionObj::targetSprites_)
        .Add("TargetAfterSprites", &ChangeablePressInteractionObj::targetAfterSprites_)
        .Add("CanChangeables", &ChangeablePressInteractionObj::canChangeables_)
        .Add("Ground", &ChangeablePressInteractionObj::ground_);
}
ENGINE_COMPONENT(ChangeablePressInteractionObj)

}  // namespace QX
