/*
 * Plays a household's days visit by visit, through the driver's touches and, for gifts and
 * purchases, through tasks started on the game's own managers. Live sets the rhythm: each visit
 * clears the screen, takes gifts, furnishes, works at the benches, furnishes again with the new
 * coins, shops and tends the grounds. The needs that the gardener finds at the end of one visit
 * steer the work of the next. Most steps begin or end with CloseViews, because an open view would
 * take the touches meant for what lies below. Every visit leaves a line of text and an entry in
 * the month table.
 */
#include "tests/support/householder.h"

#include <algorithm>
#include <cstdlib>
#include <ostream>

#include <fmt/format.h>

#include "base/clock.h"
#include "engine/core/app.h"
#include "engine/core/scene.h"
#include "engine/ui/view.h"
#include "game/board/merge_board_manager.h"
#include "game/community/friends/friend_actions.h"
#include "game/community/friends_manager.h"
#include "game/community/mailbox/mail_box_manager.h"
#include "game/community/mailbox/mail_list.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/save/flower_garden_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/shop/data_shop.h"
#include "game/shop/shop_manager.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/view/ui_view_name.h"
#include "tests/support/board_player.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

using namespace QX;

static constexpr int MinutesOfRest = 10;  // until there is something to do again
static constexpr int MostForEnergy = 20;  // diamonds; a person waits when it becomes dearer

namespace {

// What came and went of a balance since he arrived.
class Turnover {
  public:
    // Adds up rises and falls separately: a balance going from 100 to 130 and then to 110 gives
    // +30 -20, not +10. The callback holds this object's address, so a Turnover has to stay where
    // it was made.
    explicit Turnover(const base::ReactiveProperty<int>& balance)
        : changes_(balance.AsObservable().Pairwise().Subscribe([this](const auto& change) {
              const int more = change.second - change.first;
              (more > 0 ? came_ : gone_) += std::abs(more);
          })) {}
    int Came() const { return came_; }
    std::string Text() const { return fmt::format("(+{} -{})", came_, gone_); }

  private:
    int came_ = 0, gone_ = 0;
    base::Subscription changes_;
};

}  // namespace

static std::string TextOf(const MonthTable::Visit& visit) {
    std::string text = fmt::format("wishes {}, sales {}, lacks", visit.Wishes, visit.Sales);
    for (const auto& [type, count] : visit.Missing)
        text += fmt::format(" {}x{}", count, DataItem::GetName(type));
    return text;
}

std::string Householder::Live(int days, const Habit& habit, std::ostream& out) {
    std::string lines;
    MonthTable table;
    const auto tell = [&](const std::string& text) {
        out << text << std::flush;
        lines += text;
    };
    const base::DateTime begin = base::Clock::Now();
    game_.Advance(2);  // the title, when he opens the game
    // The result is dropped so that it does not appear as news of the first visit.
    diary_.News();     // what he brought along
    for (int number = 1; number <= days * habit.VisitsADay; ++number) {
        UserData& user = *UserData::Instance;
        MonthTable::Visit visit{.At = base::Clock::Now(), .Missing = {}};
        // Made anew before anything else happens, so each visit counts from zero. What changes
        // during the rest between visits appears in no line, and the sums need not lead from one
        // line's balance to the next.
        const Turnover coins(user.Gold), diamonds(user.Jewel), energy(user.Energy);
        gardener_.Listen();
        CloseViews();
        TakeGifts();
        Furnish();  // also hears what the last room has to tell
        Work(visit, habit.LeastMinutes);
        Furnish();
        Shop();
        gardener_.Tend();
        const std::string news = diary_.News();
        visit.Coins = coins.Came();
        visit.Furniture = diary_.Count("furniture");
        visit.IsSpecial = diary_.IsSpecial();
        table.Add(visit);
        tell(fmt::format(
            "{} {:2.0f} min, level {:2} exp {:4}, coins {:4} {}, diamonds {:3} {}, energy {:3} {}, {} | {}\n",
            visit.At.ToIsoText().substr(5, 11), (base::Clock::Now() - visit.At).TotalMinutes(),
            user.Level.Value(), user.Exp.Value(), user.Gold.Value(), coins.Text(), user.Jewel.Value(),
            diamonds.Text(), user.Energy.Value(), energy.Text(), TextOf(visit), news));
        // Due times are counted from the beginning, so a long visit does not push back all later
        // ones. With four visits four hours apart, the rests after visits 1, 2 and 3 end at hours
        // 4, 8 and 12, and the one after visit 4 at hour 24. A visit that overran its time is
        // still followed by a minute's rest.
        const int hours = number / habit.VisitsADay * 24 + number % habit.VisitsADay * habit.HoursBetween;
        const base::TimeSpan rest = begin + base::TimeSpan::FromHours(hours) - base::Clock::Now();
        game_.Step(std::max(rest.TotalSeconds(), 60.0));
        game_.Advance(2);
    }
    tell(table.Text());
    return lines;
}

