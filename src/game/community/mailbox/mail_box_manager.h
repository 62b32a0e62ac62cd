#pragma once

#include <optional>
#include <set>
#include <vector>

#include "base/task.h"
#include "game/community/mailbox/data_mail_box.h"

namespace QX {

class MailList;
struct UserData;
class UserDataSaveManager;

// Claims the letters of the MailList for whoever plays.
class MailBoxManager final {
  public:
    MailBoxManager(UserData& userData, UserDataSaveManager& saves, const GiftGiver& giver, MailList& list);
    ~MailBoxManager();
    MailBoxManager(const MailBoxManager&) = delete;
    MailBoxManager& operator=(const MailBoxManager&) = delete;

    // Takes what lies in the letter, once, and saves. Without an answer of the server the player is told, and
    // the letter stays. The gifts it gave, which may differ from those that were announced; nothing when it
    // failed.
    base::Task<std::optional<std::vector<Gift>>> Claim(DataMailBox mail, engine::Vec2 from);
    bool IsClaiming(int uniqueID) const { return claiming_.contains(uniqueID); }

  private:
    base::Task<bool> AskServer(DataMailBox& mail);

    UserData& userData_;
    UserDataSaveManager& saves_;
    const GiftGiver& giver_;
    MailList& list_;
    std::set<int> claiming_;
};

}  // namespace QX
