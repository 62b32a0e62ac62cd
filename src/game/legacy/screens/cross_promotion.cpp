/*
 * Asks a server which other game to advertise and gathers what the places need to show it.
 * RequestCrossPromotionInfo() sends the request, OnRequestFinished() reads the answer as JSON and
 * keeps it, and the derived class's ParseResponseData() starts the picture downloads and switches
 * on the wanted places. These steps raise flags in the condition manager, which IsReady() later
 * compares with what a place needs. GetCrossPromotionImage() then joins the stored picture with
 * the store link from the kept answer.
 */
#include "game/legacy/screens/cross_promotion.h"

#include <algorithm>
#include <cctype>
#include <span>

#include "base/format.h"
#include "base/json.h"
#include "base/log.h"
#include "base/read_file.h"
#include "engine/draw/atlas.h"
#include "game/legacy/framework/file_logger.h"
#include "game/legacy/framework/popup_library.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/legacy/screens/app_events.h"
#include "game/util/debug.h"
#include "platform/data_folder.h"
#include "platform/settings.h"

namespace Legacy {

using Data = RV_CrossPromotionBase::CrosspromotionData;
using Response = RV_CrossPromotionBase::CrosspromotionResponse;

void Data::Members(base::MembersOf<Data>& list) {
    list.Add("app_id", &Data::app_id)
        .Add("app_nick", &Data::app_nick)
        .Add("target_app_id", &Data::target_app_id)
        .Add("show_lobby_icon_on", &Data::show_lobby_icon_on)
        .Add("show_life_zero_on", &Data::show_life_zero_on)
        .Add("show_fail_lobby_on", &Data::show_fail_lobby_on)
        .Add("url", &Data::url)
        .Add("banner_image", &Data::banner_image)
        .Add("icon_image", &Data::icon_image);
}

void Response::Members(base::MembersOf<Response>& list) {
    list.Add("success", &Response::success).Add("data", &Response::data);
}

// Looks in the current scene until one is found, then keeps that object through scene changes.
// Null as long as there is no app, no scene or no active component of this kind.
RV_CrossPromotionBase* RV_CrossPromotionBase::Instance() {
    const engine::App* const app = engine::App::Instance();
    if (!instance_ && app && app->CurrentScene()) {
        instance_ = app->CurrentScene()->FindActive<RV_CrossPromotionBase>();
        if (instance_) KeepThroughScenes(instance_->GetObject());
    }
    return instance_.Get();
}

void RV_CrossPromotionBase::RequestCrossPromotionInfo(const std::string& apiAddress,
                                                      const std::string& appKey, const std::string& command) {
    myAppKey_ = appKey;
    // A new manager starts without flags and places, so nothing from an earlier request makes a
    // place ready.
    conditionManager_ = std::make_unique<RV_CrossPromotionCondition>();
    base::Start(GetLife(),
                RequestInfo(apiAddress, {{"device", "android"}, {"app_key", appKey}, {"cmd", command}}));
}

base::Task<> RV_CrossPromotionBase::RequestInfo(std::string address, Fields parameters) {
    // Without an address nothing is sent, no flag is raised and the places stay closed.
    if (address.empty()) co_return;
    OnRequestFinished(
        co_await platform::SendHttp({.Address = address, .Body = platform::FormBody(parameters)}));
}

void RV_CrossPromotionBase::OnRequestFinished(const platform::HttpReply& reply) {
    const bool isLate = reply.Late != platform::HttpReply::Lateness::None;
    if (!reply.IsSuccess())
        return QX::Debug::LogError(base::Format("request error : {0}", {isLate ? 1 : -1}));
    Response response;
    // The success field starts as false, so an answer that does not fill it in ends in the error
    // branch below, with no flag raised.
    base::RunGuarded("Reading which game to advertise",
                     [&] { response = base::FromJson<CrosspromotionResponse>(reply.Body); });
    if (!response.success) return QX::Debug::LogError("recv responseData failed : " + reply.Body);
    conditionManager_->SetConditionValue(CrossPromotionCondition::IsInitialized);
    // Kept before parsing, since GetCrossPromotionImage() takes the store link from here.
    currentCrossPromotionData_ = response.data;
    ParseResponseData(response.data);
}

void RV_CrossPromotionBase::DownloadImage(const std::string& address, const std::string& fileName,
                                          CrossPromotionCondition ready) {
    base::Start(GetLife(), Download(address, fileName, ready));
}

base::Task<> RV_CrossPromotionBase::Download(std::string address, std::string fileName,
                                             CrossPromotionCondition ready) {
    const auto reply = co_await platform::SendHttp({.Address = address});
    // A failed or empty reply leaves the flag down, so the place stays hidden. Otherwise the file
    // is written before the flag goes up, because a place that sees the flag loads the picture
    // from that file.
    if (!reply.IsSuccess() || reply.Body.empty()) co_return;
    Filelogger::SaveFileToDocument(reply.Body, fileName);
    conditionManager_->SetConditionValue(ready);
}

const engine::Sprite* RV_CrossPromotionBase::LoadTexture(const std::string& fileName) {
    const auto bytes = base::ReadFile(platform::DataFolder::Path / fileName);
    return bytes ? engine::App::Instance()->Sprites().FromPicture(std::as_bytes(std::span(*bytes))) : nullptr;
}

RV_CrossPromotionBase::Promotion RV_CrossPromotionBase::GetCrossPromotionImage(
    const std::string& fileName) const {
    Promotion promotion{.Picture = LoadTexture(fileName)};
    if (currentCrossPromotionData_ && !currentCrossPromotionData_->url.empty()) {
        std::string key = myAppKey_;
        // With the key "abc" and a url U the link becomes U&c=ABC. The letters pass as unsigned
        // char because std::toupper is undefined for negative values other than EOF.
        std::ranges::transform(key, key.begin(), [](unsigned char letter) { return std::toupper(letter); });
        promotion.StoreLink = base::Format("{0}&c={1}", {currentCrossPromotionData_->url, key});
    }
    // Logged but still returned, so a caller has to cope with a null picture or an empty link.
    if (!promotion.Picture || promotion.StoreLink.empty())
        QX::Debug::LogError("failed to get Icon texture or url");
    return promotion;
}

std::string CrossPromotionForLorvane::apiAddr() {
    const std::string server = platform::Settings::Address("CrossPromotionServer");
    return server.empty() ? "" : server + "/common/api.php";
}

void CrossPromotionForLorvane::ParseResponseData(const CrosspromotionData& data) {
    // Both pictures are fetched whatever places are wanted: the lobby icon uses one, the two other
    // places share the banner.
    DownloadImage(data.banner_image, bannerImageFileName, CrossPromotionCondition::CP_BannerImageReady);
    DownloadImage(data.icon_image, iconImageFileName, CrossPromotionCondition::CP_IconImageReady);
    if (data.show_lobby_icon_on == 1) Conditions().AddCondition(CrossPromotionType::LobbyIcon);
    if (data.show_life_zero_on == 1) Conditions().AddCondition(CrossPromotionType::LifeZero);
    if (data.show_fail_lobby_on == 1) Conditions().AddCondition(CrossPromotionType::FailLobby);
}

void RV_CrossPromotionIcon::OnCreated() {
    iconImage_ = GetObject().Get<engine::Image>();
    button_ = GetObject().Get<engine::Button>();
    if (button_) Subscriptions() += button_->Clicks().Subscribe([this](base::Unit) { OnClick(); });
}

void RV_CrossPromotionIcon::OnClick() {
    AppEventForAttribution::SendCrossPromotionEvent("af_LobbyIcon_Popup");
    ShowPopup(&PopupLibrary::CrossPromotionPopup, {.AfterActive = true});
}

ENGINE_COMPONENT(CrossPromotionForLorvane)
ENGINE_COMPONENT(RV_CrossPromotionIcon)

}  // namespace Legacy
