#include "game/community/mailbox/mail_box_manager.h"

#include <utility>

#include "game/community/mailbox/mail_list.h"
#include "game/data/save/mail_data_local.h"
#include "game/data/save/user_data.h"
#include "game/server/net_manager.h"
#include "game/server/requests.h"
#include "game/server/save_at_once.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/dialog/ui_view_dialog.h"

namespace QX {

MailBoxManager::MailBoxManager(UserData& userData, UserDataSaveManager& saves, const GiftGiver& giver,
                               MailList& list)
    : userData_(userData), saves_(saves), giver_(giver), list_(list) {
    list_.SetPlayer(&*userData.MailDataLocal);
}
MailBoxManager::~MailBoxManager() {
    list_.SetPlayer(nullptr);
}

// The server gives each letter away once. That it was asked is written down first, so that an answer that got
// lost can be made good after the next login. Where nothing can be written, the letter waits: what it holds
// would go with a game that is not saved.
base::Task<bool> MailBoxManager::AskServer(DataMailBox& mail) {
    MailDataLocal& known = *userData_.MailDataLocal;
    known.SetAsked(mail.UniqueID, true);
    if (!saves_.Save()) co_return false;
    const auto reply = co_await NetManager::AsyncPost<RecvTryGetMail>(ReqTryGetMail(mail.UniqueID));
    if (!reply.result || !reply.data) co_return false;
    mail.SetRewardInfos(reply.data->rewardInfo);
    co_return true;
}

base::Task<std::optional<std::vector<Gift>>> MailBoxManager::Claim(DataMailBox mail, engine::Vec2 from) {
    if (!claiming_.insert(mail.UniqueID).second) co_return std::nullopt;
    const base::Subscription end([this, id = mail.UniqueID] { claiming_.erase(id); });

    const bool isFromServer = mail.DummyType == DummyType::Normal;
    if (isFromServer && !mail.IsPaidOut && !co_await AskServer(mail)) {
        UIViewDialog::Instance->DialogForget("MailBox_NetworkFailDescription", "UINameKey_MailBox");
        co_return std::nullopt;
    }
    const base::Subscription together = saves_.Together();  // an offer among the gifts saves
    MailDataLocal& known = *userData_.MailDataLocal;
    if (mail.DummyType == DummyType::Firstmail) known.FirstMail = true;
    if (isFromServer) {
        known.SetAsked(mail.UniqueID, false);
        known.AddMid(mail.UniqueServerID, mail.ExpiredDateTicks);
    }
    mail.IsReceived = true;
    list_.SetMail(mail);
    for (const Gift& gift : mail.Gifts) giver_.Grant(gift, from);
    SaveAtOnce();
    co_return mail.Gifts;
}

}  // namespace QX
