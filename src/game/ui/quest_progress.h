#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"
#include "game/ui/neighbours.h"

// What the quest list and the quest views show: snapshots, made anew by the owner of the quest whenever a
// view opens.
namespace QX {

class QuestProgress : public IQuestProgress {
  public:
    int Id() const final { return id_; }
    std::string Type() const final { return type_; }

  protected:
    // The type tags where an entry comes from; the main board's have none.
    explicit QuestProgress(int id, std::string type) : id_(id), type_(std::move(type)) {}

  private:
    int id_;
    std::string type_;
};

// Hand in items, or pay.
class QuestProgressItem : public QuestProgress {
  public:
    struct Item {
        QX::Currencies Currencies = QX::Currencies::None;
        ItemType Type{};  // 0: a currency is asked for
        int Cur = 0;      // never more than the goal
        int Goal = 0;

        bool IsComplete() const { return Cur >= Goal; }
    };

    QuestProgressItem(int id, std::vector<Item> items, std::string type = {})
        : QuestProgress(id, std::move(type)), Items(std::move(items)) {}

    // Reads what a table row asks for. `Has` tells how many the player has of a DataQuestItem.
    template <class Needs, class Has>
    static std::vector<Item> Count(const Needs& needs, Has has) {
        std::vector<Item> items;
        for (const auto& [need, goal] : needs)
            items.push_back({need.currency, need.item, std::min<int>(has(need), goal), goal});
        return items;
    }

    int SortOrder() const override { return IsComplete() ? 10 : 0; }
    bool IsComplete() const final;

    const std::vector<Item> Items;
};

// Reach a level.
class QuestProgressLevel : public QuestProgress {
  public:
    QuestProgressLevel(int id, int levelCur, int levelGoal, std::string type = {},
                       std::string targetEvent = {})
        : QuestProgress(id, std::move(type)),
          LevelCur(levelCur),
          LevelGoal(levelGoal),
          TargetEvent(std::move(targetEvent)) {}

    int SortOrder() const override { return Type() == "Main" ? 11 : 1; }
    bool IsComplete() const final { return LevelCur >= LevelGoal; }

    const int LevelCur, LevelGoal;
    const std::string TargetEvent;  // the timed event that it opens; mostly empty
};

// What the entries of the grounds add: the place that the quest belongs to.
struct ICustomQuestProgress {
    virtual ~ICustomQuestProgress() = default;
    virtual std::string AreaKey() const = 0;
    virtual int ObjIndex() const = 0;
};

// What the entries of a timed event add: how it is called, and its mark on the grounds.
struct ILocalEventProgress {
    virtual ~ILocalEventProgress() = default;
    virtual std::string NameKey() const = 0;
    virtual std::string DescKey() const = 0;
    virtual std::string AreaKey() const = 0;
    virtual int ObjIndex() const = 0;
    virtual bool IsBegun() const = 0;   // the player has earned something in it
    virtual bool IsReward() const = 0;  // it is over, and its reward waits
};

}  // namespace QX
