#pragma once

#include <optional>
#include <string>

#include "base/enum_names.h"
#include "base/json.h"
#include "base/reactive.h"
#include "base/task.h"
#include "engine/draw/sprite.h"

namespace QX {

#define CROSS_PROMOTION_DISPLAY_PLACES(X) X(lobby_icon, 0)
BASE_ENUM(CROSS_PROMOTION_DISPLAY_PLACE, CROSS_PROMOTION_DISPLAY_PLACES)

// What the promotion service answers. Member names are the keys of its protocol.
struct CrossPromotionResponse {
    struct Data {
        int show_lobby_icon_on = 0;  // 1: the lobby may show it
        std::string url;
        std::string banner_image;
        std::string icon_image;
        static void Members(base::MembersOf<Data>& list);
    };
    bool success = false;
    std::optional<Data> data;
    static void Members(base::MembersOf<CrossPromotionResponse>& list);
};

struct CrossPromotionData {
    CrossPromotionResponse::Data Data;
    const engine::Sprite* Icon = nullptr;
    const engine::Sprite* Banner = nullptr;
    std::string Url;  // tells the store where the player came from

    bool operator==(const CrossPromotionData& other) const { return Url == other.Url && Icon == other.Icon; }
};

// Asks once for each run of the program which other game may be shown to the player. There is none until its
// pictures are there too, and none after any failure.
class CrossPromotionManager {
  public:
    static CrossPromotionManager& Instance() { return *instance_; }

    CrossPromotionManager() { instance_ = this; }
    ~CrossPromotionManager() { instance_ = nullptr; }
    CrossPromotionManager(const CrossPromotionManager&) = delete;
    CrossPromotionManager& operator=(const CrossPromotionManager&) = delete;

    // Without a key or a server it asks nobody.
    void Init(const std::string& appKey, const std::string& cmd, const std::string& platform,
              CROSS_PROMOTION_DISPLAY_PLACE creative);
    const base::ReactiveProperty<std::optional<CrossPromotionData>>& Data() const { return data_; }

  private:
    static inline CrossPromotionManager* instance_ = nullptr;

    base::Task<> Request(std::string form);
    base::Task<> OnSuccess(std::string json);
    std::string LinkTo(const std::string& url) const;

    std::string appkey_;
    CROSS_PROMOTION_DISPLAY_PLACE creative_ = CROSS_PROMOTION_DISPLAY_PLACE::lobby_icon;
    base::ReactiveProperty<std::optional<CrossPromotionData>> data_;
    base::Life life_;
};

}  // namespace QX
