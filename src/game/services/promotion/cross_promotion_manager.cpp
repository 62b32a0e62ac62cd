/*
 * Asks a server for one other game to promote and publishes it, with both pictures and its link,
 * as a single value. Init starts Request, which hands a successful reply to OnSuccess. A step that
 * fails ends the chain quietly and leaves data_ as it was, so observers never meet a half-filled
 * offer.
 */
#include "game/services/promotion/cross_promotion_manager.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "platform/http.h"
#include "platform/settings.h"

namespace QX {

void CrossPromotionManager::Init(const std::string& appKey, const std::string& cmd,
                                 const std::string& platform, CROSS_PROMOTION_DISPLAY_PLACE creative) {
    // Both are kept before the request starts, as LinkTo reads them once the pictures have come.
    appkey_ = appKey;
    creative_ = creative;
    if (appKey.empty()) return;
    const auto form = platform::FormBody({{"device", platform}, {"app_key", appKey}, {"cmd", cmd}});
    base::Start(life_, Request(form));
}

// The form is taken by value: the coroutine may still be waiting when Init's local is gone.
base::Task<> CrossPromotionManager::Request(std::string form) {
    const std::string server = platform::Settings::Address("CrossPromotionServer");
    if (server.empty()) co_return;
    const auto reply = co_await platform::SendHttp({.Address = server + "/common/api.php", .Body = form});
    if (reply.IsSuccess()) co_await OnSuccess(reply.Body);
}

static const engine::Sprite* PictureIn(const platform::HttpReply& reply) {
    if (!reply.IsSuccess()) return nullptr;
    // The span only looks into the reply's body, so the reply has to live until the picture is
    // made.
    return engine::App::Instance()->Sprites().FromPicture(std::as_bytes(std::span(reply.Body)));
}

base::Task<> CrossPromotionManager::OnSuccess(std::string json) {
    CrossPromotionResponse response;
    try {
        response = base::FromJson<CrossPromotionResponse>(json);
    } catch (const base::JsonError&) {
        co_return;
    }
    // A reply may claim success and still bring no data; both are needed before the addresses are
    // read.
    if (!response.success || !response.data) co_return;
    const auto iconArrives = platform::SendHttp({.Address = response.data->icon_image});
    const auto bannerArrives = platform::SendHttp({.Address = response.data->banner_image});
    const engine::Sprite* const icon = PictureIn(co_await iconArrives);
    const engine::Sprite* const banner = PictureIn(co_await bannerArrives);
    if (!icon || !banner) co_return;
    data_.SetValue(CrossPromotionData{*response.data, icon, banner, LinkTo(response.data->url)});
}

std::string CrossPromotionManager::LinkTo(const std::string& url) const {
    std::string key = appkey_;
    // The letter is taken as unsigned char because std::toupper is undefined for negative values.
    // A key "ab1" becomes "AB1", and the link gains "&adgroup=AB1&creative=lobby_icon" and so on.
    // The first addition starts with "&", so the url must bring its query along.
    std::ranges::transform(key, key.begin(), [](unsigned char letter) { return std::toupper(letter); });
    const std::string place(base::NameOf(creative_));
    return url + "&adgroup=" + key + "&creative=" + place + "&c=" + key + "&psid=" + key + "&psn=" + key +
           "&pssid=" + place + "&pssn=" + place + "&kw=" + place;
}

void CrossPromotionResponse::Data::Members(base::MembersOf<Data>& list) {
    list.Add("show_lobby_icon_on", &Data::show_lobby_icon_on)
        .Add("url", &Data::url)
        .Add("banner_image", &Data::banner_image)
        .Add("icon_image", &Data::icon_image);
}

void CrossPromotionResponse::Members(base::MembersOf<CrossPromotionResponse>& list) {
    list.Add("success", &CrossPromotionResponse::success).Add("data", &CrossPromotionResponse::data);
}

}  // namespace QX
