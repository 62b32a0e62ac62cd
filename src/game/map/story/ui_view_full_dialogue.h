#pragma once

#include <optional>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/map/story/dialogue_lines.h"
#include "game/map/story/text_writer.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class DialogueManager;
class GameSoundManager;
class InteractableManager;
class OutGame;
class UIItem_Dialogue;

// One of the three places where somebody can stand and speak.
class UIImage_Dialogue final : public engine::Component {
  public:
    void SetView(const std::string& actor, DialogueExpressionType expression);
    const std::string& Actor() const { return actor_; }  // empty: nobody
    void Leave();
    void Clear();                // at once
    void SetColor(bool isMain);  // the one who speaks is lit, in full size, and has a name plate
    void SetScale(float value);

    static void Members(base::MembersOf<UIImage_Dialogue>& list);

  private:
    void Change(const engine::Sprite* sprite, bool wasHere);

    engine::Ref<engine::Image> portrait_, former_;
    std::string actor_;
    engine::Ref<engine::Object> talk_;
    engine::Ref<engine::Text> name_;
    bool reverseX_ = false;
};

// Shows a story line by line: who speaks, what he says, and below a question what the player can answer. A
// tap finishes the writing, the next one goes on.
class UIViewFullDialogue final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewFullDialogue> Instance;

    void ResetView();  // shows the present line of the dialogue manager
    void OnClickDialogue();
    void ClickDialogue();
    void SkipTyping() { textWriter_.Skip(); }
    void OnClickSelectable(int index);
    void OnSkipButtonClicked();
    bool CheckCurrentDialogue(int group, int index) const;

    static void Members(base::MembersOf<UIViewFullDialogue>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;
    void OnStartHide() override;

  private:
    void SetDefault();
    void SetView(const DialogueLine& line);
    void SetDialogue(const DialogueRow& row);
    void TryPlayVoice(const DialogueRow& row);
    void ShowQuestion();
    void Lift(bool isQuestion);
    void StartSpawnSelectable();
    void DespawnAllItems();
    void AskForHold();
    UIImage_Dialogue* TalkerAt(int position) const;

    DialogueManager& Dialogues() const;

    OutGame* grounds_ = nullptr;
    InteractableManager* interactable_ = nullptr;
    GameSoundManager* sounds_ = nullptr;
    engine::Ref<UIImage_Dialogue> leftTalker_, centerTalker_, rightTalker_;
    engine::Ref<engine::Text> dialogue_;
    engine::Ref<engine::Object> stage_, next_, selectableView_, selectableParent_;
    engine::Ref<engine::Button> touch_, skip_;

    DialogueLine datas_;  // on the screen
    std::vector<engine::Ref<UIItem_Dialogue>> dialogueItems_;
    TextWriter textWriter_;
    std::optional<double> startTime_;
    bool forceTutorial_ = false;  // only a hold on a bed leads on
};

}  // namespace QX
