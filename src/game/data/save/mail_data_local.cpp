/*
 * Remembers by id which mails had their gifts taken and which were asked for without an answer, in
 * two lists that do not touch each other. Moving an id from one to the other takes the caller both
 * AddMid and SetAsked.
 */
#include "game/data/save/mail_data_local.h"

#include <algorithm>

#include "game/util/game_time.h"

namespace QX {

bool MailDataLocal::ContainsMid(int id) const {
    return std::ranges::find(Mid, id, &SimpleMail::Id) != Mid.end();
}

void MailDataLocal::AddMid(int id, std::int64_t expiredDateTicks) {
    if (ContainsMid(id)) return;
    Mid.push_back({id, expiredDateTicks, {}});
    const std::int64_t now = GameUtils::GetGameTime().Ticks();
    // The sweep runs after the push, so a mail added past its time goes again in the same call.
    // One that expires exactly now stays.
    std::erase_if(Mid, [now](const SimpleMail& mail) {
        return mail.ExpiredDateTicks != 0 && mail.ExpiredDateTicks < now;
    });
}

bool MailDataLocal::IsAsked(int id) const {
    return std::ranges::find(Asked, id) != Asked.end();
}

void MailDataLocal::SetAsked(int id, bool asked) {
    // Erasing first keeps an id from being listed twice.
    std::erase(Asked, id);
    if (asked) Asked.push_back(id);
}

void SimpleMail::Members(base::MembersOf<SimpleMail>& list) {
    list.Add("Id", &SimpleMail::Id)
        .Add("ExpiredDateTicks", &SimpleMail::ExpiredDateTicks)
        .KeepUnknown(&SimpleMail::Unknown);
}

void MailDataLocal::Members(base::MembersOf<MailDataLocal>& list) {
    list.Add("FirstMail", &MailDataLocal::FirstMail)
        .Add("Mid", &MailDataLocal::Mid)
        .AddUnlessEmpty("Asked", &MailDataLocal::Asked)
        .KeepUnknown(&MailDataLocal::Unknown);
}

}  // namespace QX
