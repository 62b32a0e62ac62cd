#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "game/board/neighbours.h"
#include "game/reports/event_categories.h"
#include "game/ui/neighbours.h"

namespace QX {

struct LobbyEventRow;
struct UserData;
class GetEffectManager;

// Events that are played all over the game: quests, gifts and purchases bring points, to be spent while the
// event's shop is open. None is held at present, so nothing earns a point; points from before can still be
// spent.
class LobbyEventManager final : public ILobbyEventManager, public ILobbyEvents {
  public:
    using EarnedBy = EventPointEarnedCategory;
    using Source = std::variant<int, std::string>;  // a quest or a product

    LobbyEventManager(UserData& userData, IMainQuests& quests, GetEffectManager& effects);
    ~LobbyEventManager() override;
    static inline LobbyEventManager* Instance = nullptr;

    // --- Earning
    static bool IsEventPointDate(const LobbyEventRow& row);
    static bool IsOpenedEvent(const std::string& eventKey);
    static std::vector<const LobbyEventRow*> GetCurrentEventDatas();
    static std::vector<std::string> GetCurrentEvents();
    bool CanEarnEventPoint() const;
    bool CanEarnEventPoint(int lobbyEvent) const override;
    bool CanEarnEventPoint(const std::string& eventKey) const;
    base::Observable<bool> ObservableCanEarnEventPoint() const;
    base::Observable<bool> ObservableCanEarnEventPoint(int lobbyEvent) const override;
    base::Observable<bool> ObservableIsEventPointPeriod() const;
    void AddCurrentEventPoint(int points, engine::Vec2 from) override {
        AddCurrentEventPoint(points, Source(0), from, EarnedBy::ETC);
    }
    void AddCurrentEventPoint(int points, const Source& source, engine::Vec2 from, EarnedBy earnedBy);
    void AddCurrentFriendEventPoint(int presents, engine::Vec2 from) override;
    void AddEventPoint(const std::string& eventKey, int points, const Source& source, engine::Vec2 from,
                       EarnedBy earnedBy);

    // --- Spending
    int GetEventPoint(const std::string& eventKey) const;
    static bool IsShopEventDate(const LobbyEventRow& row);
    bool CanUseEventPoint() const;
    base::Observable<bool> ObservableCanUseEventPoint() const;
    base::Observable<bool> ObservableIsEventPeriod() const;
    bool UseEventPoint(const std::string& eventKey, int points);  // false, and nothing taken, when it cannot

  private:
    UserData& userData_;
    GetEffectManager& effects_;
    base::Observable<base::Unit> questsChanged_, dayChanged_;
};

}  // namespace QX
