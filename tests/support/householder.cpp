#include "tests/support/householder.h"

#include <fmt/format.h>

#include "base/clock.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/ui/ui_view_manager.h"
#include "tests/support/board_player.h"
#include "tests/support/game_driver.h"

using namespace QX;

static constexpr int VisitsADay = 4, HoursBetweenVisits = 4;

std::string Householder::Live(int days) {
    std::string diary;
    for (int visit = 0; visit < days * VisitsADay; ++visit) {
        CloseViews();
        game_.Tap("BoardButton");
        game_.Advance(4);
        const base::DateTime begin = base::Clock::Now();
        BoardPlayer player(game_, false, true);
        player.PlayVisit();
        diary += Line(player);
        CloseViews();
        game_.Tap("ButtonLobby");
        game_.Advance(4);
        Furnish();
        played_ += (base::Clock::Now() - begin).TotalSeconds();
        const bool isNight = visit % VisitsADay == VisitsADay - 1;
        game_.Step((isNight ? 24 - HoursBetweenVisits * (VisitsADay - 1) : HoursBetweenVisits) * 3600.0);
        game_.Advance(2);
    }
    return diary;
}

// Whatever opened by itself.
void Householder::CloseViews() {
    for (int i = 0; i < 20 && !UIViewManager::Instance->IsEmpty(); ++i, game_.Advance(2)) game_.Back();
}

void Householder::Furnish() {
    for (int i = 0; i < 200 && DoNextInRoom(); ++i) game_.Advance(1);
}

bool Householder::DoNextInRoom() {
    if (game_.Find("CoinMore")) {
        game_.Back();
        game_.Advance(1);
        return false;
    }
    for (const char* const button :
         {"ButtonContinue", "EpisodeUnlock/Panel/ButtonUnlock", "UIObjects/Panel/Buy"})
        if (game_.Find(button)) {
            game_.Tap(button);
            return true;
        }
    if (game_.Find("Speaking/Balloon")) {
        game_.Tap("270,500");
        return true;
    }
    if (!UIViewManager::Instance->IsEmpty()) {
        game_.Back();
        return true;
    }
    if (game_.Find("IconActivated"))
        game_.Tap("IconActivated");
    else
        return !game_.Find("BoardButton");  // a story or a new room is on its way
    return true;
}

std::string Householder::Line(const BoardPlayer& player) const {
    const UserData& user = *UserData::Instance;
    std::string missing;
    for (const auto& [type, count] : player.Open().Missing())
        missing += fmt::format(" {}x{}", count, DataItem::GetName(type));
    return fmt::format(
        "{} level {:2} exp {:4} coins {:5} diamonds {:4} energy {:3} wishes {:2} taps {:3} sales {:2} room "
        "{} |{}\n",
        base::Clock::Now().ToIsoText().substr(5, 11), user.Level.Value(), user.Exp.Value(), user.Gold.Value(),
        user.Jewel.Value(), user.Energy.Value(), player.Count("wishes"), player.Count("taps"),
        player.Count("sales"), user.Episode.currentEpisodeCode, missing);
}
