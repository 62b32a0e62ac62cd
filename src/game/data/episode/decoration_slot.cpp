/*
 * Picks the picture and animation of a decoration slot from its state and item list, and takes
 * over newer slot records. Pictures come from the episode's atlas through FindSprite; a null
 * result means there is nothing to draw.
 */
#include "game/data/episode/decoration_slot.h"

#include "base/format.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "game/data/episode/global_functions.h"
#include "game/util/debug.h"

namespace QX {

static const engine::Sprite* FindSprite(const std::string& atlas, const std::string& name) {
    return engine::App::Instance()->Sprites().Find(atlas, name);
}

const engine::Sprite* DecorationItemSlot::GetSlotDecorationImage() const {
    if (!IsPlaced()) return GetDefaultDecorationImage();
    if (IsDemolitionSlot()) return nullptr;
    // While use is 0 the entry at index 1 is shown, otherwise the selected one; an index outside
    // the list gives null.
    return GetSlotDecorationImage(use == 0 ? 1 : CurrnetSelectedItemIdx);
}

const engine::Sprite* DecorationItemSlot::GetSlotDecorationImage(int index) const {
    if (index < 0 || index >= std::ssize(itemList)) return nullptr;
    return FindSprite(episodeAtlas, itemList[static_cast<size_t>(index)].spriteName);
}

const engine::Sprite* DecorationItemSlot::GetDefaultDecorationImage() const {
    // The default picture is named by ten times the slot's ID: slot 7 asks for 70.
    return hasDefaultImage ? FindSprite(episodeAtlas, GlobalFunctions::GetSlotImageName(slotID * 10))
                           : nullptr;
}

const std::string* DecorationItemSlot::TryGetAnimationObj(int index) const {
    // The first entry speaks for the whole slot: without an animation there, none is looked up.
    if (index < 0 || itemList.empty() || itemList.front().prefItem.empty()) return nullptr;
    return GetSlotDecorationAnimatopmObject(index);
}

const std::string* DecorationItemSlot::GetSlotDecorationAnimatopmObject(int index) const {
    return index < std::ssize(itemList) ? &itemList[static_cast<size_t>(index)].prefItem : nullptr;
}

void DecorationItemSlot::UpdateSlotInfo(const AlteredDecorationItemSlotInfo& record) {
    if (record.slotID != slotID) return Debug::LogError(base::Format("{0} slot sync error!", {slotID}));
    if (record.version < SlotVersion())
        return Debug::LogError(
            base::Format("{0} slot version sync error! : {1}, {2}", {slotID, SlotVersion(), record.version}));
    // At version 3, a record of version 2 is logged and dropped, 3 changes nothing and 4 replaces
    // price and priorities.
    if (record.version == SlotVersion()) return;
    slotVersion = record.version;
    price = record.price;
    priority_1 = record.priority_1;
    priority_2 = record.priority_2;
}

}  // namespace QX
