#pragma once

#include <vector>

#include "base/reactive.h"
#include "base/task.h"
#include "engine/core/component.h"
#include "game/data/save/dialogue_data_local.h"
#include "game/map/story/dialogue_lines.h"
#include "game/ui/neighbours.h"

namespace QX {

class OutGame;
struct UserData;

// Tells the stories of the grounds: whether a group of lines may play now, one line after the other, and what
// opens when it is over. Meanwhile the grounds stand still. What is due and how far it is told stands in the
// save: a story that begins while the player is elsewhere waits for his return, one that begins during
// another follows it, and one that was cut off goes on from its line.
class DialogueManager final : public engine::Component, public IDialogues {
  public:
    // The line that asks for a hold on a bed.
    static constexpr int ChangeableTutorialGroup = 3760002, ChangeableTutorialIndex = 1;
    static constexpr int ChangeableTutorialObjIndex = 3;
    static constexpr std::string_view ChangeableTutorialMapArea = "FlowerGardenCustom";
    // Its view is of a category of its own: every line hides the general ones.
    static constexpr std::string_view ViewCategory = "Story";

    float TextSpeed = 20;  // letters a second

    bool IsRunning() const { return isProgress_.Value(); }  // or waits for the grounds
    bool IsDeferred() const { return isDeferred_; }
    const base::ReactiveProperty<bool>& IsProgress() const override { return isProgress_; }
    bool IsDue(int group) const;  // or being told

    // Ends as soon as the first line is handed to the view, or nothing is to be told now. Forced: without
    // asking whether it was told before.
    base::Task<> StartDiaglogue(int group, bool force);
    void NextLine();
    void SkipLines();  // to the next question, or to the end
    void Answer(int index);

    const DialogueLine& GetDatas() const { return currentDialogueDatas_; }
    DialogueLine GetLineBefore() const;

    static void Members(base::MembersOf<DialogueManager>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    SceneProgress* Current() const;  // null: nothing is due
    void Begin();
    void TellLine();
    void StageLine();
    base::Task<> ShowLine();
    void EndScene(int lastGroup, const std::vector<int>& openQuests);
    void FinishDialogue(int group);
    base::Task<> GoOn();

    base::Container* scene_ = nullptr;
    OutGame* grounds_ = nullptr;
    UserData* userData_ = nullptr;
    DialogueLine currentDialogueDatas_;
    base::ReactiveProperty<bool> isProgress_;
    bool isDeferred_ = false;  // it waits for the grounds
};

}  // namespace QX
