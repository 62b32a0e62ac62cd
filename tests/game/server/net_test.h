/*
 * Base of the server tests: a client with its own folder and store, a game server beside it, and a
 * clock that moves only when a test runs frames. Await runs them until a task is done, Advance for
 * a given time, and Restart builds the account services anew over the same store. Lines logged as
 * errors are collected for the tests to read.
 */
#pragma once

#include <gtest/gtest.h>

#include <optional>
#include <string>
#include <vector>

#include "base/log.h"
#include "base/scheduler.h"
#include "base/task.h"
#include "game/server/net_manager.h"
#include "platform/key_value_store.h"
#include "platform/settings.h"
#include "tests/game/data/save_fixture.h"
#include "tests/game/server/account_services.h"
#include "tests/server/wait_for_answers.h"
#include "tests/support/new_folder.h"

// A client that has just started, with a store of its own, beside a game server.
class NetTest : public QX::SaveFixture {
  protected:
    NetTest() : store(platform::OpenStore(folder / "save.db")) {
        platform::KeyValueStore::SetDevice(store.Store.get());
        // Loaded before the change below, so that the test server's address has the last word.
        // Restart comes last, because the account services start from the store and settings
        // prepared here.
        platform::Settings::Load("content/settings.json");
        platform::Settings::Change({{"GameServer", server.Address()}});
        waiting.Server = &server;
        Restart();
    }
    ~NetTest() override {
        // Tasks end first, while all that they use still exists. The store is then closed before
        // its folder is removed.
        base::Life::Process().CancelAll();
        platform::KeyValueStore::SetDevice(nullptr);
        store.Store.reset();
        std::filesystem::remove_all(folder);
    }
    void Restart() {
        base::Life::Process().CancelAll();
        process.emplace();
    }

    void Advance(double seconds) {
        // Rounded to whole frames of 0.1 seconds: 0.5 gives 5, and the added half keeps a product
        // just below a whole number from losing a frame.
        for (int frames = static_cast<int>(seconds * 10 + 0.5); frames > 0; --frames) scheduler.RunFrame(0.1);
    }

    // Runs frames until the task is done, and tells the seconds that it took.
    template <class T>
    T Await(base::Task<T> task, double* seconds = nullptr) {
        const double start = scheduler.Time(base::TimeKind::Unscaled);
        // Gives up after 1000 seconds of the scheduler's time, so a task that never ends fails the
        // test instead of hanging it.
        while (!task.IsDone() && scheduler.Time(base::TimeKind::Unscaled) < start + 1000)
            scheduler.RunFrame(0.1);
        EXPECT_TRUE(task.IsDone());
        if (seconds) *seconds = scheduler.Time(base::TimeKind::Unscaled) - start;
        return task.Take();
    }

    // Must stay above store, whose initializer uses it: members are built in the order of their
    // declaration.
    std::filesystem::path folder = NewFolder();
    platform::OpenedStore store;
    base::Scheduler scheduler;
    std::optional<AccountServices> process;
    GameServer server;
    WaitForAnswers waiting;
    std::vector<std::string> errors;
    // Declared after errors and so destroyed before it; the callback writes into that list.
    base::Subscription logging = base::ObserveLog([this](base::LogLevel level, std::string_view line) {
        if (level == base::LogLevel::Error) errors.emplace_back(line);
    });
};
