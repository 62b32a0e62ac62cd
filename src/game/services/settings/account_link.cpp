/*
 * Links the game on this device to an account of an outside service and settles which game goes on
 * if the server holds one too. A click runs through the sign-in, the question to the server,
 * perhaps a choice by the player, a save to the server and last the store on the device.
 * ButtonPlatform owns this course, and its subclasses supply the sign-in and the place of their
 * id. Each step reports failure as an empty id or false, and TryLogin alone turns the outcome into
 * a message.
 */
#include "game/services/settings/account_link.h"

#include <memory>
#include <optional>
#include <stdexcept>

#include "engine/ui/members.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_data_extensions.h"
#include "game/data/save/user_id_manager.h"
#include "game/data/save/what_was_played.h"
#include "game/server/net_manager.h"
#include "game/server/replies.h"
#include "game/server/requests.h"
#include "game/server/save_gate.h"
#include "game/server/server_copy.h"
#include "game/server/server_login.h"
#include "game/server/user_data_save_manager.h"
#include "game/services/settings/ui_view_platform_login_success.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/dialog/ui_view_user_data_diff.h"
#include "game/ui/indicator.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/ui_view_manager.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"
#include "platform/key_value_store.h"
#include "platform/sign_in.h"

namespace QX {

static const char* SuccessTermOf(PlatformLoginType type) {
    switch (type) {
        case PlatformLoginType::Google:
            return "Popup_desc_googlesuccess";
        case PlatformLoginType::Apple:
            return "Popup_desc_applesuccess";
        case PlatformLoginType::Facebook:
            return "Popup_desc_fbsuccess";
    }
    throw std::logic_error("there is no such service to sign in");
}

// --- The button -----------------------------------------------------------------------------------------

void ButtonPlatform::Construct(base::Container& scene) {
    scene_ = &scene;
    logins_ = &scene.Resolve<PlatformLoginManager>();
    account_ = &scene.Resolve<UserIdManager>();
    views_ = &scene.Resolve<UIViewManager>();
}

void ButtonPlatform::OnCreated() {
    // The return keeps a button without a service from subscribing to clicks after its object was
    // given up.
    if (!HasService()) return GetObject().Destroy();
    Subscriptions() += OnClickSoundAsObservable(*button_).Subscribe([this](base::Unit) { OnClick(); });
}

void ButtonPlatform::OnEnabled() {
    // The text is chosen at each enabling, so a link made while the button is shown doesn't change
    // it at once.
    textStatus_->SetTerm(IsLogin() ? termAlreadyLogin_ : termLogin_);
}

void ButtonPlatform::OnClick() {
    // The sign-in and the server take time, and a second click may come meanwhile; the count of
    // running tasks keeps a second linking from starting beside the first.
    if (!IsLogin() && GetLife().RunningTasks() == 0) base::Start(GetLife(), TryLogin());
}

// --- Linking --------------------------------------------------------------------------------------------

base::Task<> ButtonPlatform::TryLogin() {
    busy_ = scene_->Resolve<IIndicator>().ScopeLock();
    // This ends whatever lock busy_ holds when the coroutine is left, by whichever way. That
    // matters because AskWhichGoesOn replaces the lock taken above with a new one.
    const base::Subscription end([this] { busy_.End(); });
    const std::string id = co_await SignIn();
    PlatformLoginId ids;
    IdIn(ids) = id;
    // The hold lasts from here to the end of the coroutine, so it spans the exchange with the
    // server, the player's choice and Store, which settles the same gate.
    const base::Subscription hold = scene_->Resolve<SaveGate>().Hold();
    if (!id.empty() && co_await AsyncServer(ids))
        AsyncLoginSuccessMoveTitle();
    else
        FailedLogin();
}

base::Task<bool> ButtonPlatform::AsyncServer(PlatformLoginId ids) {
    const UserData& local = scene_->Resolve<UserData>();
    // What the server's game had been when the player was last asked. Empty at first, it equals no
    // string, so the first round can't end by that comparison.
    std::optional<std::string> shown;
    bool takesServer = false;
    RecvLogin reply;
    std::unique_ptr<UserData> server;
    // Another device may play on while he chooses: then he is asked again.
    for (;;) {
        // The server is asked again after each choice. If the player chose while it held A and it
        // still holds A, his choice stands; if it now holds B, he is asked about B. The reply used
        // below is thus the latest.
        reply = co_await ServerLogin::Ask(&ids);
        if (!reply.result || !reply.myInfo) co_return false;
        views_->HideAll();
        if (reply.saveData.empty()) co_return co_await AsyncSave(local, reply.myInfo->uid, ids);
        server = UserDataSaveManager::LoadServerCopy(reply.saveData);
        if (!server) co_return false;  // nobody can read it here: it stays as it is
        const std::string there = WhatWasPlayed(*server);
        if (there == shown) break;
        // No question is needed when both games were played alike or the server's state was here
        // before. The local game then goes on, unless the server's has a data version above the
        // compatible one.
        if (there == WhatWasPlayed(local) || scene_->Resolve<ServerCopy>().WasHere(there)) {
            takesServer = server->DataVersion > UserData::CompatibleDataVersion;
            break;
        }
        shown = there;
        // The choice is told by address, so the scene's own UserData must be offered there and not
        // a copy.
        takesServer = co_await AskWhichGoesOn(*server) != &local;
    }
    // The account is the one the server named, even when the local game is picked: that game then
    // moves to it.
    const std::int64_t uid = reply.myInfo->uid;
    const UserData& picked = takesServer ? *server : local;
    // What a newer program wrote is kept as it came: writing it anew would lose what this one doesn't know.
    if (picked.DataVersion > UserData::CompatibleDataVersion) co_return Store(reply.saveData, uid, ids);
    co_return co_await AsyncSave(picked, uid, ids);
}

base::Task<const UserData*> ButtonPlatform::AskWhichGoesOn(const UserData& server) {
    // The indicator is lifted while the player decides and taken again before the server is asked
    // anew.
    busy_.End();
    auto& choice = engine::UIView::Find("SaveChoice")->GetObject().Need<UIViewUserDataDiff>();
    const UserData* const picked = co_await choice.Show(&scene_->Resolve<UserData>(), &server);
    busy_ = scene_->Resolve<IIndicator>().ScopeLock();
    co_return picked;
}

base::Task<bool> ButtonPlatform::AsyncSave(const UserData& userData, std::int64_t uid, PlatformLoginId ids) {
    ReqSave request(userData, &ids);
    request.uid = uid;
    // The text is made before the wait, so Store writes the game as it was then, even if play
    // changes it meanwhile. The server comes first: if the post fails, nothing is stored on the
    // device.
    const std::string json = UserDataExtensions::ToJson(userData);
    co_return co_await NetManager::AsyncPostSuccess(request) && Store(json, uid, ids);
}

// A game that ends in the middle of this begins again with the old account and its game, or with the new
// ones.
bool ButtonPlatform::Store(const std::string& userData, std::int64_t uid, PlatformLoginId ids) {
    platform::KeyValueStore& store = *platform::KeyValueStore::Device();
    try {
        // The game, the account and the link belong together: a new account beside the old game
        // would mix two players' states.
        store.Together([&] {
            store.Set(UserDataSaveManager::Key, userData);
            account_->SetId(uid);
            KeepId(IdIn(ids));
        });
    } catch (const platform::StoreError&) {
        GameUtils::LogException("Storing the linked game");
        account_->ReadStored();  // what is stored holds on
        logins_->ReadStored();
        return false;
    }
    // The record is begun from the text just stored, not from the running game, which may be the
    // one that was not picked. Both this and the gate wait until the store has succeeded.
    scene_->Resolve<ServerCopy>().BeginAnew(WhatWasPlayed(*UserDataSaveManager::Load(userData)));
    scene_->Resolve<SaveGate>().Settle(SaveState::Replaced);
    return true;
}

// --- What the player is told ----------------------------------------------------------------------------

void ButtonPlatform::FailedLogin() const {
    UIViewDialog::Instance->DialogForget("Popup_desc_loginerr", "Popup_title_loginerr", "Dialog_OK", true,
                                         true);
}
void ButtonPlatform::AsyncLoginSuccessMoveTitle() const {
    UIViewDialogPlatformLoginSuccess::Instance->Show(SuccessTermOf(GetPlatformType()));
}

void ButtonPlatform::Members(base::MembersOf<ButtonPlatform>& list) {
    list.Add("Button", &ButtonPlatform::button_)
        .Add("TextStatus", &ButtonPlatform::textStatus_)
        .Add("TermLogin", &ButtonPlatform::termLogin_)
        .Add("TermAlreadyLogin", &ButtonPlatform::termAlreadyLogin_);
}

// --- The services ---------------------------------------------------------------------------------------

bool ButtonFacebook::HasService() const {
    // OnCreated asks this once, so the service must be in place before the button is created.
    return platform::SignInService::Facebook != nullptr;
}

void ButtonGoogle::Members(base::MembersOf<ButtonGoogle>& list) {
    list.Inherit<ButtonPlatform>();
}
void ButtonApple::Members(base::MembersOf<ButtonApple>& list) {
    list.Inherit<ButtonPlatform>();
}
void ButtonFacebook::Members(base::MembersOf<ButtonFacebook>& list) {
    list.Inherit<ButtonPlatform>();
}
ENGINE_COMPONENT(ButtonGoogle)
ENGINE_COMPONENT(ButtonApple)
ENGINE_COMPONENT(ButtonFacebook)

// --- UIItemPlatform -------------------------------------------------------------------------------------

void UIItemPlatform::OnCreated() {
    // An entry without a target in its data counts as Android and stays.
    if (platformTarget_ == PlatformTarget::iOS) GetObject().Destroy();
}
void UIItemPlatform::Members(base::MembersOf<UIItemPlatform>& list) {
    list.Add("Target", &UIItemPlatform::platformTarget_);
}
ENGINE_COMPONENT(UIItemPlatform)

}  // namespace QX
