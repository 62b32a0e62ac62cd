#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/members.h"
#include "engine/draw/sprite.h"
#include "game/data/episode/cutscene_data.h"

namespace QX {

struct DecorationItem {
    int itemID = 0;
};

// A thing that can stand in a slot.
struct DecorationItemDetail : DecorationItem {
    std::string spriteName;
    std::string prefItem;  // template of one that moves; empty: only the picture
};

// Newer prices and priorities for a slot.
struct AlteredDecorationItemSlotInfo {
    int slotID = 0;
    int price = 0;
    int priority_1 = 0;
    int priority_2 = 0;
    std::uint32_t version = 0;
    static void Members(base::MembersOf<AlteredDecorationItemSlotInfo>& list);
};

// What the tables say about a place to furnish.
struct DecorationItemSlotInfo {
    int slotID = 0;  // the episode's code and the slot's number from 1
    std::string itemName;
    int slotCategory = 0;
    int slotType = 0;
    std::array<float, 3> iconPos{};
    int price = 0;
    int layerPriority = 0;  // higher ones are drawn above, and furnished later
    int priority_1 = 0;
    int priority_2 = 0;
    int use = 0;  // 0: not offered; it stands there from the beginning
    int rewardXp = 0;
    bool hasDefaultImage = false;  // a picture for the time before
    std::vector<DecorationItemDetail> itemList;
    std::optional<CutsceneDataContainer> cutscene;  // told when it is furnished
    std::string slotAtlas, episodeAtlas;

    int SlotIndex() const { return slotID % 100 - 1; }
};

// A place to furnish, and what stands there now.
struct DecorationItemSlot : DecorationItemSlotInfo {
    static constexpr int Demolition = 1;  // the category of what is only cleared away, free of charge

    std::uint32_t slotVersion = 0;
    int CurrnetSelectedItemIdx = -1;  // the variant; any negative number: nothing yet

    std::uint32_t SlotVersion() const { return slotVersion == 0 ? 1 : slotVersion; }
    int GetCurrentSelectedItemIdx() const { return CurrnetSelectedItemIdx; }
    void SelectDecorationItem(int index) { CurrnetSelectedItemIdx = index; }
    bool IsPlaced() const { return CurrnetSelectedItemIdx >= 0; }
    bool IsDemolitionSlot() const { return slotCategory == Demolition; }

    // Null where there is nothing to show.
    const engine::Sprite* GetSlotDecorationImage() const;
    const engine::Sprite* GetSlotDecorationImage(int index) const;
    const engine::Sprite* GetDefaultDecorationImage() const;
    const std::string* TryGetAnimationObj(int index) const;

    void UpdateSlotInfo(const AlteredDecorationItemSlotInfo& record);  // when it is newer

  private:
    const std::string* GetSlotDecorationAnimatopmObject(int index) const;
};

}  // namespace QX
