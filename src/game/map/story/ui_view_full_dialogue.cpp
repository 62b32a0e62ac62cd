/*
 * Puts the dialogue manager's present line on the screen and passes the player's input back to it.
 * ResetView fetches the line and SetView splits by its number of rows: one row is spoken text with
 * a speaker, voice and writer, more than one are the answers to the line before. Taps, answers and
 * skips do not change the line here; they call the manager. The handlers judge a click by datas_,
 * the line on the screen, so it has to be set before input counts and is emptied on hiding.
 */
#include "game/map/story/ui_view_full_dialogue.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/map/camera_manager.h"
#include "game/map/game_pools.h"
#include "game/map/map_manager.h"
#include "game/map/out_game.h"
#include "game/map/slots/changeable_press_interaction_obj.h"
#include "game/map/story/dialogue_manager.h"
#include "game/map/story/ui_item_dialogue.h"
#include "game/reports/app_event_manager.h"
#include "game/sound/game_sound_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/interactable_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/neighbours.h"
#include "game/util/loc_format.h"

namespace QX {

DialogueManager& UIViewFullDialogue::Dialogues() const {
    return *grounds_->dialogueManager;
}

void UIViewFullDialogue::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    grounds_ = &scene.Resolve<OutGame>();
    interactable_ = &scene.Resolve<InteractableManager>();
    sounds_ = &scene.Resolve<GameSoundManager>();
    Subscriptions() += touch_->Clicks().Subscribe([this](base::Unit) { OnClickDialogue(); });
    Subscriptions() += skip_->Clicks().Subscribe([this](base::Unit) { OnSkipButtonClicked(); });
}

// Also when a view that covered it closes: the line is still the same.
void UIViewFullDialogue::OnStartShow() {
    UIViewBase::OnStartShow();
    interactable_->SetInteractableUI(true);
    // Unscaled time keeps the measured session right even when the game's time is slowed or
    // stopped.
    startTime_ = GetScene().GetApp().UnscaledTime();
    // Clears the places before the line is shown, so that its speaker comes in as a newcomer and
    // nobody from an earlier scene is left standing.
    SetDefault();
    ResetView();
}

void UIViewFullDialogue::OnStartHide() {
    if (!startTime_) return;  // hidden before it was shown
    UIViewBase::OnStartHide();
    interactable_->SetInteractableUI(false);
    // With no line left, late taps, skips and answers are turned away by their size checks.
    datas_.clear();
    textWriter_.Skip();
    // Taking the start time out makes a second hide return at the top, so one showing is logged
    // once. The cast drops the fraction: 12.9 seconds are logged as 12.
    const double seconds = GetScene().GetApp().UnscaledTime() - *std::exchange(startTime_, std::nullopt);
    AppEventManager::LogEvent_SessionTime("Lobby_Cutscene", static_cast<int>(seconds));
}

void UIViewFullDialogue::SetDefault() {
    for (const auto& talker : {leftTalker_, centerTalker_, rightTalker_}) talker->Clear();
}

void UIViewFullDialogue::ResetView() {
    // The lock of an earlier line is lifted first, and AskForHold may set it again below. SetView
    // has to come between, because the check reads the line that it stores.
    forceTutorial_ = false;
    touch_->GetObject().SetActive(true);
    SetView(Dialogues().GetDatas());
    if (CheckCurrentDialogue(DialogueManager::ChangeableTutorialGroup,
                             DialogueManager::ChangeableTutorialIndex))
        AskForHold();
}

// Only the bed itself leads on, so it must be there.
void UIViewFullDialogue::AskForHold() {
    const ChangeablePressInteractionObj* slot = grounds_->mapManager->GetChangeable(
        std::string(DialogueManager::ChangeableTutorialMapArea), DialogueManager::ChangeableTutorialObjIndex);
    // Without the right slot nothing is locked, so the player can still tap on instead of being
    // stuck.
    if (!slot || slot->Index() != DialogueManager::ChangeableTutorialObjIndex) return;
    // The flag is needed besides switching off the touch area, because the skip button is an
    // object of its own and tests it too.
    forceTutorial_ = true;
    touch_->GetObject().SetActive(false);
    TutorialHandClick::Spawn(slot->GetObject());
    grounds_->cameraManager->MoveTo(slot->GetObject());
}

