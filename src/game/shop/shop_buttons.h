#pragma once

#include "base/container.h"
#include "engine/ui/button.h"
#include "game/board/merge_board_manager.h"
#include "game/data/enums/shop_from.h"
#include "game/ui/hud/lobby/lobby_button.h"

namespace QX {

struct UserData;
class FundManager;
class UIViewManager;

// Leads into the shop, to one of its tabs. The main one carries a dot when there is something new.
class ButtonShop final : public engine::Component, public ILobbyButtonTutorial {
  public:
    static void Members(base::MembersOf<ButtonShop>& list);
    void Construct(base::Container& scene) override;

    bool CantEnable() const override;
    void CheckRedDot();
    // The first of the shop's changes up to that moment.
    base::DateTime GetLatestUpdateTime(base::DateTime start) const;

  private:
    void InitRedDot();
    void OnClick() const;
    void SendShopAppEvent() const;

    engine::Ref<engine::Object> redDot_;
    std::string tabType_;
    UserData* userData_ = nullptr;
    IContentPossible* possible_ = nullptr;
    FundManager* fund_ = nullptr;
    UIViewManager* views_ = nullptr;
    base::Subscription check_;
};

// Leads to the popup that sells energy.
class ButtonBuyEnergy final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    void OnClick() const;

    UIViewManager* views_ = nullptr;
};

// The same on the board of an event, where it opens a popup of its own. Elsewhere it isn't there.
class ButtonBuyEventBoard final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

}  // namespace QX
