#include "game/data/save/user_data_extensions.h"

#include <algorithm>
#include <vector>

#include "base/json.h"
#include "game/data/economy/balances.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/quest_local.h"
#include "platform/content_hash.h"

namespace QX {

// The server's copy is often saved a moment after the local one.
static bool IsRecent(const UserData& local, const UserData& server) {
    const auto onOneClock = [](const base::DateTime& time) {
        return time.Kind() == base::DateTimeKind::Utc ? time.ToLocalTime() : time;
    };
    return onOneClock(local.DateTimeSave).AddMinutes(6) >= onOneClock(server.DateTimeSave);
}

std::string UserDataExtensions::ToJson(const UserData& data) {
    return base::ToJson(data);
}

std::strong_ordering UserDataExtensions::CompareProgress(const UserData& a, const UserData& b) {
    if (const auto quests = a.Quest->Completed.Count() <=> b.Quest->Completed.Count(); quests != 0)
        return quests;
    if (const auto experience = a.Exp.Value() <=> b.Exp.Value(); experience != 0) return experience;
    return a.InventoryAmount.Value() <=> b.InventoryAmount.Value();
}

UserDataExtensions::Comparison UserDataExtensions::LatestComparison(const UserData& localData,
                                                                    const UserData* serverData) {
    if (serverData == nullptr) return {&localData, true};
    const auto progress = CompareProgress(localData, *serverData);
    if (progress != 0) return {progress > 0 ? &localData : serverData, true};
    const bool isRecent = IsRecent(localData, *serverData);
    return {isRecent ? &localData : serverData, isRecent};
}

// Where they lie doesn't matter.
static std::string ItemsOf(const UserData& data) {
    std::vector<std::pair<int, int>> items;
    const auto add = [&items](const auto& list) {
        for (const MergeItemPtr& item : list)
            if (item) items.emplace_back(static_cast<int>(item->ItemType), item->RandomSeed());
    };
    add(data.Inventory);
    for (const auto& [ident, board] : data.DictBoardLocals) {
        if (!board) continue;
        add(board->BoardItems);
        add(board->Stack);
    }
    std::ranges::sort(items);
    std::string text;
    for (const auto& [type, given] : items) text += std::to_string(type) + ":" + std::to_string(given) + " ";
    return text;
}

static std::string MoneyOf(const UserData& data) {
    std::string text;
    for (const Balance& balance : Balance::All()) {
        const int amount = (data.*balance.Amount).Value();
        if (balance.Saved == PartOfSave::Always || (balance.Saved == PartOfSave::ForWhoHasIt && amount != 0))
            text += std::to_string(amount) + " ";
    }
    return text;
}

UserDataExtensions::Played UserDataExtensions::WhatWasPlayed(const UserData& data) {
    const auto text = [](auto... numbers) { return ((std::to_string(numbers) + " ") + ...); };
    return {text(data.Quest->Completed.Count(), data.Exp.Value(), data.InventoryAmount.Value()),
            platform::ContentHash(MoneyOf(data) + ItemsOf(data))};
}

bool UserDataExtensions::RemoveEventBoard(UserData& data, MergeBoardIdent ident) {
    return ident != MergeBoardIdent::Main && data.DictBoardLocals.Remove(ident);
}

}  // namespace QX
