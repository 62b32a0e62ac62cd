#include "game/server/save_gate.h"

#include <utility>

#include "base/message_broker.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_data_extensions.h"
#include "game/data/save/user_id_manager.h"
#include "game/server/net_manager.h"
#include "game/server/replies.h"
#include "game/server/requests.h"
#include "game/server/user_data_save_manager.h"

namespace QX {

SaveGate& SaveGate::Instance() {
    static SaveGate gate;
    return gate;
}

void SaveGate::Settle(SaveState state) {
    question_.reset();
    state_ = state;
}

base::Subscription SaveGate::Hold() {
    question_.reset();  // the answer would be older than what the hold is for
    ++holds_;
    return base::Subscription([] { --Instance().holds_; });
}

base::Task<bool> SaveGate::MaySendToServer() {
    if (IsHeld() || !question_.expired()) co_return false;
    const bool isKnown = state_ != SaveState::NotCompared && state_ != SaveState::DocumentLost;
    if (!isKnown && !co_await Compare()) base::Publish(ServerIsFurther());
    co_return !IsHeld() && State() == SaveState::Playing;
}

base::Task<bool> SaveGate::Compare() {
    if (state_ == SaveState::Replaced) co_return true;  // this one is over, whatever the server says
    if (state_ != SaveState::DocumentLost) state_ = SaveState::NotCompared;
    const auto question = std::make_shared<char>();
    question_ = question;
    const auto reply = co_await NetManager::AsyncPost<RecvLogin>(ReqLogin());
    if (question_.lock() != question || !UserData::Instance) co_return true;
    question_.reset();
    if (!reply.result) co_return true;
    if (IsServerFurther(reply.saveData)) {
        if (state_ != SaveState::DocumentLost) state_ = SaveState::HeldBack;
        co_return false;
    }
    const bool mustStay = UserDataSaveManager::IsFromNewerProgram(reply.saveData);
    state_ = mustStay ? SaveState::HeldBack : SaveState::Playing;
    co_return true;
}

bool SaveGate::IsServerFurther(std::string_view serverJson) const {
    if (state_ == SaveState::DocumentLost) return UserDataSaveManager::LoadServerCopy(serverJson) != nullptr;
    return !UserDataExtensions::LocalIsLatest(*UserData::Instance, serverJson);
}

}  // namespace QX
