#pragma once

#include <optional>
#include <set>
#include <vector>

#include "base/reactive.h"
#include "base/task.h"
#include "game/community/mailbox/data_mail_box.h"

namespace QX {

struct MailDataLocal;
struct UserData;
class UserDataSaveManager;

// The player's mails. The list is the last login's and outlives the game scene; what was claimed is
// remembered in the player's document too.
class MailBoxManager final {
  public:
    MailBoxManager(UserData& userData, UserDataSaveManager& saves, const GiftGiver& giver);
    ~MailBoxManager();

    static inline std::vector<DataMailBox> MailDatas;
    static inline base::ReactiveProperty<int> MailCount;  // those that can be claimed, as of the last change

    static void SetMailList(const List<RecvLogin::MessageInfo>& mails);
    static void SetMail(const DataMailBox& mail);  // in place of the one with its id
    static void AddUpdateData();                   // the greeting
    static void AddDummyData();                    // samples for development
    static void CleanUp();

    // Takes what lies in the letter, once, and saves. Without an answer of the server the player is told, and
    // the letter stays. The gifts it gave, which may differ from those that were announced; nothing when it
    // failed.
    base::Task<std::optional<std::vector<Gift>>> Claim(DataMailBox mail, engine::Vec2 from);
    bool IsClaiming(int uniqueID) const { return claiming_.contains(uniqueID); }

  private:
    static void Recall(const MailDataLocal& known);
    static void Count();
    base::Task<bool> AskServer(DataMailBox& mail);

    static inline const MailBoxManager* playing_ = nullptr;  // of the present game scene
    UserData& userData_;
    UserDataSaveManager& saves_;
    const GiftGiver& giver_;
    std::set<int> claiming_;
};

}  // namespace QX
