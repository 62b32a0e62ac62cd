#include "game/progress/quest/quest_opening.h"

#include <algorithm>
#include <array>

namespace QX {

namespace {

constexpr int MostOpen = 6;
constexpr int MostOfGroup = 3;
// Features are open while these are completed.
constexpr std::array OpeningFeatures{1030, 1040, 1050, 1130, 1160, 36010, 36590};

using Rows = std::vector<const NormalQuestRow*>;

bool Has(std::span<const int> numbers, int number) {
    return std::ranges::find(numbers, number) != numbers.end();
}
bool IsFor(const NormalQuestRow& row, int level) {
    return Has(row.MinMaxLevel, level);
}

// The first two groups along the rows, and how many rows each has. Rows of one group stand together.
struct Groups {
    int First = 0, Second = 0, OfFirst = 0, OfSecond = 0;

    Groups() = default;
    explicit Groups(const Rows& rows) {
        int previous = 0;
        for (const NormalQuestRow* row : rows) {
            if (row->Group != previous) (previous == 0 ? First : Second) = row->Group;
            previous = row->Group;
            if (previous == First) ++OfFirst;
            if (previous == Second) ++OfSecond;
        }
    }
};

// The rows of the table as the player's level and his lists divide them.
struct Sorted {
    Rows Earlier;  // open, of another level
    Rows Open, Completed, New;
    std::vector<int> Ids;  // to be open, in the table's order

    Sorted(std::span<const NormalQuestRow> rows, const QuestState& state) {
        for (const NormalQuestRow& row : rows) {
            const bool isOpen = Has(state.Opened, row.Id);
            if (isOpen) Ids.push_back(row.Id);
            if (!IsFor(row, state.Level)) {
                if (isOpen) Earlier.push_back(&row);
            } else if (isOpen) {
                Open.push_back(&row);
            } else {
                (Has(state.Completed, row.Id) ? Completed : New).push_back(&row);
            }
        }
    }
    bool IsFull() const { return Ids.size() >= MostOpen; }
};

class Chooser {
  public:
    Chooser(std::span<const NormalQuestRow> rows, const QuestState& state)
        : state_(state), sorted_(rows, state), groups_(sorted_.Open), earlier_(sorted_.Earlier) {
        const auto isFirstLevel = [](const NormalQuestRow* row) { return IsFor(*row, 1); };
        hasFirstLevel_ = std::ranges::any_of(sorted_.Open, isFirstLevel) ||
                         std::ranges::any_of(sorted_.Earlier, isFirstLevel);
    }

    QuestOpening Choose() {
        const bool mayReopen = earlier_.First == 0 && groups_.Second == 0 && groups_.OfSecond == 0 &&
                               state_.Level >= 2 && !hasFirstLevel_ && sorted_.New.empty();
        if (earlier_.Second == 0) AddNew();
        if (mayReopen) Reopen();
        return {std::move(sorted_.Ids), std::move(reopened_)};
    }

  private:
    void AddNew() {
        for (const NormalQuestRow* row : sorted_.New) {
            if (sorted_.IsFull()) return;
            if (groups_.First == 0 || row->Group == groups_.First) {
                if (Joins(*row, groups_.First, groups_.OfFirst) && (!hasFirstLevel_ || IsFor(*row, 1)))
                    sorted_.Ids.push_back(row->Id);
            } else if (MayOpenSecondGroup() && Joins(*row, groups_.Second, groups_.OfSecond)) {
                sorted_.Ids.push_back(row->Id);
            }
        }
    }
    // Whether the row is one of the group, which it may be the first of, and there is a place in it.
    static bool Joins(const NormalQuestRow& row, int& group, int& count) {
        if (group != 0 && (row.Group != group || count >= MostOfGroup)) return false;
        group = row.Group;
        ++count;
        return true;
    }
    bool MayOpenSecondGroup() const { return earlier_.First == 0 && state_.Level >= 2 && !hasFirstLevel_; }

    void Reopen() {
        int group = 0;
        for (const NormalQuestRow* row : sorted_.Completed) {
            if (sorted_.IsFull() || reopened_.size() == MostOfGroup) return;
            if (row->Group == state_.LastGroup || Has(OpeningFeatures, row->Id)) continue;
            if (group == 0) group = row->Group;
            if (row->Group != group) continue;
            reopened_.push_back(row->Id);
            sorted_.Ids.push_back(row->Id);
        }
    }

    const QuestState& state_;
    Sorted sorted_;
    Groups groups_, earlier_;
    bool hasFirstLevel_ = false;  // a quest of the first level is open: only such ones follow
    std::vector<int> reopened_;
};

}  // namespace

QuestOpening ChooseQuests(std::span<const NormalQuestRow> rows, const QuestState& state) {
    if (state.Opened.size() >= MostOpen) return {};
    return Chooser(rows, state).Choose();
}

}  // namespace QX
