/*
 * Turns a drawing into a board and a board back into a drawing, so that tests can state and
 * compare boards as text. BoardFrom() splits lines and words and has ItemFromText() make the
 * items, while Draw() writes each cell with TextOf(). Both ways share one table of letters. The
 * text holds type, level and one mark; the creation time does not appear in it.
 */
#pragma once

#include <map>
#include <sstream>
#include <stdexcept>
#include <string>

#include "game/board/coord.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/merge_board_local.h"

namespace QX {

// Boards drawn as text, from the upper left; what is not drawn is empty.
//
//   t1   a garden tool of level 1 (the letters are below)      Logs_03  an item without a letter
//   #t1  in a web        (t1)  in a bubble        ?t1  hidden        .  nothing
inline const std::map<char, ItemCategory>& CategoryLetters() {
    // Case matters: t is a tool and T a terrarium. A category should have one letter only, because
    // TextOf() does not stop at the first match and would draw the last one.
    static const std::map<char, ItemCategory> letters = {{'t', ItemCategory::GardenTool},
                                                         {'b', ItemCategory::GardenToolbox},
                                                         {'g', ItemCategory::Gold},
                                                         {'x', ItemCategory::XP},
                                                         {'p', ItemCategory::BubblePop},
                                                         {'j', ItemCategory::Jewel},
                                                         {'e', ItemCategory::Energy},
                                                         {'c', ItemCategory::BlueChest},
                                                         {'C', ItemCategory::BrownChest},
                                                         {'s', ItemCategory::SeedPouch},
                                                         {'f', ItemCategory::Flowerpot},
                                                         {'T', ItemCategory::Terrarium},
                                                         {'m', ItemCategory::MagicTimer},
                                                         {'k', ItemCategory::TimeSkip},
                                                         {'S', ItemCategory::Flower_Soil_Product},
                                                         {'W', ItemCategory::Flower_Water_Product},
                                                         {'L', ItemCategory::Flower_light_Product},
                                                         {'P', ItemCategory::Flower_pot_Product}};
    return letters;
}

inline ItemType TypeFromText(const std::string& text) {
    // Full names are tried first, as Logs_03 would otherwise be read as the letter L and a broken
    // number.
    if (const auto named = base::EnumFromText<ItemType>(text)) return *named;
    // The first character is the category and the rest the level, so t12 is a garden tool of level
    // 12. An unknown letter or a missing number throws, which exposes a mistyped drawing.
    return DataItem::TypeOf(CategoryLetters().at(text.at(0)), std::stoi(text.substr(1)));
}

inline MergeItemPtr ItemFromText(std::string text) {
    // A null pointer is how the board stores an empty cell.
    if (text == ".") return nullptr;
    const char mark = text.front();
    // One mark is taken off and no more, so an item is drawn as hidden, in a web or in a bubble,
    // but not as two of these. (t1) has four characters; dropping the first and the last leaves
    // t1.
    if (mark == '#' || mark == '?') text = text.substr(1);
    if (mark == '(') text = text.substr(1, text.size() - 2);
    return std::make_shared<MergeItemLocal>(
        TypeFromText(text), MergeItemLocalFactory::CreateDefault({})->CreateTime,
        mark == '?' ? ItemVisibility::HiddenWithVisibleInside : ItemVisibility::Visible, mark == '(',
        mark == '#');
}

inline std::string TextOf(const MergeItemPtr& item) {
    if (!item) return ".";
    std::string text(base::NameOf(item->ItemType));
    // Categories without a letter keep the full name set above, which TypeFromText() can read
    // again.
    for (const auto& [letter, category] : CategoryLetters())
        if (category == DataItem::GetCategory(item->ItemType))
            text = letter + std::to_string(DataItem::GetLevel(item->ItemType));
    // Only the first mark that applies is written: a hidden item in a web becomes ?t1, and the web
    // does not show.
    if (item->Visibility != ItemVisibility::Visible) return "?" + text;
    if (item->InsideBubble) return "(" + text + ")";
    return item->Lock ? "#" + text : text;
}

inline MergeBoardPtr BoardFrom(const std::string& drawing, MergeBoardIdent ident = MergeBoardIdent::Main) {
    // The board has its full size however little is drawn, so a drawing must not be larger than
    // BoardCol x BoardRow.
    auto board = std::make_shared<MergeBoardLocal>(ident, Define::BoardCol, Define::BoardRow);
    std::istringstream lines(drawing);
    int y = 0;
    for (std::string line; std::getline(lines, line);) {
        std::istringstream cells(line);
        int x = 0;
        for (std::string cell; cells >> cell; ++x) board->BoardItems.At(x, y) = ItemFromText(cell);
        // Blank lines do not count as rows, so a raw string may begin with a line break. An empty
        // row needs at least one dot.
        if (x > 0) ++y;
    }
    return board;
}

inline std::string Draw(const MergeBoardLocal& board) {
    std::string text;
    for (int y = 0; y < board.BoardItems.Rows(); ++y) {
        for (int x = 0; x < board.BoardItems.Columns(); ++x) {
            std::string cell = TextOf(board.BoardItems.At(x, y));
            // Pads to 5 characters, or to one more than the text if that is longer: t1 gets three
            // spaces, Logs_03 one. There is thus a space after each cell, which BoardFrom() needs
            // to split them.
            cell.resize(std::max<std::size_t>(cell.size() + 1, 5), ' ');
            text += cell;
        }
        text += '\n';
    }
    return text;
}

}  // namespace QX
