/*
 * Builds one episode from the table rows, then lays the player's saved choices and newer slot
 * records over it. FromTables takes the slot rows in table order, and that order gives each slot
 * its place in the list and its item numbers. Later calls find a slot by its place, so an
 * episode's rows must come in the order of their numbers, from 1 and without a gap.
 * UpdateProgressData turns the saved numbers into variant indexes.
 */
#include "game/data/episode/episode_data.h"

#include <algorithm>

#include "base/format.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "game/data/episode/global_functions.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/tables/story_rows.h"
#include "game/util/debug.h"

namespace QX {

static DecorationItemSlot MakeSlot(const EpisodeRow& row, int firstItem, const std::string& atlas) {
    DecorationItemSlot slot;
    slot.slotID = row.slotID;
    slot.itemName = row.itemName;
    slot.slotCategory = row.slotCategory;
    slot.slotType = row.slotType;
    slot.iconPos = row.iconPos;
    slot.price = row.price;
    slot.layerPriority = row.layerPriority;
    slot.use = row.use;
    slot.rewardXp = row.rewardXp;
    slot.hasDefaultImage = row.hasDefaultImage;
    slot.episodeAtlas = atlas;
    // Reads the category, which has to be set by now. With firstItem 10011021 an ordinary slot
    // gets the items 10011021 to 10011023, a demolition slot just the first.
    const int variants = slot.IsDemolitionSlot() ? 1 : 3;
    for (int item = firstItem; item < firstItem + variants; ++item)
        slot.itemList.push_back({{item}, GlobalFunctions::GetSlotImageName(item), ""});
    return slot;
}

// The number of a line says to which of the two it belongs.
static void AddLine(EpisodeData& data, const CutsceneRow& row) {
    // Whole division leaves the leading number: cid 5000012 gives 5 and goes to the prologue. A
    // line with another number goes to neither cutscene.
    constexpr int epilogue = 4, prologue = 5, range = 1'000'000;
    const CutsceneScript line{row.textKey, row.characterName, row.type, row.pos};
    if (row.cid / range == prologue) data.cutscenePrologue.cutsceneScripts.push_back(line);
    if (row.cid / range == epilogue) data.cutsceneEpilogue.cutsceneScripts.push_back(line);
}

EpisodeData EpisodeData::FromTables(int episodeNo, int episodeSubNo, const std::string& atlas) {
    EpisodeData data;
    data.episodeNo = episodeNo;
    data.episodeSubNo = episodeSubNo;
    const int code = 10000 + episodeNo * 10 + episodeSubNo;
    data.spriteMainBG = engine::App::Instance()->Sprites().Find(atlas, "EpisodeBG_" + std::to_string(code));
    // The slot count is read before the new slot is added, so it is that slot's index. For code
    // 10011 the first slot's items start at 10011011, the second's at 10011021.
    for (const EpisodeRow& row : GameTables::GetAll<EpisodeRow>())
        if (GlobalFunctions::GetEpisodeCodeFromSlotID(row.slotID) == code)
            data.Add(MakeSlot(row, code * 1000 + data.GetAllSlotCount() * 10 + 11, atlas));
    for (const CutsceneRow& row : GameTables::GetAll<CutsceneRow>())
        if (row.episodeCode == code) AddLine(data, row);
    return data;
}

int EpisodeData::EpisodeCode() const {
    return GlobalFunctions::GetEpisodeCode(episodeNo, episodeSubNo);
}

DecorationItemSlot* EpisodeData::FindSlot(int position) {
    if (position < 0 || position >= GetAllSlotCount()) return nullptr;
    return &listDecorationSlots[static_cast<size_t>(position)];
}

void EpisodeData::UpdateProgressData(std::span<const int> saved) {
    if (std::ssize(saved) > GetAllSlotCount())
        Debug::LogError(base::Format("{0}, {1} episode count error", {GetAllSlotCount(), std::ssize(saved)}));
    // Slots beyond the end of a shorter save keep what they have; saved entries beyond the last
    // slot are passed over.
    for (int i = 0; i < std::min(GetAllSlotCount(), static_cast<int>(saved.size())); ++i) {
        // What was bought stays placed, also when this build has fewer variants of it.
        const int variants = std::max(1, static_cast<int>(FindSlot(i)->itemList.size()));
        // With 3 variants a saved -1 becomes -1, 2 becomes 1, and 5 becomes 2.
        UpdateProgressSlotData(i, std::clamp(saved[static_cast<size_t>(i)], 0, variants) - 1);
    }
}

void EpisodeData::UpdateProgressSlotData(int position, int variant) {
    if (DecorationItemSlot* const slot = FindSlot(position)) slot->SelectDecorationItem(variant);
}

int EpisodeData::GetUnableSlotCount() const {
    return static_cast<int>(std::ranges::count(listDecorationSlots, 0, &DecorationItemSlotInfo::use));
}

void EpisodeData::UpdateSlotList(std::span<const AlteredDecorationItemSlotInfo> records) {
    for (const AlteredDecorationItemSlotInfo& record : records) {
        DecorationItemSlot* const slot = FindSlot(record.slotID % 100 - 1);
        // Slots of different episodes share the same last two digits, so the whole ID has to match
        // before a record is applied.
        if (slot && slot->slotID == record.slotID) slot->UpdateSlotInfo(record);
    }
}

}  // namespace QX
