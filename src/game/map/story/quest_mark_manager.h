#pragma once

#include <functional>
#include <map>
#include <string>

#include "base/task.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/story_rows.h"
#include "game/map/story/quest_mark.h"

namespace QX {

class ChangeablePressInteractionObj;
class InteractableManager;

// The marks over the grounds, by their keys. One that is on its way out still counts, and comes back when its
// key is asked for again.
class QuestMarkManager final : public engine::Component {
  public:
    static std::string KeyOf(const ChangeablePressInteractionObj& slot, int questId);

    // The notice says, now and later, whether the wish can be granted.
    void SpawnCustomQuestMark(ChangeablePressInteractionObj& slot, const CustomQuestRow& row,
                              const base::Observable<bool>& notice, std::function<bool()> interactableFunc,
                              std::function<void()> onClicked, bool isOpened);
    void DespawnCustomQuestMark(const ChangeablePressInteractionObj& slot, const CustomQuestRow& row);
    QuestMark* GetQuestMark(const std::string& key) const;  // null: there is none
    void DespawnQuestMark(const std::string& key);
    void RemoveQuestMark(const std::string& key) { questMarkList_.erase(key); }

    // The timed event has one mark; no event, none.
    void CheckEventEnterMark(const std::string& eventKey);
    void DespawnEventEnterMark(const std::string& key);
    void RemoveEventEnterMark(const std::string& key) { eventEnterMarkList_.erase(key); }

    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    base::Task<> SpawnEventEnterMark(std::string eventKey, bool isOpened);

    OutGame* grounds_ = nullptr;
    UserData* userData_ = nullptr;
    InteractableManager* interactable_ = nullptr;
    std::map<std::string, engine::Ref<QuestMark>> questMarkList_;
    std::map<std::string, engine::Ref<EventEnterMark>> eventEnterMarkList_;
};

}  // namespace QX
