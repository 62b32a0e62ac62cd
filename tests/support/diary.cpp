/*
 * Turns the player's save data into a flat list of kinds and names and tells which of them were
 * not there before. News compares the list with everything told so far; Count and IsSpecial then
 * answer about that last news alone. The names decide what is new: when a number inside a name
 * changes, it is news again.
 */
#include "tests/support/diary.h"

#include <algorithm>
#include <utility>
#include <vector>

#include <fmt/format.h>

#include "game/data/save/dialogue_data_local.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/flower_board_quest_local.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/map_data_local.h"
#include "game/data/save/user_data.h"

using namespace QX;

using Entries = std::vector<std::pair<std::string, std::string>>;  // kind and name

static Entries All(const UserData& user) {
    Entries all{{"level", std::to_string(user.Level.Value())}};
    for (const auto& [type, reward] : user.CollectionItems) all.emplace_back("items", base::NameOf(type));
    for (const int scene : user.DialogueData->CompletedOneTime)
        all.emplace_back("scene", std::to_string(scene));
    // Quests from 5000 to 5999 are errands; 4999 and 6000 are wishes.
    for (const int quest : user.Quest->Completed)
        all.emplace_back(quest >= 5000 && quest < 6000 ? "errand" : "wishes", std::to_string(quest));
    // The picture's index is part of the name, so a bed that changes its picture is news again.
    for (const auto& [key, area] : user.MapData->MapSaveDatas)
        for (const auto& [index, bed] : area.ChangeableObjDatas)
            all.emplace_back("plant", fmt::format("{}/{}/{}", key, index, bed.ImageIndex));
    // Zero or less in a slot is no furniture. The chosen item is not named, so another one in the
    // same slot is no news.
    for (const auto& [code, room] : user.Episode->EpisodeSaveData)
        for (std::size_t slot = 0; slot < room.selectedSlotItems.size(); ++slot)
            if (room.selectedSlotItems[slot] > 0)
                all.emplace_back("furniture", fmt::format("{}/{}", code, slot));
    if (const EventDataLocal& event = *user.EventDataLocal; event.IsProgress())
        all.emplace_back("event", fmt::format("{} {} level {}", event.EventKey.Value(),
                                              event.PastCompleteCount + 1, event.Level.Value()));
    for (const auto& [id, villager] : user.FriendsData->FakeFriendSaveDatas)
        all.emplace_back("villager", std::to_string(id));
    if (user.FlowerBoardQuestLocal->PlayCount > 0)
        all.emplace_back("garden level", std::to_string(user.FlowerBoardQuestLocal->PlayCount + 1));
    return all;
}

// The first call tells all that the save already holds, so a test that wants only later news calls
// once beforehand.
std::string Diary::News() {
    news_.clear();
    for (const auto& [kind, name] : All(*UserData::Instance))
        if (known_.insert(kind + " " + name).second) news_[kind].push_back(name);
    std::string text;
    for (const auto& [kind, names] : news_) {
        text += text.empty() ? "" : ", ";
        // Kinds ending in s are told as a number even for one, such as "1 items". Of the others up
        // to three are named, such as "scene 7, scene 504"; from four on they become a number too.
        if (kind.ends_with('s') || names.size() > 3)
            text += fmt::format("{} {}", names.size(), kind);
        else
            for (const std::string& name : names)
                text += fmt::format("{}{} {}", &name == names.data() ? "" : ", ", kind, name);
    }
    return text;
}

int Diary::Count(const std::string& kind) const {
    const auto found = news_.find(kind);
    return found == news_.end() ? 0 : static_cast<int>(found->second.size());
}

bool Diary::IsSpecial() const {
    return std::ranges::any_of(news_, [](const auto& entry) {
        return entry.first != "items" && entry.first != "wishes" && entry.first != "level";
    });
}
