#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "base/members.h"
#include "game/data/episode/episode_data.h"

namespace QX {

// An episode's code is 10000 + number * 10 + sub-number.
namespace EpisodeCode {
constexpr int Of(int number, int subNumber) {
    return 10000 + number * 10 + subNumber;
}
constexpr int Number(int code) {
    return code / 10 - code / 10000 * 1000;
}
constexpr int SubNumber(int code) {
    return code % 10;
}
}  // namespace EpisodeCode

struct EpisodeProgressInfo {
    int episodeCode = 0;
    int episodeClearReward = 0;  // the energy that its end has paid
    bool isProloguePlayed = false;
    bool isEpiloguePlayed = false;
    bool isOpened = false;
    std::vector<int> selectedSlotItems;  // by slot: -1 for nothing, else the variant's number from 1
    base::UnknownMembers Unknown;

    EpisodeProgressInfo() = default;
    explicit EpisodeProgressInfo(int slotCount)
        : selectedSlotItems(static_cast<std::size_t>(slotCount), -1) {}

    void UpdateSlotItem(int position, int variant);
    const std::vector<int>& GetSlotItemList() const { return selectedSlotItems; }
    int GetPlacedSlotCount() const;  // with those that cannot be furnished
    bool IsClear() const { return GetPlacedSlotCount() == static_cast<int>(selectedSlotItems.size()); }
    bool HaveToPlayPrologueCutscene() const { return !isProloguePlayed; }
    bool IsAbleToPlayEpilogueCutscene() const { return !isEpiloguePlayed && IsClear(); }
    bool IsThisEpisodeCleared() const { return isEpiloguePlayed && IsClear(); }
    void SetAsPlayedPrologueCutscene() { isProloguePlayed = true; }
    void SetAsPlayedEpilogueCutscene() { isEpiloguePlayed = true; }
    bool IsAbleToEnter() const { return true; }

    int episodeNo() const { return EpisodeCode::Number(episodeCode); }
    int episodeSubNo() const { return EpisodeCode::SubNumber(episodeCode); }
    std::string episodeTitleKey() const { return "EP" + std::to_string(episodeCode) + "_Title"; }
    std::string episodeDescKey() const { return "EP" + std::to_string(episodeCode) + "_Description"; }
    static void Members(base::MembersOf<EpisodeProgressInfo>& list);
};

// How far the rooms are furnished. What is asked of the current episode, the one on show, can be asked once
// it was loaded.
struct EpisodeDataLocal {
    // Of the current episode: the player may be visiting another than the one he furnishes.
    int shownCode = 0;
    int lastEpisodeCode = 0;
    int finalEpisodeCode = 0;
    std::vector<EpisodeProgressInfo> episodeProgressInfo;
    std::map<int, EpisodeProgressInfo> EpisodeSaveData;  // by code
    std::unique_ptr<EpisodeData> currentEpisodeData;     // of the loaded episode; not saved
    base::UnknownMembers Unknown;

    EpisodeProgressInfo& Current() { return EpisodeSaveData.at(shownCode); }
    const EpisodeProgressInfo& Current() const { return EpisodeSaveData.at(shownCode); }
    bool IsLoaded() const;  // the current one

    void SetCurrentEpisode(int code, int slotCount, EpisodeData data);
    void SetCurrentEpisodeData(EpisodeData data);
    void UpdataUseAbleSlot();  // what cannot be furnished counts as placed

    bool HaveToPlayPrologueCutscene() const { return Current().HaveToPlayPrologueCutscene(); }
    bool IsAbleToPlayEpilogueCutscene() const { return Current().IsAbleToPlayEpilogueCutscene(); }
    void SetAsPlayedPrologueCutscene() { Current().SetAsPlayedPrologueCutscene(); }
    void SetAsPlayedEpilogueCutscene() { Current().SetAsPlayedEpilogueCutscene(); }
    bool IsThisEpisodeCleared() const { return Current().IsThisEpisodeCleared(); }

    int GetEpsisodeProbCount() const;  // slots to furnish; 0 before the first loading, like the next one
    int GetPlacedSlotCount() const;
    float GetProgress() const;  // 0 to 1
    // Neither pays nor saves: that is done by those who ask.
    void SetCurrentEpisodeSlotItem(int position, int variant, int price, std::uint32_t slotVersion,
                                   const std::function<void()>& onComplete);
    void SetUnuseEpisodeSlotItem(int position, int variant);

    // The room that is being furnished, whichever the player looks at: the first with something left to do or
    // to tell, so that none is ever passed over. The last one when all are finished.
    int FurnishedCode() const;
    bool IsFinished(int code) const;
    float GetProgressOf(int code) const;

    static int NextCode(int code);                 // whether there is such an episode or not
    int GetNextEpisodeCode(int targetCode) const;  // by the older list of progress; -1: none
    const engine::Sprite* GetIngameBG() const;

    int currentEpisodeNo() const { return EpisodeCode::Number(FurnishedCode()); }
    int currentEpisodeSubNo() const { return EpisodeCode::SubNumber(FurnishedCode()); }
    static void Members(base::MembersOf<EpisodeDataLocal>& list);
};

}  // namespace QX