void UIViewFullDialogue::SetView(const DialogueLine& line) {
    // An empty line is reported and the former one stays on the screen.
    if (line.empty()) return GameUtils::Error("DialogueManager 대화 데이터가 없음!");
    datas_ = line;
    const DialogueRow& row = *line.front();
    const bool isChoice = line.size() > 1;
    if (isChoice && row.Group == 100) AppEventManager::ReportProgress(FirstProgress::First_Choice_Started);
    if (isChoice && row.Group == 200) AppEventManager::ReportProgress(FirstProgress::Second_Choice_Started);
    Lift(isChoice);
    next_->SetActive(!isChoice);
    selectableView_->SetActive(isChoice);
    // Skipping is not offered at a question, even if its first row allows it, because an answer
    // has to be chosen.
    skip_->GetObject().SetActive(row.CanSkip && !isChoice);
    if (isChoice) {
        ShowQuestion();
        return StartSpawnSelectable();
    }
    SetDialogue(row);
    TryPlayVoice(row);
    // No callback is given: when the writing ends, the line waits for a tap.
    textWriter_.StartWriter(*dialogue_, GameUtils::LocFormat(row.DescriptionKey), Dialogues().TextSpeed);
}

UIImage_Dialogue* UIViewFullDialogue::TalkerAt(int position) const {
    switch (static_cast<DialogueCharPosType>(position)) {
        case DialogueCharPosType::Left:
            return leftTalker_.Get();
        case DialogueCharPosType::Center:
            return centerTalker_.Get();
        case DialogueCharPosType::Right:
            return rightTalker_.Get();
    }
    return nullptr;
}

void UIViewFullDialogue::SetDialogue(const DialogueRow& row) {
    // There are three cases. No actor means a line that nobody speaks, and all places are left. An
    // actor with an unknown position changes nothing. Otherwise the actor takes the place at that
    // position.
    UIImage_Dialogue* const speaker = row.Actor.empty() ? nullptr : TalkerAt(row.CharacterPos);
    if (!speaker && !row.Actor.empty()) return;
    for (const auto& talker : {leftTalker_, centerTalker_, rightTalker_}) {
        if (talker.Get() == speaker) continue;
        // If Anna stood left and now speaks from the right, she leaves the left place, while Ben
        // in the centre is dimmed. Places with nobody in them are passed over.
        if (row.Actor.empty() || talker->Actor() == row.Actor)
            talker->Leave();  // who moves is not seen twice
        else if (!talker->Actor().empty())
            talker->SetColor(false);
    }
    if (!speaker) return;
    // Before the others, or they would hide his name.
    speaker->GetObject().SetSiblingIndex(
        std::max({leftTalker_->GetObject().SiblingIndex(), centerTalker_->GetObject().SiblingIndex(),
                  rightTalker_->GetObject().SiblingIndex()}));
    // SetView has to come before SetColor: it makes a newcomer's portrait transparent, by which
    // SetScale knows to set the size without a tween. An expression text that matches no value
    // falls back to IDLE.
    speaker->SetView(
        row.Actor,
        base::EnumFromText<DialogueExpressionType>(row.Expression).value_or(DialogueExpressionType::IDLE));
    speaker->SetColor(true);
}

void UIViewFullDialogue::TryPlayVoice(const DialogueRow& row) {
    // The voice key is itself looked up as a localised text, so each language can name its own
    // clip. A key without an entry stays silent.
    if (!row.VoiceKey.empty() && GameUtils::CheckLocKey(row.VoiceKey))
        sounds_->PlayVoice(GameUtils::LocFormat(row.VoiceKey));
}

// Also for a player who comes back to it.
void UIViewFullDialogue::ShowQuestion() {
    const DialogueLine question = Dialogues().GetLineBefore();
    // The line before must be a single spoken row; otherwise the text and talkers on the screen
    // stay as they are.
    if (question.size() != 1) return;
    // Ends a writing still in progress, whose timer would otherwise go on limiting the visible
    // letters of the question. The question then appears in full at once.
    textWriter_.Skip();
    SetDialogue(*question.front());
    GameUtils::LocFormat(*dialogue_, question.front()->DescriptionKey);
}

