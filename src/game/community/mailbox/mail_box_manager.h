#pragma once

#include <utility>
#include <vector>

#include "game/server/replies.h"

namespace QX {

// The player's mails, as the last login brought them.
class MailBoxManager final {
  public:
    static inline std::vector<RecvLogin::MessageInfo> MailDatas;

    static void SetMailList(List<RecvLogin::MessageInfo> mails) {
        MailDatas = std::move(mails).value_or(std::vector<RecvLogin::MessageInfo>());
    }
    static void CleanUp() { MailDatas.clear(); }
};

}  // namespace QX
