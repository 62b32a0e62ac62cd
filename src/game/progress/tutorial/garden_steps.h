#pragma once

#include "game/progress/tutorial/tutorial_step.h"
#include "game/ui/dialog/ui_view_notice.h"
#include "game/ui/neighbours.h"

// Lessons that are not in the list of a new player: about the flower garden, and after a talk on the grounds.
// Whoever wants one makes it and calls Initialize.
namespace QX {

// After a talk: the way to the main board, or to the wish when all that it needs is there.
class TutorialStepDialogueAfterOpenBoard final {
  public:
    TutorialStepDialogueAfterOpenBoard(const TutorialServices& services, int dialogueGroup,
                                       std::optional<FirstProgress> progress = {})
        : services_(services), dialogueGroup_(dialogueGroup), progress_(progress) {}
    void Initialize();

  private:
    base::Task<> Run();

    const TutorialServices services_;
    int dialogueGroup_;
    std::optional<FirstProgress> progress_;
    base::Subscription finish_;
    base::Life life_;
};

// Points at something once a condition holds; with groups, not before one of these talks has ended.
class TutorialStepShowClickDialogueAfter final {
  public:
    TutorialStepShowClickDialogueAfter(const base::ReactiveProperty<bool>& property, engine::Object& target,
                                       std::string msg = {}, std::vector<int> groups = {})
        : property_(property.AsObservable()),
          target_(target),
          msg_(std::move(msg)),
          groups_(std::move(groups)) {}
    void Initialize();

  private:
    void Register();
    void Run() const;

    base::Observable<bool> property_;
    engine::Ref<engine::Object> target_;
    std::string msg_;
    std::vector<int> groups_;
    base::Subscription finish_, condition_;
};

// The garden's board is seen for the first time.
class TutorialStepFlowerGardenFirstInGame final : public TutorialStepBase {
  public:
    explicit TutorialStepFlowerGardenFirstInGame(const TutorialServices& services);

  protected:
    void Register() override;
    void Finish() override;
};

// A workshop has all that it asked for.
class TutorialStepFlowerGardenFactoryFirstQuestReady final : public TutorialStepBase {
  public:
    explicit TutorialStepFlowerGardenFactoryFirstQuestReady(const TutorialServices& services);

  protected:
    void Register() override;
};

// And works.
class TutorialStepFlowerGardenFactoryFirstWork final : public TutorialStepBase {
  public:
    explicit TutorialStepFlowerGardenFactoryFirstWork(const TutorialServices& services);

  protected:
    void Register() override;
    void Finish() override;
};

// The first flower that cannot grow any further.
class TutorialStepFlowerGardenSpawnMaxFlower final : public TutorialStepBase {
  public:
    explicit TutorialStepFlowerGardenSpawnMaxFlower(const TutorialServices& services);

  protected:
    void Register() override;
    void Finish() override;
};

// The first flower in the garden's basket.
class TutorialStepFlowerGardenFactoryFirstInventory final : public TutorialStepBase {
  public:
    // `changes` tells of the basket.
    TutorialStepFlowerGardenFactoryFirstInventory(const TutorialServices& services,
                                                  base::Observable<base::Unit> changes);

  protected:
    void Register() override;
    void Finish() override;

  private:
    base::Observable<base::Unit> changes_;
};

// Tells of the hidden garden when the quest that leads there opens, as soon as nobody talks.
class UIViewTutorial_FlowerGarden final : public UIViewNotice {
  public:
    static void Members(base::MembersOf<UIViewTutorial_FlowerGarden>& list);
    void Construct(base::Container& scene) override;

  private:
    base::Task<> ShowWhenQuiet();

    const QuestLocal* quests_ = nullptr;
    const IDialogues* story_ = nullptr;
    base::Subscription opening_;
};

// Tells at home that there is a way in, and leads there. Once in each session, until the player has been
// there.
class UIViewTutorial_UnlockFlowerGarden final : public UIViewNotice {
  public:
    static void Members(base::MembersOf<UIViewTutorial_UnlockFlowerGarden>& list);
    void Construct(base::Container& scene) override;

  private:
    base::Task<> ShowWhenQuiet();

    base::Container* scene_ = nullptr;
    base::Subscription opening_;
};

}  // namespace QX
