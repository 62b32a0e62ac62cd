#pragma once

#include <vector>

#include "base/reactive.h"
#include "game/community/mailbox/data_mail_box.h"

namespace QX {

struct MailDataLocal;

// The player's letters: those that the last login brought, and the greeting. They outlive the game scene;
// what was claimed is remembered in the player's document.
class MailList {
  public:
    MailList();  // hears of each login

    const std::vector<DataMailBox>& Mails() const { return mails_; }
    // Those that can be claimed, as of the last change.
    const base::ReactiveProperty<int>& Count() const { return count_; }

    void SetMailList(const List<RecvLogin::MessageInfo>& mails);
    void SetMail(const DataMailBox& mail);  // in place of the one with its id
    void AddUpdateData();                   // the greeting
    void AddDummyData();                    // samples for development

    // The document of whoever plays from now on; null when his scene ends.
    void SetPlayer(const MailDataLocal* known);

  private:
    void RemoveGreeting();
    void Recall();
    void CountWaiting();

    std::vector<DataMailBox> mails_;
    base::ReactiveProperty<int> count_;
    const MailDataLocal* known_ = nullptr;
    base::Subscription logins_;
};

}  // namespace QX
