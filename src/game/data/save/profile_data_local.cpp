#include "game/data/save/profile_data_local.h"

namespace QX {

void ProfileDataLocal::SetNickName(const std::string& name) {
    NickName.SetValue(name);
    AddNickNameChangeCount();
}

const base::MemberTable& ProfileDataLocal::Members() {
    using Self = ProfileDataLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("NickName", &Self::NickName)
                                               .Add("nickNameChangeCount", &Self::nickNameChangeCount)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
