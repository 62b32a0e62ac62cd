/*
 * Plays a random life of the game, in visits and absences, and fails when something the player
 * owns is lost or a letter is not paid exactly once. Live runs the acts of a visit, then
 * ChangeServer picks how the server misbehaves, and Leave lets time pass by sleep, pause or kill.
 * WealthOf turns a save into named counts, which are compared before and after an absence, or
 * after a kill with the documents stored before it. One generator drives both the month and the
 * player, so a seed repeats their choices. CountLetters comes last, since it takes the server's
 * faults away.
 */
#include <malloc.h>

#include <regex>

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "base/clock.h"
#include "engine/core/app.h"
#include "engine/core/scene.h"
#include "game/community/mailbox/mail_box_manager.h"
#include "game/community/mailbox/mail_list.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/flower_garden_local.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_progress.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/screen_manager.h"
#include "game/util/random.h"
#include "platform/app_store.h"
#include "platform/key_value_store.h"
#include "tests/game/month/restless_player.h"
#include "tests/server/game_server.h"
#include "tests/support/scene_service.h"
#include "tests/support/setting.h"

using namespace QX;

namespace {

// What a player would miss.
std::map<std::string, int> WealthOf(const UserData& user) {
    // These fixed names share one map with the names of items. SumOf tells the two apart by asking
    // whether a name is an ItemType, so a new entry must not be called like an item.
    std::map<std::string, int> wealth{{"coins", user.Gold.Value()},
                                      {"diamonds", user.Jewel.Value()},
                                      {"event coins", user.EventCoin.Value()},
                                      {"level", user.Level.Value()},
                                      {"experience", user.Exp.Value()},
                                      {"wishes", user.Quest->Completed.Count()},
                                      {"bag", user.InventoryAmount.Value()},
                                      {"gifts", user.FriendsData->CurrentPresentCount.Value()}};
    const auto add = [&](const MergeItemPtr& item) {
        if (item) ++wealth[std::string(base::NameOf(item->ItemType))];
    };
    for (const auto& [ident, board] : user.DictBoardLocals) {
        for (const MergeItemPtr& item : board->BoardItems) add(item);
        for (const MergeItemPtr& item : board->Stack) add(item);
    }
    for (const MergeItemPtr& item : user.Inventory) add(item);
    // A slot holds a stack, so its Count is added, where a cell of a board adds one.
    for (const auto& slot : user.FlowerGardenLocal->Inventory.Slots)
        if (slot) wealth[std::string(base::NameOf(slot->Type))] += slot->Count.Value();
    return wealth;
}

// Some things bring others with time, or turn into them.
std::map<std::string, int> SumOf(const std::map<std::string, int>& wealth) {
    // The entry must exist even for a player without items, as BeAway reads it with at(), which
    // throws on a missing key.
    std::map<std::string, int> sum{{"things", 0}};
    // Items of every kind go into one number, so one that turned into another changes nothing: 20
    // coins, two GardenTool_02 and one Flower_01 give coins 20 and things 3.
    for (const auto& [name, count] : wealth)
        sum[base::EnumFromText<ItemType>(name) ? "things" : name] += count;
    return sum;
}

std::string Differences(const std::map<std::string, int>& before, const std::map<std::string, int>& after) {
    std::string text;
    auto all = before;
    // insert leaves present entries alone and adds the names that only the second map has. The
    // union serves for its names; the counts come from number(), which gives 0 for a missing one,
    // so a lost item shows as "Flower_01: 2 -> 0".
    all.insert(after.begin(), after.end());
    for (const auto& [name, count] : all) {
        const auto number = [&name](const auto& wealth) {
            return wealth.contains(name) ? wealth.at(name) : 0;
        };
        if (number(before) != number(after))
            text += fmt::format("{}: {} -> {}\n", name, number(before), number(after));
    }
    return text;
}

class Month {
  public:
    explicit Month(unsigned seed) : random_(seed), player_(game_, random_) {
        GameUtils::SysRand().seed(seed);
        static constexpr const char* Beginnings[]{"tutorial_over", "first_board", "gardener",
                                                  "orchard",       "shopper",     "first_beds"};
        // The seed chooses the save as well: 17 % 6 is 5, which is first_beds, and the default
        // seed 6 gives 0, tutorial_over.
        game_.UseSave(Beginnings[seed % std::size(Beginnings)]);
        game_.ServeContent();
        game_.Server().FillVillage();
    }

