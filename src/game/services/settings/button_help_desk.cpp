/*
 * Connects a button to the help desk and tells the desk about the player. OnStart looks for a
 * desk, hides the button if there is none, and otherwise installs it and listens for clicks. Each
 * click sends the current facts and then opens the questions. HelpDeskCallback counts new
 * conversations in the player's save.
 */
#include "game/services/settings/button_help_desk.h"

#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/save/purchase_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_id_manager.h"
#include "game/services/settings/lobby_click.h"
#include "game/util/help_desk_settings.h"
#include "platform/help_desk.h"
#include "platform/settings.h"

namespace QX {

// --- HelpDeskCallback -----------------------------------------------------------------------------------

HelpDeskCallback::HelpDeskCallback(platform::HelpDesk& desk) {
    // The lambda holds no pointer to this object and calls a static method, so the desk may keep
    // it regardless of the object's life.
    desk.RegisterCallback([](const std::string&) { newConversationStarted(); });
}

void HelpDeskCallback::newConversationStarted() {
    // Without a loaded game there is nowhere to count, and the conversation is passed over.
    if (UserData::Instance) ++UserData::Instance->SupportConversationCount;
}

// --- ButtonHelpDesk -------------------------------------------------------------------------------------

void ButtonHelpDesk::OnStart() {
    support_ = scene_->TryResolve<platform::HelpDesk>();
    // The other methods use support_ without a test, so nothing that leads to them may be set up
    // before this return.
    if (!support_) return GetObject().SetActive(false);
    InitHelpDesk();
    // After a click, others are ignored for one second: of clicks at 0, 0.4 and 1.2 seconds, the
    // second is dropped.
    Subscriptions() += GetObject().Need<engine::Button>().Clicks().ThrottleFirst(1).Subscribe(
        [this](base::Unit) { OnClickShow(); });
}

void ButtonHelpDesk::InitHelpDesk() {
    support_->Install(platform::Settings::Get("HelpDeskKey"), platform::Settings::Get("HelpDeskAppId"),
                      HelpDeskSettings::Install);
    scene_->Resolve<HelpDeskCallback>();  // begins with the first button, and stays
}

void ButtonHelpDesk::UpdateMetaData() const {
    const UserData& player = scene_->Resolve<UserData>();
    const FundManager& funds = scene_->Resolve<FundManager>();
    const LevelManager& levels = scene_->Resolve<LevelManager>();
    base::JsonWriter facts;
    facts.BeginObject();
    const auto add = [&facts](const char* key, const auto& value) {
        facts.Key(key);
        // The codec follows from the value's own type, without reference or const, so numbers and
        // flags need no conversion by the caller.
        base::JsonCodec<std::decay_t<decltype(value)>>::Write(facts, value);
    };
    add("KV_UID", scene_->Resolve<UserIdManager>().Id);
    add("Level", levels.Level().Value());
    add("Exp", levels.Exp().Value());
    add("Gold", funds.Gold().Value());
    add("Jewel", funds.Jewel().Value());
    add("Energy", scene_->Resolve<EnergyManager>().Energy().Value());
    add("IsPayUser", player.Shop->IsPayUser);
    // The two VIP values go out by name, so their numbers mean nothing to the reader of these
    // facts.
    add("VIP_Total_Amount", base::NameOf(player.PurchaseData->VIPTotalAmount));
    add("VIP_Purchased_Speed", base::NameOf(player.PurchaseData->VIPPurchasedSpeed));
    facts.EndObject();
    support_->UpdateMetaData(facts.Take());
}

void ButtonHelpDesk::OnClickShow() const {
    ReportLobbyClick(*scene_, LobbyButtonCategory::Question);
    // The facts are gathered at each click and handed over before the desk opens, so that it
    // doesn't show with those of an earlier click.
    UpdateMetaData();
    support_->ShowFAQs(HelpDeskSettings::Faq);
}
ENGINE_COMPONENT(ButtonHelpDesk)

}  // namespace QX
