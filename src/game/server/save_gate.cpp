/*
 * Decides whether the player's document may be saved, from the state, the holds, the absences and
 * a question that may be under way. Compare logs in, weighs the server's copy against the document
 * and settles the state; MaySendToServer runs it before a send and calls for the title if the
 * server is further. The running Compare owns a token that question_ only watches, so resetting
 * question_ makes its answer void.
 */
#include "game/server/save_gate.h"

#include <utility>

#include "base/message_broker.h"
#include "game/data/save/user_data.h"
#include "game/data/save/what_was_played.h"
#include "game/server/server_copy.h"
#include "game/server/server_login.h"
#include "game/server/user_data_save_manager.h"

namespace QX {

void SaveGate::Settle(SaveState state) {
    // A Compare that still waits for its login then leaves the state set here alone.
    question_.reset();
    state_ = state;
}

base::Subscription SaveGate::Hold() {
    question_.reset();  // the answer would be older than what the hold is for
    // Holds are counted, so several may overlap; saving is free again when the last one ends. The
    // gate must outlive the subscriptions, which point back to it.
    ++holds_;
    return base::Subscription([this] { --holds_; });
}

base::Subscription SaveGate::HoldWhileAway() {
    ++absences_;
    return base::Subscription([this] { --absences_; });
}

base::Task<bool> SaveGate::MaySendToServer(const UserData& played) {
    if (IsHeld() || !question_.expired()) co_return false;
    if (state_ == SaveState::HeldBack || state_ == SaveState::Replaced) co_return false;
    if (!co_await Compare(played)) {
        if (IsAway())
            state_ = SaveState::NotCompared;  // it is asked again when he is back
        else
            base::Publish(ServerIsFurther());
    }
    // Asked again because a hold may have begun during the login. After a failed login the state
    // is NotCompared, so the answer is no as well.
    co_return !IsHeld() && State() == SaveState::Playing;
}

base::Task<bool> SaveGate::Compare(const UserData& played) {
    if (state_ == SaveState::Replaced) co_return true;  // this one is over, whatever the server says
    state_ = SaveState::NotCompared;
    // The token lives as long as this coroutine; if that is destroyed while it waits, State() no
    // longer says Comparing.
    const auto question = std::make_shared<char>();
    question_ = question;
    const auto serverJson = co_await login_.LogIn();
    // Either the question was forgotten, and lock gives null, or a later Compare has put its own
    // token there. In both cases this answer must not touch the state.
    if (question_.lock() != question) co_return true;
    question_.reset();
    if (!serverJson) co_return true;
    if (IsServerFurther(played, *serverJson)) {
        state_ = SaveState::HeldBack;
        co_return false;
    }
    // A newer program's copy blocks sending but doesn't call for the title, hence true together
    // with HeldBack.
    const bool mustStay = UserDataSaveManager::IsFromNewerProgram(*serverJson);
    state_ = mustStay ? SaveState::HeldBack : SaveState::Playing;
    co_return true;
}

bool SaveGate::IsServerFurther(const UserData& played, std::string_view serverJson) const {
    const auto server = UserDataSaveManager::LoadServerCopy(serverJson);
    if (!server) {
        copy_.Agree({});
        return false;
    }
    // PlayerDecides counts as further too: the choice is made at the title, not here.
    if (copy_.Compare(played, *server) != ServerCopy::GoesOn::Local) return true;
    copy_.Agree(WhatWasPlayed(*server));
    return false;
}

}  // namespace QX
