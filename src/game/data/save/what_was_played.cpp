/*
 * Boils a player's document down to sorted lines of text, and that text to a hash. Each member is
 * written as JSON and walked down to its single values, which are kept by path unless a pattern in
 * NotPlayed drops them or they are moments. Items in the bag, on the boards and among the gifts
 * are gathered apart, without their positions. At the end, values that a new player has too are
 * left out.
 */
#include "game/data/save/what_was_played.h"

#include <fnmatch.h>

#include <algorithm>
#include <iterator>
#include <map>
#include <set>
#include <vector>

#include "base/json.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/item_rows.h"
#include "platform/content_hash.h"

namespace QX {

namespace {

// Moments are left out everywhere.
constexpr const char* NotPlayed[] = {
    // what time brings
    "Energy",
    "DialogueData/Scenes",
    "EventDataLocal/EventKey",
    "EventDataLocal/ProgressQuestID",
    "EventDataLocal/Quest/Completed",  // the next event clears them; the experience tells of each
    "EventDataLocal/Quest/Opened",
    "FlowerBoardQuestLocal/IsNew",
    "FlowerBoardQuestLocal/Opened",
    "FlowerGardenLocal/2/*/4",  // a workshop's wish, gone when it is done; handing in shows on the board
    "FlowerGardenLocal/2/*/5",  // the price of hurrying it
    "FlowerGardenLocal/2/*/6",  // what it has ready
    "FlowerGardenLocal/2/*/7",  // and what it works on
    "FlowerGardenLocal/3",      // the shop's orders
    "Notification",
    "Quest/Opened",
    "Shop/Board",
    "Shop/RepeatItems",
    "Shop/ShopItems/*/Items/*/PurchaseCount",
    "Shop/ShopItems/*/Items/*/ShopKey",
    "Shop/ShopItems/*/RefreshCount",
    "TimeSkipRewardAdLocal",
    // what the server knows
    "FriendsData/MyList",
    "FriendsData/PresentList",
    "FriendsData/ReceivedList",
    "FriendsData/RequestList",
    // what is counted for us, or written along
    "AppEventData",
    "EventDataLocal/AppEventData",
    "FriendsData/AppEventData",
    "DataVersion",
    "Episode/EpisodeSaveData/*/episode*Key",
    "FirstInstallVersion",
    "GameVersion",
    "IsFirstPlay",
    "LastSent",
    "MainBoardForceExpand",
    "MapData/MapSaveDatas/*/key",
    "QuestPassRateDataLocal",
    "Shop/ShopItems/BoardExpand",
    "Tutorial/Fixed*",
    // told by AddItems
    "DictBoardLocals",
    "Inventory",
};

using Patterns = std::vector<const char*>;

bool Fits(const Patterns& patterns, const std::string& path) {
    return std::ranges::any_of(
        patterns, [&path](const char* pattern) { return fnmatch(pattern, path.c_str(), FNM_PATHNAME) == 0; });
}

// What comes to a board by itself.
std::set<ItemType> Strays() {
    // Names are gathered first and turned into types in a second pass, because a row names its
    // targets by text and these may stand anywhere in the table.
    std::set<std::string_view> names;
    for (const ItemRow& row : GameTables::GetAll<ItemRow>()) {
        // Both ends of a timed change count, as waiting alone turns the one into the other.
        if (row.TimerChange > 0) names.insert({row.Name, row.TimerChangeTarget});
        if (row.SelfReachingProduct)
            names.insert(row.SelfReachingProduct->Items.begin(), row.SelfReachingProduct->Items.end());
    }
    std::set<ItemType> strays{ItemType::Gold_01};  // is left of a bubble
    for (const ItemRow& row : GameTables::GetAll<ItemRow>())
        if (names.contains(row.Name)) strays.insert(row.ItemType());
    return strays;
}

// How often the item has produced something, over all its ways of producing. It becomes part of
// the item's line, so using a producer changes the text even while the producer stays on the
// board.
int GivenBy(const MergeItemLocal& item) {
    int given = 0;
    if (item.ReachingItemProduct) given += item.ReachingItemProduct->NumberGenerations;
    if (item.DisposableItemProduct) given += item.DisposableItemProduct->NumberGenerations;
    if (item.Chest) given += item.Chest->NumberGenerations;
    return given;
}

// Both containers are sorted, so the text doesn't depend on the order in which things were found.
// The multiset keeps equal items apart: two of a kind give two lines.
struct Things {
    std::map<std::string, std::string> Values;  // by their paths
    std::multiset<std::string> Items;
};

// Walks down to the single values. A path that fits a pattern ends the walk there, so everything
// below it is dropped too.
void Add(const base::JsonValue& value, const std::string& path, const Patterns& without, Things& things) {
    if (Fits(without, path)) return;
    if (!value.IsObject() && !value.IsArray()) {
        // A moment is recognized by its form alone: any text that reads as an ISO time is left
        // out, whatever member it belongs to.
        const bool isMoment = value.IsText() && base::DateTime::FromIsoText(value.AsText());
        if (!isMoment) things.Values[path] = value.ToText();
        return;
    }
    for (std::size_t i = 0; i < value.Size(); ++i) {
        const base::JsonValue part = value.At(i);
        // Entries of an array go by their index, which is what the stars and numbers in the
        // patterns meet: "FlowerGardenLocal/2/0/4" is entry 4 of entry 0 of entry 2.
        Add(part, path + "/" + (value.IsObject() ? part.Key() : std::to_string(i)), without, things);
    }
}

// Where they lie doesn't matter. A booster is spent once it runs.
template <class Items>
void AddItems(const Items& items, const std::string& place, const std::set<ItemType>& without,
              Things& things) {
    // An item of type 101 that has produced twice gives the line "board 101 2". The place is part
    // of it, so moving an item from the board to the bag changes the text, while moving it within
    // the board does not.
    for (const MergeItemPtr& item : items)
        if (item && !item->InsideBubble && !item->Booster && !without.contains(item->ItemType))
            things.Items.insert(place + " " + std::to_string(static_cast<int>(item->ItemType)) + " " +
                                std::to_string(GivenBy(*item)));
}

Things ThingsOf(const UserData& data) {
    Things things;
    for (const base::MemberTable::Member& member : base::TableOf(UserData::Members).All()) {
        // Only the patterns whose first part is this member's name are tried. That first part is
        // compared letter by letter, so a star in it would never be matched.
        Patterns without;  // few members have any
        std::ranges::copy_if(NotPlayed, std::back_inserter(without), [&member](std::string_view pattern) {
            return pattern.substr(0, pattern.find('/')) == member.Name;
        });
        // A member that is dropped as a whole is not even written. The inventory and the boards
        // leave here and come back below through AddItems.
        if (Fits(without, member.Name) || member.IsNull(&data)) continue;
        base::JsonWriter writer;
        member.Write(&data, writer);
        // The temporary document lives until the end of this statement, and so through the whole
        // walk over its values.
        Add(base::JsonDocument(writer.Take()).Root(), member.Name, without, things);
    }
    // Strays are passed over on the boards only. In the bag or among the gifts the same types
    // count.
    const std::set<ItemType> strays = Strays();
    AddItems(data.Inventory, "bag", {}, things);
    for (const auto& [ident, board] : data.DictBoardLocals) {
        if (!board) continue;
        AddItems(board->BoardItems, "board", strays, things);
        AddItems(board->Stack, "gift", {}, things);
    }
    return things;
}

// Compares the written JSON, hence the quotes within the last entry.
bool IsNothing(const std::string& value) {
    constexpr std::string_view nothing[] = {"0", "-1", "false", "null", "\"\""};
    return std::ranges::find(nothing, value) != std::end(nothing);
}

}  // namespace

std::string ThingsPlayed(const UserData& data) {
    // Worked out at the first call and kept for the life of the process. ThingsOf reads the item
    // table, so the tables must be loaded before that call.
    static const Things usual = ThingsOf(UserData());
    const Things things = ThingsOf(data);
    std::string text;
    for (const auto& [path, value] : things.Values) {
        const auto known = usual.Values.find(path);
        // A path that a new player has too is left out when the values are equal. For a path he
        // lacks, such as one inside a list that has grown, "0" is left out and "3" is written.
        const bool isUsual = known == usual.Values.end() ? IsNothing(value) : value == known->second;
        if (!isUsual) text += path + " " + value + "\n";
    }
    // Items are not held against the new player's: each one gets its line.
    for (const std::string& item : things.Items) text += item + "\n";
    return text;
}

std::string WhatWasPlayed(const UserData& data) {
    return platform::ContentHash(ThingsPlayed(data));
}

}  // namespace QX
