/*
 * Follows the player's document to the device and back, through a store in memory that counts its
 * writes and can be full, and through a child process killed while it writes. The fixture installs
 * the store as the device before it builds the account services, because these read what is stored
 * as they are built. The tests then load, change and save through UserDataSaveManager and look at
 * the raw keys to see what really arrived.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <map>
#include <variant>

#include "base/scheduler.h"
#include "game/data/save/user_data_extensions.h"
#include "game/server/user_data_save_manager.h"
#include "game/util/toast_helper.h"
#include "platform/key_value_store.h"
#include "platform/reports.h"
#include "tests/game/data/save_fixture.h"
#include "tests/game/server/account_services.h"

namespace QX {
namespace {

// Texts and integers share one map, so a key has a single value, and setting it with the other
// type replaces it. Both kinds of Set go through Put, which is where the full disk and the
// counting apply.
class MemoryStore : public platform::KeyValueStore {
  public:
    bool Exists(const std::string& key) const override { return values_.contains(key); }
    std::optional<std::string> FindText(const std::string& key) const override {
        return Find<std::string>(key);
    }
    std::optional<std::int64_t> FindInteger(const std::string& key) const override {
        return Find<std::int64_t>(key);
    }
    void Set(const std::string& key, const std::string& text) override { Put(key, text); }
    void Set(const std::string& key, std::int64_t number) override { Put(key, number); }
    // There is no rollback here: if a write throws half way, the earlier ones stay and the
    // exception goes on to the caller.
    void Together(const std::function<void()>& writes) override { writes(); }
    void Remove(const std::string& key) override { values_.erase(key); }
    void RemoveAll() override { values_.clear(); }

    // While this is set, Put throws before it touches the map or the count. Reading and removing
    // still work.
    bool isFull = false;
    // Counts successful Sets and no removals. Two keys written in one save would count as two.
    int writes = 0;

  private:
    template <class T>
    std::optional<T> Find(const std::string& key) const {
        const auto found = values_.find(key);
        // get_if yields null when the key holds the other type, so a text asked for as an integer
        // reads as missing instead of throwing.
        const T* value = found == values_.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? std::optional(*value) : std::nullopt;
    }
    template <class T>
    void Put(const std::string& key, T value) {
        if (isFull) throw platform::StoreError("disk full");
        ++writes;
        values_.insert_or_assign(key, std::move(value));
    }

    std::map<std::string, std::variant<std::string, std::int64_t>> values_;
};

class UserDataSaveTest : public SaveFixture {
  protected:
    UserDataSaveTest() {
        platform::KeyValueStore::SetDevice(&store);
        process.emplace();
    }
    // The device pointer is static and would outlive the store, so it is detached before the
    // members are destroyed.
    ~UserDataSaveTest() override { platform::KeyValueStore::SetDevice(nullptr); }
    static bool Save(const UserData& data) {
        return UserDataSaveManager::Save(UserDataExtensions::ToJson(data));
    }

    MemoryStore store;
    // An optional, so that emplace can destroy and rebuild the services over the same store, which
    // plays a new start of the program.
    std::optional<AccountServices> process;
    int toasts = 0;
    // Must stay below toasts, which the handler writes to: members are built in order and
    // destroyed in reverse.
    base::Subscription counting = ToastHelper::Shown().Subscribe([this](const auto&) { ++toasts; });
};

TEST_F(UserDataSaveTest, ADamagedTextIsNeverLost) {
    const std::string damaged = R"({"Gold":900,"Jewel":)";
    store.Set("UserData", damaged);
    const auto data = UserDataSaveManager::Load(process->copy, true);
    EXPECT_EQ(UserData::Instance, data.get());
    EXPECT_EQ(data->Jewel.Value(), 100);
    const auto elsewhere = UserDataSaveManager::Load(R"({"Gold":1})");
    // With an unreadable text on the device neither side may win by itself, so the choice goes to
    // the player.
    EXPECT_EQ(process->copy.Compare(*data, *elsewhere), ServerCopy::GoesOn::PlayerDecides);
    Save(*data);
    // The save has written over "UserData", so by now the damaged text must stand under a key of
    // its own.
    EXPECT_EQ(store.FindText("UserData.unreadable1"), damaged);
}

// The next start finds an older game on the device, and goes on from the server's copy.
TEST_F(UserDataSaveTest, WhatWasSentWithoutRoomOnTheDeviceIsKnownOnlyWhileTheProgramRuns) {
    process->copy.Sending("sent", false);
    process->copy.Agree("sent");
    EXPECT_TRUE(process->copy.WasHere("sent"));
    // A new ServerCopy knows what it can read from the device, as after a restart, and this text
    // was not noted there.
    EXPECT_FALSE(ServerCopy().WasHere("sent"));
}

TEST_F(UserDataSaveTest, WithoutRoomADamagedTextStaysWhereItIs) {
    store.Set("UserData", "{damaged");
    store.isFull = true;
    const auto data = UserDataSaveManager::Load(process->copy, false);
    // Forgets what loading may have told, so that the count below belongs to the save alone.
    toasts = 0;
    Save(*data);
    // The store's exception must end inside Save and reach the player as a single message.
    EXPECT_EQ(toasts, 1);
    EXPECT_EQ(store.FindText("UserData"), "{damaged");
    store.isFull = false;
    Save(*data);
    EXPECT_EQ(store.FindText("UserData.unreadable1"), "{damaged");
    // The version is read from the stored text, and a broken text gives 0. So 4 shows that the new
    // document has taken the place of the damaged one.
    EXPECT_EQ(UserDataSaveManager::GetSaveUserDataVersion(), 4);
}

TEST_F(UserDataSaveTest, TheTitleLooksIntoATextWithoutReadingAllOfIt) {
    EXPECT_FALSE(UserDataSaveManager::ExistSaveData());
    EXPECT_EQ(UserDataSaveManager::GetSaveUserDataVersion(), 0);
    // A missing version and a broken text both count as 0. In the second case Gold has the wrong
    // type, yet 7 is found, because the other fields are not interpreted.
    const std::pair<const char*, int> cases[] = {
        {"{}", 0}, {R"({"Gold":"much","DataVersion":7})", 7}, {"{", 0}};
    for (const auto& [text, version] : cases) {
        store.Set("UserData", text);
        EXPECT_EQ(UserDataSaveManager::GetSaveUserDataVersion(), version) << text;
    }
    EXPECT_EQ(UserDataSaveManager::GetSaveDateTime(R"({"DateTimeSave":"2026-03-01T09:30:00"})"), Now);
    // An unreadable text gets the earliest possible date, so it cannot pass for the newer of two
    // saves.
    EXPECT_EQ(UserDataSaveManager::GetSaveDateTime("{"), base::DateTime::MinValue());
}

TEST_F(UserDataSaveTest, SavesWhenThePlayerLeavesAndTwiceAMinute) {
    base::Scheduler scheduler;
    SceneDisposable scene;
    const auto data = UserDataSaveManager::Load(process->copy, true);
    UserDataSaveManager manager(*data, scene, process->gate);
    base::Subject<bool> paused, focused;
    base::Subject<base::Unit> quitting;
    manager.Initialize();
    manager.SaveWhenLeft(paused.AsObservable(), focused.AsObservable(), quitting.AsObservable());
    // Returns how many writes an action causes. The two short frames after it let saves that wait
    // for a later frame happen before the count is taken.
    const auto savesDuring = [&](auto action) {
        const int before = store.writes;
        action();
        for (int frame = 0; frame < 2; ++frame) scheduler.RunFrame(0.1);
        return store.writes - before;
    };

    EXPECT_EQ(savesDuring([&] { paused.Emit(true), focused.Emit(false); }), 1) << "both in one frame";
    EXPECT_EQ(savesDuring([&] { paused.Emit(false), focused.Emit(true); }), 0);
    // One step of 31 seconds passes the half minute once, hence one write.
    EXPECT_EQ(savesDuring([&] { scheduler.RunFrame(31); }), 1);
    EXPECT_EQ(savesDuring([&] { data->Jewel.SetValue(50); }), 1);
    // A new level also changes other values through its gifts, and these changes must end in one
    // common save.
    EXPECT_EQ(savesDuring([&] { data->Level.SetValue(2); }), 1) << "with its gifts";
    {
        // Holding the gate stops the save by the clock but not the one on leaving, which may be
        // the last chance to write.
        const auto hold = process->gate.Hold();
        EXPECT_EQ(savesDuring([&] { scheduler.RunFrame(31); }), 0);
        EXPECT_EQ(savesDuring([&] { focused.Emit(false); }), 1);
    }
    // After the hold the clock saves again, once, without making up for the time that was held.
    EXPECT_EQ(savesDuring([&] { scheduler.RunFrame(31); }), 1);

    manager.Replace(R"({"Gold":77})");
    // After Replace the data in memory is out of date. Neither quitting nor a direct Save may
    // write it over the new document.
    EXPECT_EQ(savesDuring([&] { quitting.Emit(), manager.Save(); }), 0);
    EXPECT_EQ(store.FindText("UserData"), R"({"Gold":77})") << "the document held must not come back";
    scene.Dispose();
    EXPECT_EQ(savesDuring([&] { paused.Emit(true); }), 0);
}

// The game may be killed while it saves: what it finds afterwards is one whole document.
TEST_F(UserDataSaveTest, SurvivesBeingKilledWhileItSaves) {
    const auto folder =
        std::filesystem::temp_directory_path() / ("thatchwood_kill" + std::to_string(getpid()));
    std::filesystem::remove_all(folder);
    for (int round = 0; round < 5; ++round) {
        // The child sends a byte through this pipe once its first document is stored. The parent
        // waits for it, so the kill cannot come before there is something to find.
        int ready[2];
        ASSERT_EQ(pipe(ready), 0);
        const pid_t child = fork();
        if (child == 0) {
            // Opened in the child after the fork. The loop has no end of its own and stops by the
            // kill; if the pipe fails, _exit leaves without running the cleanup inherited from the
            // test program.
            const auto opened = platform::OpenStore(folder / "save.db");
            for (int gold = 1;; ++gold) {
                // The long filler makes a write take longer, so that the kill has a better chance
                // to land inside one.
                const std::string gems(20'000, '1');
                opened.Store->Set("UserData",
                                  R"({"Gold":)" + std::to_string(gold) + R"(,"Note":")" + gems + "\"}");
                if (gold == 1 && write(ready[1], "x", 1) != 1) _exit(1);
            }
        }
        char byte;
        ASSERT_EQ(read(ready[0], &byte, 1), 1);
        // Waits 0, 3, 6, 9 and 12 milliseconds in the five rounds, to hit the writing at different
        // points.
        usleep(3000 * static_cast<unsigned>(round));
        kill(child, SIGKILL);
        // The store may be opened again only when the child is really gone, and SIGKILL alone does
        // not wait for that.
        waitpid(child, nullptr, 0);
        close(ready[0]);
        close(ready[1]);
        const auto opened = platform::OpenStore(folder / "save.db");
        EXPECT_FALSE(opened.DamagedCopy);
        platform::KeyValueStore::SetDevice(opened.Store.get());
        EXPECT_GT(UserDataSaveManager::Load(process->copy, false)->Gold.Value(), 0);
        // The opened store ends with the round, so the device must point to the fixture's store
        // before that.
        platform::KeyValueStore::SetDevice(&store);
    }
    std::filesystem::remove_all(folder);
}

TEST_F(UserDataSaveTest, TheAccountIsStoredAndTold) {
    // One SetUserId overrides the function of both bases, so an id that goes to crash reports and
    // to analytics appears twice in the text.
    struct Services : platform::CrashReports, platform::Analytics {
        void SetUserId(const std::string& id) override { told += id + " "; }
        void SetCustomKey(const std::string&, const std::string&) override {}
        std::string told;
    } services;
    platform::CrashReports::Instance = &services;
    platform::Analytics::Instance = &services;
    process.emplace();
    base::Scheduler scheduler;
    int updates = 0;
    const auto counting = UserIdManager::UserIdUpdate::Receive().Subscribe([&](const auto&) { ++updates; });

    EXPECT_TRUE(process->account.EmptyId());
    // The first id does not fit into 32 bits, and 0 is no id: it must neither replace the one
    // before nor be told.
    for (const std::int64_t id : {5'000'000'000, 0L, 7L}) process->account.SetId(id);
    scheduler.RunFrame(0.1);
    // Two accepted ids within one frame make a single update.
    EXPECT_EQ(updates, 1);
    process.emplace();
    EXPECT_EQ(process->account.Id, 7);
    // The big id is told twice, 0 not at all, 7 twice when it is set and twice more when the
    // rebuilt services read it from the device.
    EXPECT_EQ(services.told, "5000000000 5000000000 7 7 7 7 ");
    platform::CrashReports::Instance = nullptr;
    platform::Analytics::Instance = nullptr;
}

}  // namespace
}  // namespace QX
