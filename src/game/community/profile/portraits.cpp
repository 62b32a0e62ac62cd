/*
 * Tries the chosen picture, then a DataFakeFriend's name, and falls back to a numbered face.
 */
#include "game/community/profile/portraits.h"

#include <cstdlib>
#include <string>

#include "game/assets/atlas_setting.h"

namespace QX {

const engine::Sprite* Portraits::Of(const ListedFriend& listed) {
    constexpr int plants = 6;
    const FriendRecord& record = RecordOf(listed);
    const auto* const villager = std::get_if<DataFakeFriend>(&listed);
    for (const std::string& key : {record.ProfileImg, villager ? villager->CurrentName : std::string()})
        if (const engine::Sprite* const face = AtlasSetting::GetFace(key)) return face;
    // The remainder comes before abs, so the lowest integer cannot overflow: -8 gives -2, then 2,
    // and face "3".
    return AtlasSetting::GetFace(std::to_string(std::abs(record.UniqueID % plants) + 1));
}

}  // namespace QX
