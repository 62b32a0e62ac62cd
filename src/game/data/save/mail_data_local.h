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

    static void Members(base::MembersOf<SimpleMail>& list);
};

struct MailDataLocal {
    bool FirstMail = false;  // the greeting was read
    std::vector<SimpleMail> Mid;
    // Letters whose gifts were asked for and did not come yet, by their ids at the server. It may have given
    // them away all the same, and its answer got lost.
    std::vector<int> Asked;
    base::UnknownMembers Unknown;

    bool ContainsMid(int id) const;
    void AddMid(int id, std::int64_t expiredDateTicks);  // and forgets those that are past their time
    bool IsAsked(int id) const;
    void SetAsked(int id, bool asked);

    static void Members(base::MembersOf<MailDataLocal>& list);
};

}  // namespace QX