// Makes room for the answers.
void UIViewFullDialogue::Lift(bool isQuestion) {
    constexpr float height = 350, seconds = 0.25f;
    // Stops a move still under way, so that a quick change between question and plain line does
    // not leave two tweens pulling the stage.
    engine::KillTweens(*stage_);
    engine::MoveYTo(*stage_, isQuestion ? height : 0, seconds).SetEase(engine::Ease::OutCubic);
}

void UIViewFullDialogue::DespawnAllItems() {
    // The list is emptied before the items go back, so it holds none that the pool already has.
    // This runs when the next answers are spawned; until then old buttons are merely hidden with
    // their parent view.
    for (const auto& item : std::exchange(dialogueItems_, {}))
        if (item) grounds_->gamePools->Despawn(&item->GetObject());
}

void UIViewFullDialogue::StartSpawnSelectable() {
    DespawnAllItems();
    for (int i = 0; i < static_cast<int>(datas_.size()); ++i) {
        auto* const item =
            grounds_->gamePools->Spawn<UIItem_Dialogue>("UIItem_Dialogue", true, selectableParent_.Get());
        if (!item) continue;
        // Pooled items come with whatever sibling order they had, so each is moved in turn to keep
        // the answers in the order of the rows.
        item->GetObject().MoveToFront();
        // Captures the row's index, not the place in dialogueItems_, so the answer stays right
        // even if a spawn before it failed.
        item->SetView(*datas_[static_cast<size_t>(i)], [this, i] { OnClickSelectable(i); });
        dialogueItems_.emplace_back(item);
    }
}

void UIViewFullDialogue::OnClickSelectable(int index) {
    // After hiding, datas_ is empty and every index is refused.
    if (index < static_cast<int>(datas_.size())) Dialogues().Answer(index);
}

void UIViewFullDialogue::OnClickDialogue() {
    if (!IsShown() || datas_.size() != 1 || forceTutorial_) return;
    PlaySfx(SFX::qx_common_click);
    ClickDialogue();
}

// The tap without its sound and without the checks for a shown view and a forced hold; a caller
// who needs those must go through OnClickDialogue.
void UIViewFullDialogue::ClickDialogue() {
    if (datas_.size() != 1) return;
    // While letters are still coming, a tap just completes them, and the next one finds CanSkip
    // false and goes on.
    if (textWriter_.CanSkip()) return textWriter_.Skip();
    Dialogues().NextLine();
}

void UIViewFullDialogue::OnSkipButtonClicked() {
    if (!IsShown() || datas_.size() != 1 || !datas_.front()->CanSkip || forceTutorial_) return;
    PlaySfx(SFX::qx_common_click);
    Dialogues().SkipLines();
}

bool UIViewFullDialogue::CheckCurrentDialogue(int group, int index) const {
    // A set of answers does not match, even when one of its rows has this group and index.
    return datas_.size() == 1 && datas_.front()->Group == group && datas_.front()->Index == index;
}

void UIViewFullDialogue::Members(base::MembersOf<UIViewFullDialogue>& list) {
    list.Add("LeftTalker", &UIViewFullDialogue::leftTalker_)
        .Add("CenterTalker", &UIViewFullDialogue::centerTalker_)
        .Add("RightTalker", &UIViewFullDialogue::rightTalker_)
        .Add("Dialogue", &UIViewFullDialogue::dialogue_)
        .Add("Stage", &UIViewFullDialogue::stage_)
        .Add("Next", &UIViewFullDialogue::next_)
        .Add("SelectableView", &UIViewFullDialogue::selectableView_)
        .Add("SelectableParent", &UIViewFullDialogue::selectableParent_)
        .Add("Touch", &UIViewFullDialogue::touch_)
        .Add("Skip", &UIViewFullDialogue::skip_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewFullDialogue)

}  // namespace QX
