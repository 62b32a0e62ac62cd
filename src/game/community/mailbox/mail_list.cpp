/*
 * Keeps the letters from scene to scene and publishes how many wait. A login replaces the server's
 * letters, and the player's document then settles which of them are claimed and which are still
 * owed. A login, a new document, a replaced letter and the greeting each take the count anew.
 */
#include "game/community/mailbox/mail_list.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "base/message_broker.h"
#include "game/data/save/mail_data_local.h"
#include "game/server/server_login.h"
#include "game/util/debug.h"

namespace QX {

MailList::MailList()
    : logins_(
          base::Receive<LoggedIn>().Subscribe([this](const LoggedIn& login) { SetMailList(login.Mails); })) {}

void MailList::SetMailList(const List<RecvLogin::MessageInfo>& mails) {
    std::vector<DataMailBox> own = std::exchange(mails_, {});  // the greeting
    std::erase_if(own, [](const DataMailBox& mail) { return mail.DummyType == DummyType::Normal; });
    if (mails)
        for (const RecvLogin::MessageInfo& mail : *mails) mails_.emplace_back(mail);
    else
        GameUtils::Error("로그인 메일 데이터 로드 에러");
    // Letters that did not come from the server go behind those that did. When a login brings no
    // list, they are all that remains.
    std::ranges::move(own, std::back_inserter(mails_));
    Recall();
}

void MailList::SetPlayer(const MailDataLocal* known) {
    known_ = known;
    if (!known) return;
    RemoveGreeting();  // of the scene before, after which nobody logged in
    Recall();
}

// What the player's document knows of the letters that the server sent. Each scene asks anew, also without a
// new login.
void MailList::Recall() {
    if (known_)
        for (DataMailBox& mail : mails_) {
            // Read before either flag is overwritten, so that a second run gives the same result.
            // A letter the server calls read, but whose asking is still noted, becomes paid out
            // and not received, and so can be claimed without asking again. Once its server id is
            // in the document, it is received.
            const bool isGivenAway = mail.IsReceived || mail.IsPaidOut;
            mail.IsPaidOut = isGivenAway && known_->IsAsked(mail.UniqueID);
            mail.IsReceived = known_->ContainsMid(mail.UniqueServerID) || (isGivenAway && !mail.IsPaidOut);
        }
    CountWaiting();
}

void MailList::SetMail(const DataMailBox& mail) {
    const auto listed = std::ranges::find(mails_, mail.UniqueID, &DataMailBox::UniqueID);
    // A login may have replaced the list while a claim was under way; a letter that is gone is not
    // added again.
    if (listed != mails_.end()) *listed = mail;
    CountWaiting();
}

void MailList::RemoveGreeting() {
    std::erase_if(mails_, [](const DataMailBox& mail) { return mail.DummyType == DummyType::Firstmail; });
}

void MailList::AddUpdateData() {
    RemoveGreeting();
    RecvLogin::DummyMessageInfo greeting;
    greeting.SetUpdateData();
    // The constructor marks it as Dummy. As Firstmail it is found by RemoveGreeting, and its claim
    // is noted in the document.
    mails_.emplace_back(greeting).DummyType = DummyType::Firstmail;
    CountWaiting();
}

void MailList::AddDummyData() {
    using Sample = RecvLogin::DummyMessageInfo;
    for (const auto fill :
         {&Sample::SetDummyData, &Sample::SetDummyData2, &Sample::SetDummyData3, &Sample::SetDummyData4}) {
        Sample sample;
        (sample.*fill)();
        mails_.emplace_back(sample);
    }
}

void MailList::CountWaiting() {
    count_.SetValue(static_cast<int>(std::ranges::count_if(mails_, &DataMailBox::IsWaiting)));
}

}  // namespace QX
