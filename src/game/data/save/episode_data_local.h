#pragma once

#include <map>
#include <string>
#include <vector>

#include "base/members.h"

namespace QX {

// An episode's code is 10000 + number * 10 + sub-number.
namespace EpisodeCode {
constexpr int Number(int code) {
    return code / 10 - code / 10000 * 1000;
}
constexpr int SubNumber(int code) {
    return code % 10;
}
}  // namespace EpisodeCode

struct EpisodeProgressInfo {
    int episodeCode = 0;
    int episodeClearReward = 0;
    bool isProloguePlayed = false;
    bool isEpiloguePlayed = false;
    bool isOpened = false;
    std::vector<int> selectedSlotItems;  // by slot: -1 for nothing, else the variant's number from 1
    base::UnknownMembers Unknown;

    EpisodeProgressInfo() = default;
    explicit EpisodeProgressInfo(int slotCount)
        : selectedSlotItems(static_cast<std::size_t>(slotCount), -1) {}

    int episodeNo() const { return EpisodeCode::Number(episodeCode); }
    int episodeSubNo() const { return EpisodeCode::SubNumber(episodeCode); }
    std::string episodeTitleKey() const { return "EP" + std::to_string(episodeCode) + "_Title"; }
    std::string episodeDescKey() const { return "EP" + std::to_string(episodeCode) + "_Description"; }
    static const base::MemberTable& Members();
};

struct EpisodeDataLocal {
    int currentEpisodeCode = 0;
    int lastEpisodeCode = 0;
    int finalEpisodeCode = 0;
    std::vector<EpisodeProgressInfo> episodeProgressInfo;
    std::map<int, EpisodeProgressInfo> EpisodeSaveData;  // by code
    base::UnknownMembers Unknown;

    int currentEpisodeNo() const { return EpisodeCode::Number(currentEpisodeCode); }
    int currentEpisodeSubNo() const { return EpisodeCode::SubNumber(currentEpisodeCode); }
    static const base::MemberTable& Members();
};

}  // namespace QX
