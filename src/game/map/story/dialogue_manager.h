#pragma once

#include <deque>
#include <vector>

#include "base/reactive.h"
#include "base/task.h"
#include "engine/core/component.h"
#include "game/map/story/dialogue_lines.h"
#include "game/ui/neighbours.h"

namespace QX {

// Tells the stories of the grounds: whether a group of lines may play now, one line after the other, and what
// opens when it is over. Meanwhile the grounds stand still. A story that begins while the player is elsewhere
// waits for his return, and one that begins during another follows it.
class DialogueManager final : public engine::Component, public IDialogues {
  public:
    // The line that asks for a hold on a bed.
    static constexpr int ChangeableTutorialGroup = 3760002, ChangeableTutorialIndex = 1;
    static constexpr int ChangeableTutorialObjIndex = 3;
    static constexpr std::string_view ChangeableTutorialMapArea = "FlowerGardenCustom";
    // Its view is of a category of its own: every line hides the general ones.
    static constexpr std::string_view ViewCategory = "Story";

    float TextSpeed = 20;  // letters a second

    static bool IsRunning();  // or waits for the grounds
    bool IsDeferred() const { return deferredGroup_ != 0; }
    const base::ReactiveProperty<bool>& IsProgress() const override { return isProgress_; }

    // Ends as soon as the first line is handed to the view, or nothing is to be told now. Forced: without
    // asking whether it was told before, and in the place of the one that runs.
    base::Task<> StartDiaglogue(int group, bool force);
    void StartNextDialogue(int group, int index);  // the end of the group, when it has no such line
    void FinishDialogue(int group);

    const DialogueLine& GetDatas() const { return currentDialogueDatas_; }
    void SetDialogueData(const DialogueRow& row) { currentDialogueDatas_ = {&row}; }

    static const base::MemberTable& Members();
    void Construct(base::Container&) override;
    void OnStart() override;
    void OnDestroyed() override;

  private:
    bool IsToldBefore(const DialogueRow& first);
    void Begin(int group);
    void StageLine();
    base::Task<> ShowLine();
    void EndGroup(int group);
    void OpenQuests();
    base::Task<> MendInterruptedStories();

    DialogueLine currentDialogueDatas_;
    base::ReactiveProperty<bool> isProgress_;
    std::deque<int> waitingDialogue_;
    std::vector<int> openQuests_;  // of the lines that were told
    int deferredGroup_ = 0;        // that waits for the grounds
};

}  // namespace QX