// Whatever opened or began to speak by itself.
void Householder::CloseViews() {
    const auto isSpeaking = [this] { return game_.Find("Speaking/Balloon") != nullptr; };
    // Gives up after 40 rounds, so something that cannot be closed does not hold the run forever.
    // Speech is handled first, with a tap near the middle of the default window; Back is the last
    // resort.
    for (int i = 0; i < 40 && (isSpeaking() || !UIViewManager::Instance->IsEmpty()); ++i, game_.Advance(2))
        if (isSpeaking())
            game_.Tap("270,500");
        else if (game_.Find("EventLevel/Panel/ButtonGet"))
            game_.Tap("EventLevel/Panel/ButtonGet");
        else
            game_.Back();
}

// ---- What costs nothing

static base::Task<> TakeFromFriends(FriendsManager& friends, FriendActions& actions) {
    // Each step is awaited before the next, so requests are accepted and sent before gifts are
    // taken and returned. Of the recommended neighbours only those with a negative id are asked.
    friends.Init_Fake();
    for (const auto& asking : co_await friends.GetReceivedList())
        co_await actions.Accept(RecordOf(asking).UniqueID);
    for (const auto& neighbour : co_await friends.GetRecommendedList())
        if (const int id = RecordOf(neighbour).UniqueID; id < 0) co_await actions.Ask(id);
    co_await friends.GetMyPresentList();
    co_await actions.TakeAllGifts();
    co_await actions.SendAllGifts();
}

// Takes the offer by value: the task may still be running when the caller's own offer is gone.
static base::Task<> Buy(ShopBaseData offer) {
    co_await ShopManager::Instance->TryPurchase(std::move(offer));
}

void Householder::TakeGifts() {
    auto& letters = SceneService<MailBoxManager>();
    const bool hasLetterbox = SceneService<IContentPossible>().PossibleShopSale();
    // Goes through a copy, since claiming may change the list itself. The lambda captures nothing
    // and gets the letter by value, because its closure is gone after this statement while the
    // task may still wait.
    for (const DataMailBox& letter : std::vector(SceneService<MailList>().Mails()))
        if (hasLetterbox && letter.IsWaiting())
            base::Start(game_.SceneLife(), [](MailBoxManager& box, DataMailBox mail) -> base::Task<> {
                co_await box.Claim(std::move(mail), {});
            }(letters, letter));
    if (SceneService<IContentPossible>().PossibleFriends())
        base::Start(game_.SceneLife(),
                    TakeFromFriends(SceneService<FriendsManager>(), SceneService<FriendActions>()));
    game_.Advance(1);
    if (!ShopManager::Instance->IsOpen()) return;
    UserData& user = *UserData::Instance;
    for (const ShopBaseData& offer : DataShop::GetAppearedDatas(user))
        if (offer.PurchaseType == PurchaseType::Free && DataShop::IsPurchasable(user, offer)) {
            base::Start(game_.SceneLife(), Buy(offer));
            game_.Advance(1);
        }
    CloseViews();
}

// ---- Benches

bool Householder::Enter(const std::string& button) {
    // A failed tap often means that a story lies over the button, so he hears it out before the
    // next try. True means that the tap was made and the views after it were closed.
    for (int tries = 0; tries < 3; ++tries) {
        CloseViews();
        if (!TapIfReached(button)) {  // a view or a scene began just then, or the curtain falls
            gardener_.Listen();
            continue;
        }
        game_.Advance(4);
        CloseViews();
        return true;
    }
    return false;
}

void Householder::Work(MonthTable::Visit& visit, int leastMinutes) {
    // The two smaller benches come first and limit what they spend. With 100 energy and none
    // regained, the garden aims to leave 80 and the event 53 for the workbench. They may be
    // closed, but a workbench out of reach ends the run.
    WorkInFlowerGarden();
    WorkAtEvent();
    if (!Enter("BoardButton")) throw DriverFailure("the way to the workbench is blocked\n" + game_.Objects());
    BoardPlayer player(game_, false, true);
    player.AlsoWants(gardener_.Wanted());
    const auto isTimeLeft = [&] { return (base::Clock::Now() - visit.At).TotalMinutes() < leastMinutes; };
    // Plays until nothing is missing or no energy can be bought. If the visit should last longer,
    // he rests ten minutes in a single frame and plays again, which gives energy and goods time to
    // grow. With LeastMinutes at 0 the first such stop ends the work. The time counts from his
    // arrival, so the smaller benches use it up too.
    for (bool goesOn = true; goesOn;) {
        player.PlayVisit();
        goesOn = !player.Open().Missing().empty() && BuyEnergy();
        if (goesOn || !isTimeLeft()) continue;
        game_.Step(MinutesOfRest * 60);
        goesOn = true;
    }
    visit.Wishes = player.Count("wishes");
    visit.Sales = player.Count("sales");
    visit.Missing = player.Open().Missing();
    CloseViews();
    Enter("ButtonLobby");
}

