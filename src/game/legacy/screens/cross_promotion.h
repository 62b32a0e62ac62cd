/*
 * Decides whether a place in the game may advertise another game, and holds what it shows. The
 * server's answer, the wanted places and the downloaded pictures come in over time as bits of one
 * CrossPromotionCondition value, kept by RV_CrossPromotionCondition. A wanted place also has an
 * ICrossPromotionCondition object, which compares those bits with its own set and can add a check
 * on the state of play. RV_CrossPromotionBase owns the manager and fills it from the network, so a
 * place only has to ask IsReady().
 */
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/component.h"
#include "engine/draw/sprite.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "platform/http.h"

namespace Legacy {

// What has to hold before a place may advertise another game.
enum class CrossPromotionCondition {
    // Each value from 1 to 32 is a bit of its own, so the flags can arrive in any order.
    None = 0,
    IsInitialized = 1,  // the server answered
    LobbyIcon_On = 2,   // it wants this place
    LifeZero_On = 4,
    FailLobby_On = 8,
    CP_IconImageReady = 16,
    CP_BannerImageReady = 32,
    // The bits a place needs all at once: 1 | 2 | 16 = 19 here, then 1 | 4 | 32 = 37 and 1 | 8 |
    // 32 = 41.
    ShowLobbyIcon = IsInitialized | LobbyIcon_On | CP_IconImageReady,
    ShowLifeZero = IsInitialized | LifeZero_On | CP_BannerImageReady,
    ShowFailLobby = IsInitialized | FailLobby_On | CP_BannerImageReady,
};

enum class CrossPromotionType { LobbyIcon, LifeZero, FailLobby };

// A place's own condition, beside those above.
class ICrossPromotionCondition {
  public:
    // The manager deletes the places' conditions through this type, so the destructor has to be
    // virtual.
    virtual ~ICrossPromotionCondition() = default;
    virtual bool IsSatisfied(CrossPromotionCondition current) = 0;
    // What the value means is up to the place: a number of lives, or zero and non-zero for a lost
    // level.
    virtual void UpdateConditionValue(int value) = 0;
    virtual bool CheckAdditionalCondition() = 0;
};

class RV_CPLobbyCondition final : public ICrossPromotionCondition {
  public:
    bool IsSatisfied(CrossPromotionCondition current) override;
    void UpdateConditionValue(int) override {}
    bool CheckAdditionalCondition() override { return true; }
};

class RV_CPLifeZero final : public ICrossPromotionCondition {
  public:
    bool IsSatisfied(CrossPromotionCondition current) override;
    void UpdateConditionValue(int lives) override { lifeCount_ = lives; }
    bool CheckAdditionalCondition() override { return lifeCount_ < 1; }

  private:
    // Starts at zero, so until a count is reported the check takes the player to be out of lives.
    int lifeCount_ = 0;
};

// Each lost level counts once, whatever comes of it.
class RV_CPFailLobby final : public ICrossPromotionCondition {
  public:
    bool IsSatisfied(CrossPromotionCondition current) override;
    void UpdateConditionValue(int value) override { isFailedLastLevel_ = value != 0; }
    // Reading clears the mark: after one lost level the first call gives true and the next false.
    bool CheckAdditionalCondition() override { return std::exchange(isFailedLastLevel_, false); }

  private:
    bool isFailedLastLevel_ = false;
};

class RV_CrossPromotionCondition {
  public:
    virtual ~RV_CrossPromotionCondition() = default;
    virtual void AddCondition(CrossPromotionType type);

    void SetConditionValue(CrossPromotionCondition flag);
    CrossPromotionCondition Current() const { return currentCondition_; }
    // The result stays owned by the manager, and is null for a place that was not added.
    ICrossPromotionCondition* GetConditionInterface(CrossPromotionType type) const;
    // False when the place was not added; the value is then dropped.
    bool UpdateAdditionalConditionValue(CrossPromotionType type, int value);
    bool IsReady(CrossPromotionType type) const;

  private:
    CrossPromotionCondition currentCondition_ = CrossPromotionCondition::None;
    std::map<CrossPromotionType, std::unique_ptr<ICrossPromotionCondition>> dicCondition_;
};

// Asks once which game to advertise, and where.
class RV_CrossPromotionBase : public engine::Component {
  public:
    struct CrosspromotionData {
        int app_id = 0;
        std::string app_nick;
        int target_app_id = 0, show_lobby_icon_on = 0, show_life_zero_on = 0, show_fail_lobby_on = 0;
        std::string url, banner_image, icon_image;
        static void Members(base::MembersOf<CrosspromotionData>& list);
    };
    struct CrosspromotionResponse {
        bool success = false;
        CrosspromotionData data;
        static void Members(base::MembersOf<CrosspromotionResponse>& list);
    };
    struct Promotion {
        const engine::Sprite* Picture = nullptr;
        std::string StoreLink;
    };

    // The one of the start-up scene, which stays. Null when none was placed.
    static RV_CrossPromotionBase* Instance();

    virtual void RequestCrossPromotionInfo(const std::string& apiAddress, const std::string& appKey,
                                           const std::string& command);
    virtual void ParseResponseData(const CrosspromotionData& data) = 0;

    // For FailLobby, asking has an effect: it uses up the lost level, so a second call in a row
    // gives false.
    bool IsReady(CrossPromotionType type) const { return conditionManager_->IsReady(type); }
    void UpdateAdditionalConditionValue(CrossPromotionType type, int value) {
        conditionManager_->UpdateAdditionalConditionValue(type, value);
    }
    // Keeps the picture on the device, and raises the flag then.
    void DownloadImage(const std::string& address, const std::string& fileName,
                       CrossPromotionCondition ready);
    static const engine::Sprite* LoadTexture(const std::string& fileName);
    Promotion GetCrossPromotionImage(const std::string& fileName) const;
    void OnRequestFinished(const platform::HttpReply& reply);

  protected:
    RV_CrossPromotionCondition& Conditions() { return *conditionManager_; }

  private:
    using Fields = std::vector<std::pair<std::string, std::string>>;
    base::Task<> RequestInfo(std::string address, Fields parameters);
    base::Task<> Download(std::string address, std::string fileName, CrossPromotionCondition ready);

    static inline engine::Ref<RV_CrossPromotionBase> instance_;
    // Empty until an answer with success arrives; before that no store link can be made.
    std::optional<CrosspromotionData> currentCrossPromotionData_;
    // Made at once, so that IsReady() can be called before any request; it then gives false.
    std::unique_ptr<RV_CrossPromotionCondition> conditionManager_ =
        std::make_unique<RV_CrossPromotionCondition>();
    std::string myAppKey_;
};

class CrossPromotionForLorvane final : public RV_CrossPromotionBase {
  public:
    // The downloads save under these names and the views load by them, so both sides have to use
    // the same constants.
    static constexpr const char* iconImageFileName = "crossPromotion_icon.png";
    static constexpr const char* bannerImageFileName = "crossPromotion_banner.png";
    static std::string apiAddr();  // empty when the build names no such server

    void ParseResponseData(const CrosspromotionData& data) override;
};

// The lobby's button for the other game.
class RV_CrossPromotionIcon final : public engine::Component {
  public:
    void OnClick();
    void OnCreated() override;

  private:
    engine::Ref<engine::Button> button_;
    engine::Ref<engine::Image> iconImage_;
};

}  // namespace Legacy
