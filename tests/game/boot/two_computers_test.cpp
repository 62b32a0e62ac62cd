/*
 * Plays random visits on two computers that share one account and checks that no deed disappears
 * unless the player chose to drop it. Each deed changes the game and also leaves a uniquely
 * numbered note in its save. Come reads the notes on the device and on the server before the game
 * starts, compares them with those in the running game, and answers SaveChoice at random if it
 * appears. Do then adds deeds and Leave ends the visit in one of several ways. The seed fixes the
 * course, and the story collected on the way is printed with a failure.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <random>
#include <set>

#include "engine/core/app.h"
#include "engine/ui/view.h"
#include "game/community/friends/friend_actions.h"
#include "game/community/friends_manager.h"
#include "game/community/mailbox/mail_box_manager.h"
#include "game/community/mailbox/mail_list.h"
#include "game/data/save/app_event_data_local.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/profile_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/server/save_at_once.h"
#include "game/server/user_data_save_manager.h"
#include "platform/key_value_store.h"
#include "tests/server/game_server.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"
#include "tests/support/setting.h"

namespace QX {
namespace {

// Somebody who plays one game on two computers, in turns and by chance.
class TwoComputers {
  public:
    // Being always online also rules out lost answers, and never being killed takes the last way
    // out of Leave's choice.
    struct Habit {
        bool isAlwaysOnline = false, isNeverKilled = false;
    };
    // WithoutNeed counts those of the Asked questions where one copy already held the deeds of the
    // other.
    struct Evenings {
        int Asked = 0, WithoutNeed = 0;
    };

    // Both computers begin with the same save and are linked to the same account, so neither
    // starts with a deed the other lacks. The game is closed at the end because each visit starts
    // it anew.
    TwoComputers(unsigned seed, Habit habit) : random_(seed), habit_(habit) {
        game_.Server().SetSignIn("player");
        game_.Server().FillVillage();
        for (const char* const computer : {"home", "laptop"}) {
            game_.UseDevice(computer);
            game_.UseSave("two_computers");
            WaitForGame();
            Link();
        }
        game_.App().Close();
    }

    Evenings Play(int visits) {
        // Stops at the first failure, so the story ends with the visit that went wrong.
        for (int visit = 0; visit < visits && !testing::Test::HasFailure(); ++visit) {
            // Drawn anew for each visit, so the same computer may well come several times running.
            const std::string computer = Chance(2) ? "home" : "laptop";
            game_.UseDevice(computer);
            story_ += "--- " + computer + " ";
            Come();
            // The number is drawn once, at the start of the loop: none to three deeds.
            for (int deeds = Below(4); deeds > 0; --deeds) Do();
            Leave();
        }
        return evenings_;
    }

  private:
    using Deeds = std::set<std::string>;

    // Gives 0 to end - 1, and end must be above zero. The engine is used directly because its
    // numbers are fixed by the standard, while those of the standard distributions may differ
    // between libraries and a seed would then play another story.
    int Below(int end) { return static_cast<int>(random_() % static_cast<unsigned>(end)); }
    bool Chance(int in) { return Below(in) == 0; }

    std::string Scene() { return game_.App().CurrentScene() ? game_.App().CurrentScene()->Name() : ""; }
    void WaitForGame() {
        game_.WaitFor("the game", [&] { return Scene() == "SceneGame"; }, 30);
        game_.Advance(1);
    }

    // After the link is confirmed the game has to be waited for again. The last five seconds give
    // it time to send its save before the computer is changed.
    void Link() {
        for (const char* const button : {"Setting/Button", "Link/Button"}) {
            game_.Tap(button);
            game_.Advance(1.5);
        }
        game_.Tap("LinkSuccess/Panel/ButtonOK");
        game_.Advance(1);
        WaitForGame();
        game_.Advance(5);
    }

    // Written where nobody looks who compares two games.
    static Deeds DeedsIn(const UserData& data) {
        // Only the notes are taken. The game's own sums in the same table would otherwise look
        // like deeds.
        Deeds deeds;
        for (const auto& [deed, count] : data.AppEventData->AppEventSumValues)
            if (deed.starts_with("deed")) deeds.insert(deed);
        return deeds;
    }
    static bool HasAll(const Deeds& deeds, const Deeds& others) {
        // includes needs sorted ranges, which std::set provides. An empty set is contained in any
        // other.
        return std::ranges::includes(deeds, others);
    }
    Deeds OnDevice() const {
        // Reads the file directly, so it shows what was really stored and not what a game had in
        // memory. A save must already be there, which the constructor sees to.
        const auto opened = platform::OpenStore(game_.DataFolder() + "/save.db");
        return DeedsIn(*UserDataSaveManager::Load(*opened.Store->FindText(UserDataSaveManager::Key)));
    }
    Deeds OnServer() {
        return DeedsIn(*UserDataSaveManager::Load(game_.Server().GetAccount(game_.Server().Player()).save));
    }

    void Come() {
        isOnline_ = habit_.isAlwaysOnline || !Chance(3);
        using Fault = GameServer::Fault;
        game_.Server().SetFault("*", isOnline_ ? Fault::None : Fault::Refused);
        // The server keeps what is sent, and nobody hears of it.
        const bool areAnswersLost = !habit_.isAlwaysOnline && Chance(4);
        game_.Server().SetFault("save", areAnswersLost ? Fault::Refused : Fault::None);
        // Puts something in the mailbox now and then, without which the letter deed would find
        // nothing to claim.
        if (Chance(3))
            game_.Server().AddMail(game_.Server().Player(), "Coins", {{{"id", "1000"}, {"cnt", 7}}});
        // Both copies must be read before the game runs its first frames, since the start may
        // replace either of them.
        const Deeds here = OnDevice(), there = OnServer();
        story_ += isOnline_ ? "comes online\n" : "comes offline\n";
        const auto isAsked = [] { return engine::UIView::IsVisible("SaveChoice"); };
        game_.WaitFor("the game or a question", [&] { return isAsked() || Scene() == "SceneGame"; }, 30);
        if (isAsked()) {
            ++evenings_.Asked;
            // A question is needed only if each side has a deed the other lacks. With deed1 and
            // deed2 here, deed1 and deed3 there, it is. With only deed1 there, the device's copy
            // holds everything and the question counts as needless.
            const bool isNeeded = !HasAll(here, there) && !HasAll(there, here);
            if (!isNeeded) ++evenings_.WithoutNeed;
            game_.Advance(1);
            game_.Tap(Chance(2) ? "ServerCard" : "LocalCard");
            game_.Advance(0.3);
            game_.Tap("SaveChoice/Panel/SelectButton");
            WaitForGame();
            story_ += "is asked\n";
            // Adds the deeds of both copies and takes off those in the game that goes on, which
            // leaves what the choice dropped. With deed1 and deed2 here, deed1 and deed3 there,
            // choosing the server leaves deed2. A deed given up earlier that has come back is
            // taken off as well.
            givenUp_.insert(here.begin(), here.end());
            givenUp_.insert(there.begin(), there.end());
            for (const std::string& deed : DeedsIn(*UserData::Instance)) givenUp_.erase(deed);
            return;
        }
        WaitForGame();
        Deeds now = DeedsIn(*UserData::Instance);
        // Deeds dropped by an earlier choice are counted as present, so their absence isn't
        // reported as a loss.
        now.insert(givenUp_.begin(), givenUp_.end());
        EXPECT_TRUE(HasAll(now, here)) << story_ << "what was done here is gone";
        // Offline the game can't know the server's copy, so only the device's deeds are required
        // then.
        if (isOnline_) EXPECT_TRUE(HasAll(now, there)) << story_ << "what was done there is gone";
    }

    void Do() {
        using Self = TwoComputers;
        // The order matters: the last two kinds need the server, and offline only the first four
        // are drawn from.
        static constexpr std::pair<const char*, void (Self::*)(std::string)> kinds[] = {
            {"a new name", &Self::TakeName}, {"a purchase", &Self::Buy}, {"furniture", &Self::Furnish},
            {"a coin", &Self::EarnCoin},     {"a letter", &Self::Open},  {"gifts", &Self::Unpack}};
        const auto& [kind, act] = kinds[Below(isOnline_ ? 6 : 4)];
        // Counted across both computers, so a note stands for exactly one deed wherever it turns
        // up.
        const std::string deed = "deed" + std::to_string(++deeds_);
        story_ += deed + ": " + kind + "\n";
        (this->*act)(deed);
        game_.Advance(1 + Below(10));
    }
    static void Note(const std::string& deed) {
        UserData::Instance->AppEventData->AppEventSumValues.Set(deed, 1);
    }
    // The note has to come first, so that the same save holds the deed and its note.
    static void NoteAndSave(const std::string& deed) { Note(deed), SaveAtOnce(); }

    void TakeName(std::string deed) {
        UserData::Instance->ProfileData->SetNickName("Name" + deed);
        NoteAndSave(deed);
    }
    void Buy(std::string deed) {
        UserData::Instance->Shop->DeliveredOrders.push_back(deed);
        NoteAndSave(deed);
    }
    void Furnish(std::string deed) {
        UserData::Instance->Episode->Current().UpdateSlotItem(Below(7), 1 + Below(3));
        UserData::Instance->Exp.SetValue(UserData::Instance->Exp.Value() + 1);
        NoteAndSave(deed);
    }
    // If the program is killed before the game next saves, this deed is gone, but that is no
    // failure: Come expects only what had reached the store.
    void EarnCoin(std::string deed) {  // is not saved at once
        // As many on each computer would make the same game twice.
        const int coins = game_.DataFolder().ends_with("home") ? 1 : 100;
        UserData::Instance->Gold.SetValue(UserData::Instance->Gold.Value() + coins);
        Note(deed);
    }
    // The deed is passed on by value because the task may outlive this call, and a reference would
    // then dangle.
    void Open(std::string deed) { base::Start(game_.SceneLife(), TakeLetter(std::move(deed))); }
    void Unpack(std::string deed) { base::Start(game_.SceneLife(), TakeGifts(std::move(deed))); }

    // What there is of them is saved together with the note.
    static base::Task<> TakeLetter(std::string deed) {
        const auto& letters = SceneService<MailList>().Mails();
        const auto letter = std::ranges::find_if(letters, &DataMailBox::IsWaiting);
        // Nothing to claim means no note either, since there is nothing that would be saved with
        // it.
        if (letter == letters.end()) co_return;
        Note(deed);
        co_await SceneService<MailBoxManager>().Claim(*letter, {});
    }
    static base::Task<> TakeGifts(std::string deed) {
        // The list has to be fetched before it is counted, or gifts waiting on the server would be
        // missed.
        co_await SceneService<FriendsManager>().GetMyPresentList();
        if (UserData::Instance->FriendsData->PresentList.Count() == 0) co_return;
        Note(deed);
        co_await SceneService<FriendActions>().TakeAllGifts();
    }

    // Way 0 closes at once, 1 pauses first and then closes, 2 stays paused until the next
    // UseDevice ends it, and 3 kills. Leaving out 3 is a matter of drawing from three ways instead
    // of four.
    void Leave() {
        const int way = Below(habit_.isNeverKilled ? 3 : 4);
        constexpr const char* ways[] = {"closes\n", "minimises and closes\n", "minimises\n", "is killed\n"};
        story_ += ways[way];
        if (way == 3) return game_.Kill();
        if (way > 0) {
            game_.SetPaused(true);
            game_.Advance(1 + Below(5));
        }
        if (way < 2) game_.App().Close();
    }

    GameDriver game_;
    std::minstd_rand random_;
    Habit habit_;
    bool isOnline_ = true;
    int deeds_ = 0;
    // Deeds the player dropped by choosing the other copy. They are remembered for the later
    // visits too.
    Deeds givenUp_;
    std::string story_;
    Evenings evenings_;
};

// Two games of a dozen visits. TWO_COMPUTERS_SEED=17 TWO_COMPUTERS_RUNS=100 plays others.
template <class Look>
void Play(TwoComputers::Habit habit, Look&& look) {
    // Runs the seeds from first up to first + runs - 1: 1 and 2 by default, 17 to 116 with the
    // values named above. Each seed gets a new pair of computers.
    const int first = Setting("TWO_COMPUTERS_SEED", 1);
    for (int seed = first; seed < first + Setting("TWO_COMPUTERS_RUNS", 2); ++seed) {
        SCOPED_TRACE(seed);
        look(TwoComputers(static_cast<unsigned>(seed), habit).Play(12));
    }
}

// Losses are reported inside Come. What is left to check here is that no question was put when one
// copy already contained the other.
TEST(TwoComputersTest, NothingIsLostUnasked) {
    TwoComputers::Evenings all;
    Play({}, [&all](const TwoComputers::Evenings& evenings) {
        all.Asked += evenings.Asked, all.WithoutNeed += evenings.WithoutNeed;
    });
    EXPECT_EQ(all.WithoutNeed, 0) << "asked " << all.Asked << " times";
}

TEST(TwoComputersTest, WhoPlaysInTurnsAndOnlineIsNeverAsked) {
    Play({.isAlwaysOnline = true, .isNeverKilled = true},
         [](const TwoComputers::Evenings& evenings) { EXPECT_EQ(evenings.Asked, 0); });
}

}  // namespace
}  // namespace QX
