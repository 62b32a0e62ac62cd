#pragma once

#include <string>

#include "base/members.h"
#include "base/reactive.h"

namespace QX {

struct ProfileDataLocal {
    static constexpr int NicknameChangeCost = 50;  // diamonds, from the third name on

    base::ReactiveProperty<std::string> NickName;     // empty while the player has none
    base::ReactiveProperty<int> nickNameChangeCount;  // the first name counts
    base::UnknownMembers Unknown;

    void SetNickName(const std::string& name);
    void AddNickNameChangeCount() { nickNameChangeCount.SetValue(nickNameChangeCount.Value() + 1); }
    static void Members(base::MembersOf<ProfileDataLocal>& list);
};

}  // namespace QX