bool Householder::BuyEnergy() {
    UserData& user = *UserData::Instance;
    const auto offer = DataShop::GetData("Energy_0");
    // Buys only at zero energy, so a visit that stopped for another reason spends no diamonds.
    if (user.Energy.Value() > 0 || !offer) return false;
    engine::UIView::ShowByName(UIViewName::BuyEnergy);  // which begins the day's prices
    game_.Advance(1);
    CloseViews();
    // Read only after the view was shown, since that sets the price. A price of exactly 20 is
    // still paid if he has the diamonds.
    const float price = DataShop::GetCost(user, *offer);
    if (price > MostForEnergy || price > static_cast<float>(user.Jewel.Value())) return false;
    base::Start(game_.SceneLife(), Buy(*offer));
    game_.Advance(1);
    CloseViews();
    // Judged by the balance, so a purchase that failed ends the loop in Work instead of repeating
    // it.
    return user.Energy.Value() > 0;
}

// What a workshop offers is there before it can be touched.
bool Householder::TapIfReached(const std::string& name) {
    if (!game_.Find(name)) return false;
    try {
        // Tap throws when the object is there but something else would get the touch; here that is
        // an ordinary answer.
        game_.Tap(name);
        return true;
    } catch (const DriverFailure&) {
        return false;
    }
}

// A fifth of his strength. The workshops need their goods before the neighbours do.
void Householder::WorkInFlowerGarden() {
    if (!Enter("ButtonFlowerBoard")) return;
    // Fixed once before the rounds, so all three share the same fifth: from 100 energy the limit
    // stays 80 each time. Integer division rounds down, so 7 gives 5.
    const int energyToKeep = UserData::Instance->Energy.Value() * 4 / 5;
    for (int round = 0; round < 3; ++round) {
        for (const std::string factory : {"Factory0/", "Factory1/", "Factory2/"})
            for (int goods = 0; goods < 3 && TapIfReached(factory + "Take"); ++goods) game_.Advance(0.5);
        for (const std::string factory : {"Factory0/", "Factory1/", "Factory2/"})
            if (TapIfReached(factory + "Wish/HandIn")) game_.Advance(0.5);
        // Worked out again in each round, because the goods just taken and handed in change what
        // the workshops lack. Only open workshops without an end time set add their items, one for
        // each entry.
        std::map<ItemType, int> wanted = gardener_.Wanted("Flower");
        for (const FlowerGardenFactoryLocal& factory : UserData::Instance->FlowerGardenLocal->Factories)
            if (factory.IsOpen.Value() && factory.End.Value() == base::DateTime())
                for (const ItemType type : factory.QuestItems) ++wanted[type];
        BoardPlayer player(game_, false);
        player.AlsoWants(wanted);
        player.PlayVisit(energyToKeep);
        game_.Advance(1);
    }
    Enter("ButtonLobby");
}

// A third of it, as long as the event lasts.
void Householder::WorkAtEvent() {
    if (!Enter("ButtonEventBoard")) return;
    if (!MergeBoardManager::Instance->BoardContainer().Value()) return;  // its time ran out on the way
    BoardPlayer(game_, false).PlayVisit(UserData::Instance->Energy.Value() * 2 / 3);
    CloseViews();
    Enter("ButtonLobby");
}

// ---- Coins

void Householder::Furnish() {
    ScreenManager::Instance->TransitionLobby(LobbyPlace::Room);
    game_.Advance(2);
    // One action a second, until DoNextInRoom finds nothing more or 200 actions are done.
    for (int i = 0; i < 200 && DoNextInRoom(); ++i) game_.Advance(1);
}

bool Householder::DoNextInRoom() {
    // Has to come first: the general branch for open views would close it too, but report
    // progress, and the loop would go on.
    if (game_.Find("CoinMore")) {
        game_.Back();
        game_.Advance(1);
        return false;
    }
    // These are tried before Back, which could close the panels they belong to.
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

// When the rooms are furnished he buys for coins what the neighbours will ask for.
void Householder::Shop() {
    // An active icon means that the room still has something to do, so the coins are kept for it.
    if (game_.Find("IconActivated") || !ShopManager::Instance->IsOpen()) return;
    ShopManager::Instance->ShowShop("");  // which lays out the goods of the hour
    game_.Advance(1);
    CloseViews();
    UserData& user = *UserData::Instance;
    for (const ShopBaseData& row : DataShop::GetAppearedDatas(user))
        for (ShopBaseData offer = DataShop::GetConvertedData(user, row.Key).value_or(row);
             offer.PurchaseType == PurchaseType::Coin && DataShop::IsPurchasable(user, offer) &&
             DataShop::GetCost(user, offer) <= static_cast<float>(user.Gold.Value());) {
            // Buys the same offer again while it stays purchasable and affordable: 250 coins at a
            // steady price of 100 make two purchases. An unchanged balance means that nothing was
            // bought, and without the break the loop would not end.
            const int coins = user.Gold.Value();
            base::Start(game_.SceneLife(), Buy(offer));
            game_.Advance(1);
            CloseViews();
            if (user.Gold.Value() == coins) break;
        }
}
