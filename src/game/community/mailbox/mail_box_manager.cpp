#include "game/community/mailbox/mail_box_manager.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "game/data/save/mail_data_local.h"
#include "game/data/save/user_data.h"
#include "game/server/net_manager.h"
#include "game/server/requests.h"
#include "game/server/save_at_once.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/util/debug.h"

namespace QX {

static void RemoveGreeting() {
    std::erase_if(MailBoxManager::MailDatas,
                  [](const DataMailBox& mail) { return mail.DummyType == DummyType::Firstmail; });
}

MailBoxManager::MailBoxManager(UserData& userData, UserDataSaveManager& saves, const GiftGiver& giver)
    : userData_(userData), saves_(saves), giver_(giver) {
    playing_ = this;
    RemoveGreeting();  // of the scene before, after which nobody logged in
    Recall(*userData.MailDataLocal);
}
MailBoxManager::~MailBoxManager() {
    if (playing_ == this) playing_ = nullptr;
}

// --- The list -------------------------------------------------------------------------------------------

void MailBoxManager::SetMailList(const List<RecvLogin::MessageInfo>& mails) {
    std::vector<DataMailBox> own = std::exchange(MailDatas, {});  // the greeting
    std::erase_if(own, [](const DataMailBox& mail) { return mail.DummyType == DummyType::Normal; });
    if (mails)
        for (const RecvLogin::MessageInfo& mail : *mails) MailDatas.emplace_back(mail);
    else
        GameUtils::Error("로그인 메일 데이터 로드 에러");
    std::ranges::move(own, std::back_inserter(MailDatas));
    if (playing_)
        Recall(*playing_->userData_.MailDataLocal);
    else
        Count();
}

// What the player's document knows of the letters that the server sent. Each scene asks anew, also without a
// new login.
void MailBoxManager::Recall(const MailDataLocal& known) {
    for (DataMailBox& mail : MailDatas) {
        const bool isGivenAway = mail.IsReceived || mail.IsPaidOut;
        mail.IsPaidOut = isGivenAway && known.IsAsked(mail.UniqueID);
        mail.IsReceived = known.ContainsMid(mail.UniqueServerID) || (isGivenAway && !mail.IsPaidOut);
    }
    Count();
}

void MailBoxManager::SetMail(const DataMailBox& mail) {
    const auto listed = std::ranges::find(MailDatas, mail.UniqueID, &DataMailBox::UniqueID);
    if (listed != MailDatas.end()) *listed = mail;
    Count();
}

void MailBoxManager::AddUpdateData() {
    RemoveGreeting();
    RecvLogin::DummyMessageInfo greeting;
    greeting.SetUpdateData();
    MailDatas.emplace_back(greeting).DummyType = DummyType::Firstmail;
    Count();
}

void MailBoxManager::AddDummyData() {
    using Sample = RecvLogin::DummyMessageInfo;
    for (const auto fill :
         {&Sample::SetDummyData, &Sample::SetDummyData2, &Sample::SetDummyData3, &Sample::SetDummyData4}) {
        Sample sample;
        (sample.*fill)();
        MailDatas.emplace_back(sample);
    }
}

void MailBoxManager::CleanUp() {
    MailDatas.clear();
    MailCount.SetValue(0);
}

void MailBoxManager::Count() {
    MailCount.SetValue(static_cast<int>(std::ranges::count_if(MailDatas, &DataMailBox::IsWaiting)));
}

// --- Claiming -------------------------------------------------------------------------------------------

// The server gives each letter away once. That it was asked is written down first, so that an answer that got
// lost can be made good after the next login.
base::Task<bool> MailBoxManager::AskServer(DataMailBox& mail) {
    MailDataLocal& known = *userData_.MailDataLocal;
    known.SetAsked(mail.UniqueID, true);
    saves_.Save();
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
    const base::Subscription together = UserDataSaveManager::Together();  // an offer among the gifts saves
    MailDataLocal& known = *userData_.MailDataLocal;
    if (mail.DummyType == DummyType::Firstmail) known.FirstMail = true;
    if (isFromServer) {
        known.SetAsked(mail.UniqueID, false);
        known.AddMid(mail.UniqueServerID, mail.ExpiredDateTicks);
    }
    mail.IsReceived = true;
    SetMail(mail);
    for (const Gift& gift : mail.Gifts) giver_.Grant(gift, from);
    SaveAtOnce();
    co_return mail.Gifts;
}

}  // namespace QX
