/*
 * Checks the three boards cell by cell: what stands in each cell, and whether hidden items can
 * come into view. CheckBoards finds each board among the parsed files, ReadItems makes a grid of
 * it and BoardCheck goes over the grid; the first board is also counted for the lessons. The
 * tables must be loaded before, since items are looked up in them. A fault found in one board does
 * not keep the next from being checked.
 */
#include <algorithm>
#include <map>

#include "base/json.h"
#include "check_content/checks.h"
#include "game/data/board_size.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/merge_item_local.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/item_rows.h"

namespace QX {

namespace {

struct Board {
    std::string File;
    // Rows are counted from 0, and those from this number on are closed: with BoardRow - 2 the
    // last two are.
    int OpenRows;
};
// The main board has to stay first, since CheckBoards knows it by its address.
const Board Boards[]{{"boards/board_main.json", Define::BoardRow},
                     {"boards/board_lemontree.json", Define::BoardRow - 1},
                     {"boards/board_flowergarden.json", Define::BoardRow - 2}};

// Made anew for each board, so CreateTimes are compared within one board only. It keeps
// references: board, grid and faults must outlive it.
class BoardCheck {
  public:
    BoardCheck(const Board& board, const base::Grid<MergeItemPtr>& grid, ContentFaults& faults)
        : board_(board), grid_(grid), faults_(faults) {}

    void Run() {
        // A grid of another size gets this one fault, and its cells are not looked at.
        if (grid_.Columns() != Define::BoardCol || grid_.Rows() != Define::BoardRow)
            return void(faults_.insert(board_.File + ": not as large as a board"));
        base::Grid<int> seen(grid_.Columns(), grid_.Rows());
        Each([&](int x, int y) {
            const MergeItemPtr& item = grid_.At(x, y);
            if (item) CheckItem(*item, y, Place(x, y));
            // An empty cell counts as seen, just like a visible item, so a hidden item beside a
            // gap is reached.
            seen.At(x, y) = !item || item->Visibility == ItemVisibility::Visible;
        });
        Spread(seen);
        Each([&](int x, int y) {
            if (!seen.At(x, y)) Add(Place(x, y), "hidden, and no side leads to it");
        });
    }

  private:
    template <class Visit>
    void Each(Visit visit) {
        for (int x = 0; x < grid_.Columns(); ++x)
            for (int y = 0; y < grid_.Rows(); ++y) visit(x, y);
    }
    static std::string Place(int x, int y) {
        return "[" + std::to_string(x) + "][" + std::to_string(y) + "]";
    }
    void Add(const std::string& place, const std::string& what) {
        faults_.insert(board_.File + ": " + place + ": " + what);
    }

    void CheckItem(const MergeItemLocal& item, int y, const std::string& place) {
        const ItemRow* const row = DataItem::GetData(item.ItemType);
        // Leaves here because the next line reads row->Merge.
        if (!row) return Add(place, "no item " + std::to_string(static_cast<int>(item.ItemType)));
        if (item.Lock && row->Merge.empty()) Add(place, row->Name + " in a web, and nothing merges with it");
        // An early build's saves hold it in place of a thread, and loading puts that right.
        if (item.ItemType == ItemType::EmptySeedPouch_04) Add(place, "loading makes a thread of this item");
        if (y >= board_.OpenRows) Add(place, "this row is closed at first");
        // The seed of what the item gives.
        if (item.CreateTime == base::DateTime()) return Add(place, "no CreateTime");
        // Items without a time have left already, so they are not told as twins of one another.
        // try_emplace keeps the first place: a third item with the same time is told against the
        // first too.
        const auto [other, isFirst] = places_.try_emplace(item.CreateTime, place);
        if (!isFirst) Add(place, "the same CreateTime as " + other->second);
    }

