#include "game/community/profile/portraits.h"

#include <cstdlib>
#include <string>

#include "engine/ui/image.h"

namespace QX {

const engine::Sprite* Portraits::Find(std::string_view key) {
    return engine::FindSprite("Faces/Face_" + std::string(key));
}

const engine::Sprite* Portraits::Of(const ListedFriend& listed) {
    constexpr int plants = 6;
    const FriendRecord& record = RecordOf(listed);
    const auto* const villager = std::get_if<DataFakeFriend>(&listed);
    for (const std::string& key : {record.ProfileImg, villager ? villager->CurrentName : std::string()})
        if (const engine::Sprite* const face = key.empty() ? nullptr : Find(key)) return face;
    return Find(std::to_string(std::abs(record.UniqueID % plants) + 1));
}

}  // namespace QX