    // With the test's defaults, one day of four visits with 20 acts each, this makes 80 acts, and
    // the usual absence is 24 * 3600 / 4 = 21600 seconds.
    void Live(int days, int visitsADay, int actsAVisit) {
        Arrive();
        for (int visit = 0; visit < days * visitsADay; ++visit) {
            for (int act = 0; act < actsAVisit; ++act) Act();
            if (!UserData::Instance) Arrive();  // the last act began the game anew
            Tell(fmt::format("day {} visit {}", visit / visitsADay + 1, visit % visitsADay + 1));
            ChangeServer();
            Leave(24.0 * 3600 / visitsADay);
            // A failed ASSERT in Kill returns from Kill alone, so the month has to look for
            // failures itself in order to stop.
            if (testing::Test::HasFailure()) return;
        }
    }
    // In the end each letter was paid once, however often its answer got lost.
    void CountLetters() {
        game_.Server().SetFault("*", GameServer::Fault::None);
        // The second login claims what may still wait after the first, and a letter paid at both
        // would show in the sum below.
        for (int login = 0; login < 2; ++login) {
            Kill();
            ClaimLetters(100);
            game_.WaitFor("the answers", [this] { return !IsClaiming(); });
        }
        EXPECT_TRUE(platform::AppStore::Instance->OpenOrders().empty()) << "paid, but not delivered";
        const int jewels = UserData::Instance->Jewel.Value();
        // Rounds to whole letters, so what was earned or spent otherwise does not matter while it
        // stays below half a Fortune: 30,004,200 diamonds give 35,004,200 / 10,000,000 = 3. A
        // hundred letters make 1,000,000,000, which still fits an int.
        EXPECT_EQ((jewels + Fortune / 2) / Fortune, letters_) << jewels << " diamonds\n" << Context();
    }

  private:
    int Below(int count) { return std::uniform_int_distribution<int>(0, count - 1)(random_); }

    // Letters hold far more diamonds than all the rest of a month.
    static constexpr int Fortune = 10'000'000;
    void WriteLetter() {
        // The number rises when a letter is sent, not when it is claimed, so letters_ is the count
        // of payments expected in the end.
        game_.Server().AddMail(game_.Server().Player(),
                               {{"subject", fmt::format("Letter {}", ++letters_)},
                                {"rewardInfo", {{{"id", "1001"}, {"cnt", Fortune}}}}});
    }
    void ClaimLetters(int most) {
        auto& box = game_.App().CurrentScene()->Container().Resolve<MailBoxManager>();
        // Goes through a copy, because the claims started here and the time that passes between
        // them may change the list itself.
        for (const DataMailBox& letter : std::vector(SceneService<MailList>().Mails())) {
            // The order of the two conditions matters: letters that no longer wait do not use up
            // the allowance.
            if (!letter.IsWaiting() || most-- <= 0) continue;
            Remember("claim " + letter.Title);
            // The claim is not awaited. One time in four no time passes either, so the next act,
            // or even a kill, can come while the answer is still out.
            base::Start(game_.SceneLife(), Claim(box, letter));
            if (Below(4) > 0) game_.Advance(Below(20) * 0.1);
        }
    }
    bool IsClaiming() {
        const auto& box = game_.App().CurrentScene()->Container().Resolve<MailBoxManager>();
        return std::ranges::any_of(SceneService<MailList>().Mails(), [&](const DataMailBox& letter) {
            return box.IsClaiming(letter.UniqueID);
        });
    }
    // The letter is taken by value, so the coroutine owns its copy and does not depend on the
    // loop's list, which may be gone when the answer comes.
    static base::Task<> Claim(MailBoxManager& box, DataMailBox letter) {
        co_await box.Claim(std::move(letter), {});
    }

