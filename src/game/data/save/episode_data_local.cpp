/*
 * Keeps the player's furnishing of each episode and ties it to the one loaded episode. A choice
 * lives twice, as a number from 1 in EpisodeSaveData and as an index from 0 in currentEpisodeData,
 * and SetUnuseEpisodeSlotItem writes both. SetCurrentEpisode has to come first, since Current()
 * throws for an episode without an entry. The episode on show and the one being furnished are
 * separate: the latter is worked out from the saves each time.
 */
#include "game/data/save/episode_data_local.h"

#include <algorithm>

#include "game/data/tables/story_rows.h"
#include "game/util/debug.h"

namespace QX {

void EpisodeProgressInfo::UpdateSlotItem(int position, int variant) {
    // Variant 0 is stored as 1. A position outside the list throws, a negative one too, as the
    // cast makes it huge.
    selectedSlotItems.at(static_cast<std::size_t>(position)) = variant + 1;
}

int EpisodeProgressInfo::GetPlacedSlotCount() const {
    return static_cast<int>(std::ranges::count_if(selectedSlotItems, [](int item) { return item >= 0; }));
}

bool EpisodeDataLocal::IsLoaded() const {
    // The data may still be that of an earlier episode after shownCode has changed, so both codes
    // are compared.
    return currentEpisodeData && currentEpisodeData->EpisodeCode() == shownCode &&
           EpisodeSaveData.contains(shownCode);
}

void EpisodeDataLocal::SetCurrentEpisode(int code, int slotCount, EpisodeData data) {
    shownCode = code;
    // Progress that exists is kept; only a new entry starts with empty slots. It is known by its
    // key, and its episodeCode stays 0.
    EpisodeProgressInfo& progress = EpisodeSaveData.try_emplace(code, slotCount).first->second;
    // The episode may have gained slots since it was begun.
    if (std::ssize(progress.selectedSlotItems) < slotCount)
        progress.selectedSlotItems.resize(static_cast<std::size_t>(slotCount), -1);
    currentEpisodeData = std::make_unique<EpisodeData>(std::move(data));
    currentEpisodeData->UpdateProgressData(progress.selectedSlotItems);
}

void EpisodeDataLocal::SetCurrentEpisodeData(EpisodeData data) {
    const int code = data.EpisodeCode();
    if (EpisodeCode::Number(code) <= 0) Debug::LogError("Episode no error : " + std::to_string(code));
    // Has to be read before the data is moved from.
    const int slotCount = data.GetAllSlotCount();
    SetCurrentEpisode(code, slotCount, std::move(data));
}

// Stores 2 for each slot that isn't offered. Call it after loading and before asking for progress:
// GetPlacedSlotCount subtracts these slots and would come out too low if they weren't marked.
void EpisodeDataLocal::UpdataUseAbleSlot() {
    for (int i = 0; i < currentEpisodeData->GetAllSlotCount(); ++i)
        if (currentEpisodeData->FindSlot(i)->use == 0) SetUnuseEpisodeSlotItem(i, 1);
}

int EpisodeDataLocal::GetEpsisodeProbCount() const {
    return IsLoaded() ? currentEpisodeData->GetAllSlotCount() - currentEpisodeData->GetUnableSlotCount() : 0;
}
int EpisodeDataLocal::GetPlacedSlotCount() const {
    return IsLoaded() ? Current().GetPlacedSlotCount() - currentEpisodeData->GetUnableSlotCount() : 0;
}
// With 10 slots, 2 of them not offered, and 5 marked as placed, this is (5 - 2) / (10 - 2) =
// 0.375.
float EpisodeDataLocal::GetProgress() const {
    const int all = GetEpsisodeProbCount();
    return all > 0 ? static_cast<float>(GetPlacedSlotCount()) / static_cast<float>(all) : 0;
}

// Rows before the earliest save are skipped, so a player who began later isn't sent back. If the
// saves begin with 10012 and it is finished, the next row is taken even without a save. No rows
// give 0.
int EpisodeDataLocal::FurnishedCode() const {
    const int first = EpisodeSaveData.empty() ? 0 : EpisodeSaveData.begin()->first;
    int code = 0;
    for (const EpisodeListRow& row : GameTables::GetAll<EpisodeListRow>()) {
        if (row.id < first) continue;
        code = row.id;
        if (!IsFinished(code)) break;
    }
    return code;
}
bool EpisodeDataLocal::IsFinished(int code) const {
    const auto found = EpisodeSaveData.find(code);
    return found != EpisodeSaveData.end() && found->second.IsThisEpisodeCleared();
}
float EpisodeDataLocal::GetProgressOf(int code) const {
    if (code == shownCode) return GetProgress();
    const auto found = EpisodeSaveData.find(code);
    if (found == EpisodeSaveData.end() || found->second.selectedSlotItems.empty()) return 0;
    // Only the loaded episode knows which slots aren't offered, so here they count on both sides:
    // 5 of 10 gives 0.5.
    return static_cast<float>(found->second.GetPlacedSlotCount()) /
           static_cast<float>(found->second.selectedSlotItems.size());
}

void EpisodeDataLocal::SetCurrentEpisodeSlotItem(int position, int variant, int, std::uint32_t,
                                                 const std::function<void()>& onComplete) {
    // Both copies are up to date before onComplete runs, so it can already save or read the
    // progress.
    SetUnuseEpisodeSlotItem(position, variant);
    if (onComplete) onComplete();
}
void EpisodeDataLocal::SetUnuseEpisodeSlotItem(int position, int variant) {
    // The save goes first: it throws on a bad position before the loaded episode is touched.
    Current().UpdateSlotItem(position, variant);
    currentEpisodeData->UpdateProgressSlotData(position, variant);
}

// Every number has the sub-numbers 1 and 2: 10011, 10012, 10021 ...
int EpisodeDataLocal::NextCode(int code) {
    // 10011 gives 10012; 10012 would give 10013, which becomes 10021. Codes that don't have five
    // digits just go up by one.
    const int next = code + 1;
    const std::string text = std::to_string(next);
    return text.size() == 5 && text.back() == '3' ? next + 8 : next;
}

// The next one is the neighbour in the list, whatever its number. An unknown code and the last one
// both give -1.
int EpisodeDataLocal::GetNextEpisodeCode(int targetCode) const {
    const auto found = std::ranges::find(episodeProgressInfo, targetCode, &EpisodeProgressInfo::episodeCode);
    if (found == episodeProgressInfo.end() || found + 1 == episodeProgressInfo.end()) return -1;
    return (found + 1)->episodeCode;
}

const engine::Sprite* EpisodeDataLocal::GetIngameBG() const {
    return currentEpisodeData ? currentEpisodeData->ingameBG : nullptr;
}

void EpisodeProgressInfo::Members(base::MembersOf<EpisodeProgressInfo>& list) {
    list.Add("episodeCode", &EpisodeProgressInfo::episodeCode)
        .Add("episodeClearReward", &EpisodeProgressInfo::episodeClearReward)
        .Add("isProloguePlayed", &EpisodeProgressInfo::isProloguePlayed)
        .Add("isEpiloguePlayed", &EpisodeProgressInfo::isEpiloguePlayed)
        .Add("isOpened", &EpisodeProgressInfo::isOpened)
        .AddArray("selectedSlotItems", &EpisodeProgressInfo::selectedSlotItems)
        .AddComputed<&EpisodeProgressInfo::episodeNo>("episodeNo")
        .AddComputed<&EpisodeProgressInfo::episodeSubNo>("episodeSubNo")
        .AddComputed<&EpisodeProgressInfo::episodeTitleKey>("episodeTitleKey")
        .AddComputed<&EpisodeProgressInfo::episodeDescKey>("episodeDescKey")
        .KeepUnknown(&EpisodeProgressInfo::Unknown);
}

void EpisodeDataLocal::Members(base::MembersOf<EpisodeDataLocal>& list) {
    // The saved "currentEpisodeCode" is the furnished episode, not the shown one. shownCode isn't
    // listed, so an episode has to be set again after loading a save.
    list.AddComputed<&EpisodeDataLocal::FurnishedCode>("currentEpisodeCode")
        .Add("lastEpisodeCode", &EpisodeDataLocal::lastEpisodeCode)
        .Add("finalEpisodeCode", &EpisodeDataLocal::finalEpisodeCode)
        .Add("episodeProgressInfo", &EpisodeDataLocal::episodeProgressInfo)
        .Add("EpisodeSaveData", &EpisodeDataLocal::EpisodeSaveData)
        .AddComputed<&EpisodeDataLocal::currentEpisodeNo>("currentEpisodeNo")
        .AddComputed<&EpisodeDataLocal::currentEpisodeSubNo>("currentEpisodeSubNo")
        .KeepUnknown(&EpisodeDataLocal::Unknown);
}

}  // namespace QX
