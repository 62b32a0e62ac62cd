#pragma once

#include <cstdint>
#include <vector>

#include "base/members.h"

namespace QX {

// A mail whose gifts were taken.
struct SimpleMail {
    int Id = 0;
    std::int64_t ExpiredDateTicks = 0;  // 0: never
    base::UnknownMembers Unknown;

    static const base::MemberTable& Members();
};

struct MailDataLocal {
    bool FirstMail = false;  // the greeting was read
    std::vector<SimpleMail> Mid;
    base::UnknownMembers Unknown;

    static const base::MemberTable& Members();
};

}  // namespace QX
