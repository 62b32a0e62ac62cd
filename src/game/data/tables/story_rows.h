#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/data/tables/table.h"

namespace QX {

// A place on the map that the player arranges. Every list has one entry for each variant; where a list of
// what comes after is short, its first entry serves.
struct ChangeableObjectRow : TableRow {
    int Index = 0;
    std::string Key;
    std::string BaseLobbyObject;
    std::vector<int> NeedItemCounts;
    std::vector<int> ItemDurations;     // hours until it changes; 0: never
    std::vector<int> AfterCustomQuest;  // opens with the change; 0: none
    std::vector<int> ShowAlways;
    std::vector<int> AfterFirstSetDialogue;
    std::vector<std::string> NeedItemTypes;  // names of item types
    std::vector<std::string> NeedLobbyObjects;
    std::vector<std::string> AfterFX;
    std::vector<std::string> DefaultAfterImages;
    std::vector<std::string> DefaultImages;

    // What holds after the change: empty and 0 are nothing.
    const std::string& GetAfterImage(int variant) const;
    const std::string& GetAfterFX(int variant) const;
    int GetAfterCustomQuest(int variant) const;
    bool Stays(int variant) const { return ItemDurations.at(static_cast<std::size_t>(variant)) == 0; }
    static void Members(base::MembersOf<ChangeableObjectRow>& list);
};

struct CustomQuestRow : TableRow {
    int Id = 0;
    int NeedLevel = 0;         // the goal when no items are needed
    int OpenDialogue = 0;      // group; 0: none
    int CompleteDialogue = 0;  // group; 0: none
    std::string Title;
    std::string Desc;
    std::vector<int> NeedItemCount;
    std::vector<std::string> Reward;
    std::vector<std::string> NeedItem;  // items, or currencies

    static void Members(base::MembersOf<CustomQuestRow>& list);
};

// One line of a talk. Choices share the number of their line and have one of their own at the end of their
// key.
struct DialogueRow : TableRow {
    bool CanSkip = false;
    bool IsSpeechBubble = false;
    int Group = 0;
    int Index = 0;  // from 1
    int SelectableIndex = 0;
    int SelectingGroup = 0;  // of a choice: the group that follows; -1: this one goes on
    int Episode = 0;
    int CharacterPos = 0;
    int CoolTime = 0;  // hours until the group may come again; -1: it waits for the saved state
    std::string Key;
    std::string Expression;
    std::string DescriptionKey;
    std::string VoiceKey;
    std::string Actor;
    std::vector<int> OpenQuest;
    std::vector<int> AreaIndex;
    std::vector<std::string> MoveCharacters;
    std::vector<std::string> AreaName;

    static void Members(base::MembersOf<DialogueRow>& list);
};

struct CharacterRow : TableRow {
    std::string Illust;  // portraits are named after it, with "_1" and up for the expressions
    std::string NameKey;
    std::string DescriptionKey;
    std::string Key;
    std::string Icon;

    static void Members(base::MembersOf<CharacterRow>& list);
};

struct CutsceneRow : TableRow {
    int episodeCode = 0;
    int cid = 0;  // from 5000000: prologue; from 4000000: epilogue
    int pos = 0;
    std::string type;
    std::string characterName;
    std::string textKey;

    static void Members(base::MembersOf<CutsceneRow>& list);
};

// A place to decorate in an episode.
struct EpisodeRow : TableRow {
    bool hasDefaultImage = false;
    int slotID = 0;  // episode and place: 1001102
    int slotType = 0;
    int slotCategory = 0;  // 1: one variant; else three
    int price = 0;
    int layerPriority = 0;
    int priority_1 = 0;
    int priority_2 = 0;
    int use = 0;
    int rewardXp = 0;
    std::string itemName;
    std::array<float, 3> iconPos{};

    static void Members(base::MembersOf<EpisodeRow>& list);
};

struct EpisodeDataRow : TableRow {
    bool hasDefaultImage = false;
    int slotID = 0;
    int slotType = 0;
    int slotCategory = 0;
    int price = 0;
    int layerPriority = 0;
    int priority_1 = 0;
    int priority_2 = 0;
    int use = 0;
    std::string itemName;
    std::array<float, 3> iconPos{};

    static void Members(base::MembersOf<EpisodeDataRow>& list);
};

struct EpisodeListRow : TableRow {
    int id = 0;
    std::string title;
    std::string descript;
    std::vector<int> reward_num;  // the first: energy for the whole episode
    std::vector<std::string> reward_type;

    static void Members(base::MembersOf<EpisodeListRow>& list);
};

}  // namespace QX