    // A hidden item shows itself when something beside it merges or is cut free.
    void Spread(base::Grid<int>& seen) {
        // Contains has to come first: at the edge x - 1 is -1, which is no cell to ask for.
        const auto isSeen = [&](int x, int y) { return seen.Contains(x, y) && seen.At(x, y); };
        // Repeats until a whole pass reveals nothing. A seen cell never becomes unseen, so this
        // ends. Within one pass sight can run on towards greater x and y, but only one cell the
        // other way.
        for (bool again = true; again;) {
            again = false;
            Each([&](int x, int y) {
                if (seen.At(x, y)) return;
                seen.At(x, y) = isSeen(x - 1, y) || isSeen(x + 1, y) || isSeen(x, y - 1) || isSeen(x, y + 1);
                // Only cells unseen until now get this far, so a true value means that this pass
                // revealed something.
                again = again || seen.At(x, y);
            });
        }
    }

    const Board& board_;
    const base::Grid<MergeItemPtr>& grid_;
    ContentFaults& faults_;
    std::map<base::DateTime, std::string> places_;
};

// Cell by cell, so that a fault in one keeps nobody from hearing of the others.
base::Grid<MergeItemPtr> ReadItems(const base::JsonValue& columns, ContentFaults& faults) {
    // The outer list holds columns, and the first of them gives the number of rows. If it has 9
    // cells and another has 7, that one gets a fault and its 7 are still read; of one with 11 only
    // 9 are.
    const std::size_t rows = columns.Size() == 0 ? 0 : columns.At(0).Size();
    base::Grid<MergeItemPtr> items(static_cast<int>(columns.Size()), static_cast<int>(rows));
    for (std::size_t x = 0; x < columns.Size(); ++x) {
        if (columns.At(x).Size() != rows) faults.insert(columns.At(x).Path() + ": not as long as the first");
        for (std::size_t y = 0; y < std::min(rows, columns.At(x).Size()); ++y) try {
                items.At(static_cast<int>(x), static_cast<int>(y)) =
                    base::ReadElement<MergeItemPtr>(columns.At(x).At(y));
            } catch (const base::JsonError& fault) {
                faults.insert(fault.what());
            }
    }
    return items;
}

// The first lessons count on these items, and on no others like them: one more would let a beginner merge
// away what the next wish asks for.
void CheckLessons(const base::Grid<MergeItemPtr>& board, ContentFaults& faults) {
    // Each count starts at minus the number wanted and rises by one for each such item, so 0 is
    // right. Three GardenToolbox_01 give -2 + 3 = 1, one too many; a single one gives -1, one
    // missing.
    std::map<std::string, int> surplus{
        {"GardenToolbox_01", -2}, {"GardenToolbox_02", -1}, {"GardenToolbox_03", -1}, {"GardenTool_01", -1},
        {"GardenTool_02", 0},     {"GardenTool_03", 0},     {"GardenGloves_01", 0}};
    for (int x = 0; x < board.Columns(); ++x)
        for (int y = 0; y < board.Rows(); ++y)
            if (const MergeItemPtr& item = board.At(x, y))
                if (const auto found = surplus.find(base::NameOf(item->ItemType)); found != surplus.end())
                    ++found->second;
    for (const auto& [name, count] : surplus)
        if (count != 0)
            faults.insert("boards/board_main.json: " + std::to_string(std::abs(count)) + " " + name +
                          (count > 0 ? " too many" : " missing") + " for the first lessons");
}

}  // namespace

void CheckBoards(const ContentFiles& files, ContentFaults& faults) {
    for (const Board& board : Boards) {
        const auto file = std::ranges::find(files, board.File, &ContentFile::Name);
        // ReadFiles leaves out a file that it cannot parse, and has told of it already.
        if (file == files.end()) continue;
        const base::Grid<MergeItemPtr> items = ReadItems(file->Text->Root(), faults);
        BoardCheck(board, items, faults).Run();
        if (&board == Boards) CheckLessons(items, faults);
    }
}

}  // namespace QX
