/*
 * Adds the area and index of a slot to an item or level progress, so that a quest view can tell
 * where the wish belongs.
 */
#pragma once

#include "game/ui/quest_progress.h"

namespace QX {

// A wish that came with something grown, as the quest views show it.
template <class Progress>
class CustomQuestProgress final : public Progress, public ICustomQuestProgress {
  public:
    // The remaining arguments go to the chosen base in the given order, with "Custom" as the last
    // one.
    template <class... Arguments>
    CustomQuestProgress(std::string areaKey, int objIndex, Arguments... arguments)
        : Progress(std::move(arguments)..., "Custom"), areaKey_(std::move(areaKey)), objIndex_(objIndex) {}

    int SortOrder() const override { return 5; }
    std::string AreaKey() const override { return areaKey_; }
    int ObjIndex() const override { return objIndex_; }

  private:
    std::string areaKey_;
    int objIndex_;
};
using CustomQuestProgressItem = CustomQuestProgress<QuestProgressItem>;
using CustomQuestProgressLevel = CustomQuestProgress<QuestProgressLevel>;

}  // namespace QX
