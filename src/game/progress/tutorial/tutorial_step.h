#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "base/container.h"
#include "base/observable.h"
#include "engine/core/object.h"
#include "game/data/enums/tutorial_step.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"

namespace QX {

class ItemContainer;
class LobbyPlaces;
class QuestManager;
class ScreenManager;
class TutorialManager;
class UIViewManager;

// What every lesson works with.
struct TutorialServices {
    explicit TutorialServices(base::Container& scene);

    base::Container& Scene;
    UserData& Data;
    TutorialManager& Manager;
    ScreenManager& Screen;
    const LobbyPlaces& Places;
    UIViewManager& Views;
    QuestManager& Quests;
};

// Of one lesson. All of it is optional.
struct TutorialOptions {
    std::vector<std::string> Terms;              // what it says
    std::optional<QX::TutorialStep> PreSolving;  // it begins when that one is done
    std::optional<QX::TutorialStep> TakeUntil;   // and is over, whatever it did, when this one is
    std::optional<FirstProgress> Progress;       // what analytics hears at its end
    std::optional<FirstProgress> Start;          // and when it first speaks
};

// One lesson. It blocks nothing: it points and speaks when its moment has come, as often as the player looks
// elsewhere, and notices by itself when he has done what it is about. That it is done is all that is saved.
class TutorialStepBase {
  public:
    TutorialStepBase(const TutorialServices& services, QX::TutorialStep step, TutorialOptions options);
    virtual ~TutorialStepBase() = default;
    TutorialStepBase(const TutorialStepBase&) = delete;
    TutorialStepBase& operator=(const TutorialStepBase&) = delete;

    void Initialize();
    bool IsDone() const { return property_.Value(); }

  protected:
    virtual void Register() = 0;  // begins to watch for its moment
    virtual void Finish();

    // Calls the action at every value, until the lesson is done.
    template <class T, class Action>
    void Watch(const base::Observable<T>& source, Action action) {
        life_ += source.Subscribe([this, action](const T& value) {
            if (!IsDone()) action(value);
        });
    }
    // Each time an item moves or is chosen, a view opens or closes, or a board is entered.
    base::Observable<base::Unit> Stirs() const;
    // When none of that has happened for so long.
    void WatchQuiet(double seconds, std::function<void()> action);

    bool IsInGame() const;
    bool IsInLobby() const;
    bool HasNoView() const;
    // At the workbench, with nothing in front of it and no other lesson.
    bool IsFreeToTeach() const;
    void Say(int height = 0) const;  // its terms, if it has any

    const TutorialServices services_;
    const TutorialOptions options_;

  private:
    void FallSilent() const;

    base::ReactiveProperty<bool>& property_;
    base::SubscriptionBag life_, always_;
};

// What a hand can point at for an item of the live board; null when it has no view.
engine::Object* ViewOf(const ItemContainer& item);

}  // namespace QX
