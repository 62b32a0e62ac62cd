#pragma once

#include <span>

#include "game/progress/tutorial/tutorial_step.h"

// The lessons of the main board: merging, the toolbox, and handing in what a customer wished for.
namespace QX {

// Two items of a type are to be merged; any two will do.
class TutorialStepMerge final : public TutorialStepBase {
  public:
    TutorialStepMerge(const TutorialServices& services, QX::TutorialStep step, ItemType mergeItem,
                      TutorialOptions options)
        : TutorialStepBase(services, step, std::move(options)), mergeItem_(mergeItem) {}

  protected:
    void Register() override;
    void Finish() override;

  private:
    void Run();

    ItemType mergeItem_;
};

// The toolbox is to be tapped until so many of its first items have come.
class TutorialStepProduct final : public TutorialStepBase {
  public:
    static std::span<const ItemType> GardenToolbox();  // those that give something, in this order

    TutorialStepProduct(const TutorialServices& services, QX::TutorialStep step, int from, int end,
                        TutorialOptions options)
        : TutorialStepBase(services, step, std::move(options)), from_(from), end_(end) {}

  protected:
    void Register() override;
    void Finish() override;

  private:
    ItemContainer* PossibleItem() const;
    void Run();

    int from_, end_;
};

// A customer's wish can be granted.
class TutorialStepQuestComplete final : public TutorialStepBase {
  public:
    TutorialStepQuestComplete(const TutorialServices& services, QX::TutorialStep step, int questId,
                              TutorialOptions options)
        : TutorialStepBase(services, step, std::move(options)), questId_(questId) {}

  protected:
    void Register() override;

  private:
    void Run();

    int questId_;
};

// Says nothing: other lessons wait for the quest through it.
class TutorialStepQuestClear final : public TutorialStepBase {
  public:
    TutorialStepQuestClear(const TutorialServices& services, QX::TutorialStep step, int questId)
        : TutorialStepBase(services, step, {}), questId_(questId) {}

  protected:
    void Register() override;

  private:
    int questId_;
};

}  // namespace QX