    void Act() {
        // This stands outside the try, as does Kill below: a tap that misses is part of the play,
        // but a game that does not begin must fail the test.
        if (!ScreenManager::Instance) Arrive();
        try {
            if (Below(15) == 0 && UserData::Instance) ClaimLetters(1);
            const std::string before = tells_ ? Sight() : "";
            const std::string act = player_.Act();
            Remember(act);
            if (tells_) {
                game_.Advance(0.4);
                if (Sight() == before && act.starts_with("touch")) fmt::print("nothing happens: {}\n", act);
            }
        } catch (const DriverFailure& fault) {
            Remember(fault.what());  // something covers what he reached for: nothing happens
        }
        game_.Advance(Below(3) == 0 ? 1 : 0.1);
        Listen();
        if (!stays_ && Below(60) == 0) Kill();
    }
    // What a touch may change: what is there, what it says, and what the player has.
    std::string Sight() {
        std::string sight = game_.Objects();
        // Takes out bracketed groups of numbers and all other figures and times, such as "3:07" or
        // "45s", so a running countdown or a moved object does not pass for an effect of the
        // touch.
        sight = std::regex_replace(sight, std::regex(R"(\[[-\d, x]+\]|[\d:.]+[smhd]?)"), "");
        if (!UserData::Instance) return sight;
        // In the document only texts with a time of day are dropped. Plain numbers stay, so a
        // change in coins counts as something that happened.
        return sight + std::regex_replace(game_.SavedDocument(), std::regex(R"("[^"]*\d\d:\d\d:[^"]*")"), "");
    }

    void Remember(const std::string& act) {
        if (act.empty()) return;
        if (tells_) fmt::print("{}\n", act);
        lastActs_.push_back(act);
        if (lastActs_.size() > 30) lastActs_.pop_front();
    }
    void Listen() {
        std::istringstream lines(game_.Log());
        // Lines with the same first 160 characters count as one and are printed at their first
        // appearance only, which keeps a long month readable.
        for (std::string line; std::getline(lines, line);)
            if (++log_[line.substr(0, 160)] == 1) fmt::print("log: {}\n", line.substr(0, 400));
    }

    // Minutes to days, with the game open or not, and now and then with a clock that goes wrong.
    void Leave(double usual) {
        if (stays_) return BeAway([&] { game_.Step(3600); });
        // From half the usual time to 1.49 times that, and one time in ten eight times as much:
        // for 21600 seconds that is 10800 to 32184, or 172800, which is two days.
        const double away = Below(10) == 0 ? usual * 8 : usual * (Below(100) + 50) / 100.0;
        switch (Below(4)) {
            case 0:
                return BeAway([&] { game_.Step(away); });  // the computer sleeps
            case 1:
                // The clock jumps while the game is paused, so the whole absence falls between
                // pausing and going on.
                return BeAway([&] {
                    game_.SetPaused(true);
                    base::Clock::Advance(base::TimeSpan::FromSeconds(away));
                    game_.SetPaused(false);
                });
            default:
                break;
        }
        game_.SetPaused(true);
        // Half of the absences come here. One in eight of them sets the clock back instead of
        // forward.
        Kill(Below(8) == 0 ? -away : away);
    }

    // Hours later the game begins again with the title.
    template <class Absence>
    void BeAway(Absence absence) {
        auto before = SumOf(WealthOf(*UserData::Instance));
        const bool isLetterOnItsWay = IsClaiming();
        absence();
        game_.Advance(3);
        Arrive();
        const auto after = SumOf(WealthOf(*UserData::Instance));
        // Things may grow in number while nobody plays, but not shrink: 40 -> 43 is evened out
        // here, 40 -> 39 is reported. Other entries, such as coins or level, must be equal.
        if (after.at("things") > before.at("things")) before["things"] = after.at("things");
        // More diamonds are accepted only if a claim was under way before the absence, since its
        // payment may have arrived meanwhile.
        if (isLetterOnItsWay && after.at("diamonds") > before.at("diamonds"))
            before["diamonds"] = after.at("diamonds");
        if (const std::string lost = Differences(before, after); !lost.empty())
            ADD_FAILURE() << "an absence changed what the player has:\n" << lost << Context();
    }

    std::string Stored() {
        return platform::OpenStore(std::filesystem::path(game_.DataFolder()) / "save.db")
            .Store->FindText(UserDataSaveManager::Key)
            .value_or("{}");
    }
    void Kill(double away = 0) {
        // Both documents are read before the kill, because the new start may write them again.
        // What was not saved by now may be lost without a failure.
        const std::string device = Stored();
        const std::string server = game_.Server().GetAccount(game_.Server().Player()).save;
        Remember("kill");
        base::Clock::Advance(base::TimeSpan::FromSeconds(away));
        game_.Kill();
        // Compares before going to the lobby, as the steps on the way there could already change
        // what the player has.
        Arrive(false);
        const auto own = UserDataSaveManager::Load(device);
        const auto sent = UserDataSaveManager::LoadServerCopy(server);
        ASSERT_TRUE(own) << "the document cannot be read: " << device;
        const auto now = WealthOf(*UserData::Instance);
        const LevelRow* const next = DataLevel::GetDataNextLevel(own->Level.Value());
        // It comes with its gifts at the start.
        const bool isLevelDue = next && own->Exp.Value() >= next->Exp;
        // The gifts of a level that is due would show as a difference, so no comparison is made in
        // this case.
        if (isLevelDue) return player_.ReachLobby();
        const std::string lost = Differences(WealthOf(*own), now);
        // The game may go on from the device's document or from the server's copy, but it has to
        // match one of them exactly. A mixture of the two fails.
        if (!lost.empty() && (!sent || now != WealthOf(*sent)))
            ADD_FAILURE() << "after a kill there is another state than was saved:\n" << lost << Context();
        player_.ReachLobby();
    }
    void ChooseThisDevice() try {
        if (!game_.Find("SelectButton")) return;
        game_.Tap("LocalCard");
        game_.Tap("SelectButton");
    } catch (const DriverFailure&) {
        // It is still on its way.
    }
    void Arrive(bool isHome = true) {
        // At most 200 rounds, which is 50 seconds for the game and at least one second of real
        // time, ending early once both the screens and the player's data are there.
        for (int wait = 0; wait < 200; ++wait) {
            game_.Advance(0.25);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            ChooseThisDevice();
            if (ScreenManager::Instance && UserData::Instance) break;
        }
        if (!ScreenManager::Instance) throw DriverFailure("the game does not begin\n" + game_.Objects());
        if (isHome) player_.ReachLobby();
        Listen();
    }

    void ChangeServer() {
        // No more than 100 letters are written, which is as many as CountLetters claims in one
        // login.
        if (letters_ < 100 && Below(3) == 0) WriteLetter();
        using Fault = GameServer::Fault;
        // None stands here three times among nine, so a third of the draws leave the server in
        // order.
        static constexpr Fault Faults[]{Fault::None,  Fault::None,    Fault::None,
                                        Fault::Late,  Fault::Refused, Fault::CutOff,
                                        Fault::Empty, Fault::NotJson, Fault::ResultFalse};
        game_.Server().SetFault("*", Faults[Below(std::size(Faults))]);
        game_.Server().TakeQuestions();
    }

    void Tell(const std::string& when) {
        const UserData& user = *UserData::Instance;
        const std::string line = fmt::format(
            "{}: level {} coins {} diamonds {} room {} memory {} KB document {} KB\n", when,
            user.Level.Value(), user.Gold.Value(), user.Jewel.Value(), user.Episode->FurnishedCode(),
            mallinfo2().uordblks / 1024, game_.SavedDocument().size() / 1024);
        fmt::print("{}", line);
        // Without the flush the last lines could be lost if the process dies.
        std::fflush(stdout);
    }
    std::string Context() const {
        std::string text = "after:\n";
        for (const std::string& act : lastActs_) text += "  " + act + "\n";
        return text;
    }

    const bool tells_ = Setting("MONTH_TELLS", 0) != 0;  // each act, and whether it did anything
    const bool stays_ = Setting("MONTH_STAYS", 0) != 0;  // the program never ends, to see its memory
    // The order of these members counts: player_ keeps references to random_ and game_, so it is
    // made after them and destroyed before them.
    std::mt19937 random_;
    GameDriver game_;
    RestlessPlayer player_;
    std::deque<std::string> lastActs_;
    std::map<std::string, int> log_;
    int letters_ = 0;
};

}  // namespace

// MONTH_SEED=17 MONTH_RUNS=20 MONTH_DAYS=30 MONTH_ACTS=80 lives others, and longer. MONTH_TELLS=1 and
// MONTH_STAYS=1.
TEST(MonthTest, NothingIsLostOrPaidTwiceWhateverHappens) {
    const unsigned first = static_cast<unsigned>(Setting("MONTH_SEED", 6));
    for (unsigned seed = first; seed < first + static_cast<unsigned>(Setting("MONTH_RUNS", 1)); ++seed) {
        // Printed before the run, so that even a crash leaves the seed needed to repeat it.
        fmt::print("MONTH_SEED={}\n", seed);
        SCOPED_TRACE(fmt::format("MONTH_SEED={}", seed));
        Month month(seed);
        month.Live(Setting("MONTH_DAYS", 1), 4, Setting("MONTH_ACTS", 20));
        if (!testing::Test::HasFailure()) month.CountLetters();
        if (testing::Test::HasFailure()) return;
    }
}
