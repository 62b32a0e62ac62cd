/*
 * Holds the account's id in memory, keeps it in the device's store and passes it on to crash
 * reports and analytics. Construction registers the one instance and reads the stored id; SetId
 * replaces it later and tells the listeners.
 */
#include "game/data/save/user_id_manager.h"

#include <string>

#include "base/message_broker.h"
#include "game/util/debug.h"
#include "game/util/save_util.h"
#include "platform/key_value_store.h"
#include "platform/reports.h"

namespace QX {

void UserIdManager::UserIdUpdate::Publish() {
    base::Publish(UserIdUpdate());
}

base::Observable<base::Unit> UserIdManager::UserIdUpdate::Receive() {
    return base::Receive<UserIdUpdate>().BatchFrame();
}

UserIdManager::UserIdManager(platform::CrashReports* crashes, platform::Analytics* analytics)
    : crashes_(crashes), analytics_(analytics) {
    instance_ = this;
    ReadStored();
}

void UserIdManager::ReadStored() {
    // Reset first, so that a missing store, a missing entry or a failed reading all leave 0, which
    // means no account.
    Id = 0;
    try {
        if (const auto* store = platform::KeyValueStore::Device()) Id = store->FindInteger(Key).value_or(0);
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Reading the account's id failed");
    }
    TellServices();
}

void UserIdManager::SetId(std::int64_t id) {
    // Id changes before the message goes out, so a receiver that reads it finds the new one.
    Id = id;
    SaveUtil::Save(Key, id);
    UserIdUpdate::Publish();
    TellServices();
}

void UserIdManager::TellServices() const {
    // An id of 0 is not passed on, so after SetId(0) the services have heard nothing new.
    if (EmptyId()) return;
    const std::string id = std::to_string(Id);
    if (crashes_) crashes_->SetUserId(id);
    if (analytics_) analytics_->SetUserId(id);
}

}  // namespace QX
