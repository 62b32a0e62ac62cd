/*
 * Presents one row of the timed event's table as an entry in the quest list. The base passes on
 * what the row holds. The two final classes differ in their state flags and in which description
 * key they return.
 */
#pragma once

#include "game/data/tables/progress_rows.h"
#include "game/ui/quest_progress.h"

namespace QX {

// The timed event in the quest list: it can be played, or its reward waits.
class QuestLocalEvent : public IQuestProgress, public ILocalEventProgress {
  public:
    static constexpr char OpenedEvent[] = "OpenedEvent";

    int Id() const final { return 0; }
    int SortOrder() const final { return 99; }
    std::string Type() const final { return OpenedEvent; }
    std::string NameKey() const final { return row_.NameKey; }
    std::string AreaKey() const final { return row_.MarkAreaKey; }
    int ObjIndex() const final { return row_.MarkObjIndex; }
    const std::string& EventKey() const { return row_.Key; }

  protected:
    explicit QuestLocalEvent(const LocalEventRow& row) : row_(row) {}
    // A reference, not a copy: the row has to outlive the entry.
    const LocalEventRow& row_;
};

class QuestOpenedLocalEvent final : public QuestLocalEvent {
  public:
    QuestOpenedLocalEvent(const LocalEventRow& row, bool isBegun) : QuestLocalEvent(row), isBegun_(isBegun) {}
    bool IsComplete() const override { return false; }
    bool IsBegun() const override { return isBegun_; }
    bool IsReward() const override { return false; }
    std::string DescKey() const override { return row_.DescriptionKey; }

  private:
    // Fixed when the entry is built, so a later start shows only in a new entry.
    bool isBegun_;
};

// Type() and Id() are the same here as for the playable entry, so IsReward() or IsComplete() tells
// the two apart.
class QuestRewardLocalEvent final : public QuestLocalEvent {
  public:
    explicit QuestRewardLocalEvent(const LocalEventRow& row) : QuestLocalEvent(row) {}
    bool IsComplete() const override { return true; }
    bool IsBegun() const override { return true; }
    bool IsReward() const override { return true; }
    std::string DescKey() const override { return row_.RewardDescriptionKey; }
};

}  // namespace QX
