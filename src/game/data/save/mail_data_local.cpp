#include "game/data/save/mail_data_local.h"

namespace QX {

const base::MemberTable& SimpleMail::Members() {
    using Self = SimpleMail;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("Id", &Self::Id)
                                               .Add("ExpiredDateTicks", &Self::ExpiredDateTicks)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& MailDataLocal::Members() {
    using Self = MailDataLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("FirstMail", &Self::FirstMail)
                                               .Add("Mid", &Self::Mid)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX
