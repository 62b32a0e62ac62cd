#pragma once

#include <span>
#include <string>
#include <vector>

#include "game/data/episode/decoration_slot.h"

namespace QX {

// The episode that is being furnished, as the tables and the player's save describe it. Made anew by each
// loading.
struct EpisodeData {
    int episodeNo = 0;
    int episodeSubNo = 0;
    std::vector<DecorationItemSlot> listDecorationSlots;  // each at the place of its number
    int episodeLocationType = 0;
    const engine::Sprite* spriteMainBG = nullptr;
    const engine::Sprite* blutprintImg = nullptr;
    const engine::Sprite* ingameBG = nullptr;
    CutsceneDataContainer cutscenePrologue;
    CutsceneDataContainer cutsceneEpilogue;

    // From the tables; the pictures are those of the atlas.
    static EpisodeData FromTables(int episodeNo, int episodeSubNo, const std::string& atlas);

    int EpisodeCode() const;
    void Add(DecorationItemSlot slot) { listDecorationSlots.push_back(std::move(slot)); }
    DecorationItemSlot* FindSlot(int position);
    // Takes over what is saved: -1 for nothing, else the variant's number from 1.
    void UpdateProgressData(std::span<const int> saved);
    void UpdateProgressSlotData(int position, int variant);
    int GetAllSlotCount() const { return static_cast<int>(listDecorationSlots.size()); }
    int GetUnableSlotCount() const;
    void UpdateSlotList(std::span<const AlteredDecorationItemSlotInfo> records);
    bool IsOutsideEpisode() const { return episodeLocationType == 1; }
};

}  // namespace QX
