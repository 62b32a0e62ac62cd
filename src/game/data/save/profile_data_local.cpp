/*
 * Changes the player's name and counts the change, even when the new name equals the old;
 * listeners to NickName run before the count rises.
 */
#include "game/data/save/profile_data_local.h"

namespace QX {

void ProfileDataLocal::SetNickName(const std::string& name) {
    NickName.SetValue(name);
    AddNickNameChangeCount();
}

void ProfileDataLocal::Members(base::MembersOf<ProfileDataLocal>& list) {
    list.Add("NickName", &ProfileDataLocal::NickName)
        .Add("nickNameChangeCount", &ProfileDataLocal::nickNameChangeCount)
        .KeepUnknown(&ProfileDataLocal::Unknown);
}

}  // namespace QX
