#pragma once

#include <vector>

#include "engine/core/template.h"
#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/legacy/screens/ui_life_timer.h"

namespace Legacy {

// The bar at the top of the lobby: hearts, coins and jewels. It can be lifted before a popup; then only these
// stay.
class UITopUIGroupInfo final : public engine::Component {
  public:
    static constexpr float MoveSize = 180, TweenDuration = 0.5f;

    static UITopUIGroupInfo* Instance() { return instance_.Get(); }  // the one made last
    static void TopUI_UpFront();                                     // in the lobby with all of it
    static void TopUI_Restore();

    void TopUISortingOrder_UpFront();
    void TopUISortingOrder_Restore();
    void ShowOnlyMainInfo(bool set);
    void HideObjects() { SlideTo(MoveSize); }
    void ShowObjects(bool /*updateInfo*/ = true) { SlideTo(0); }
    void PlayCoinObtainCountEffect(int previousCoins, int totalCoins);
    void PlayJewelObtainEffect(int amount);
    void ShakeCoinButton();

    void OnOptionButton();
    void OnOpenCoinShop();
    void OnScreenShot() {}
    void InitTopUI() {}
    void UpdateInfo() {}
    void UpdateCashInfo() {}

    UILifeTimer* LifeTimer() const { return lifeTimer_.Get(); }

    static void Members(base::MembersOf<UITopUIGroupInfo>& list);
    void OnCreated() override;

  private:
    void SlideTo(float height);
    base::Task<> CoJewelCollectEffect(int amount);

    static inline engine::Ref<UITopUIGroupInfo> instance_;
    engine::Ref<engine::Text> heartCount_, coinCount_, cashCount_;
    engine::Ref<engine::Object> coinIcon_;
    engine::Ref<UILifeTimer> lifeTimer_;
    engine::Ref<engine::Image> cashIcon_;
    engine::Ref<engine::Button> btnCapture_, optionButton_, coinShopButton_;
    std::vector<engine::Ref<engine::Button>> buttons_;
    std::vector<engine::Ref<engine::Object>> goOptionButton_;  // the optional parts
    std::vector<bool> formerState_;                            // of these, while the bar is lifted
    engine::Ref<engine::Object> topObjects_;
    const engine::Template* jewelEffect_ = nullptr;
    engine::Tween shakeSequence_;
    engine::Ref<engine::Canvas> topUICanvas_;
    int defaultSortingOrder_ = 0, collectedJewels_ = 0;
    bool isShakeBuilt_ = false, isLifted_ = false;
};

}  // namespace Legacy
