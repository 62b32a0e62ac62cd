/*
 * Checks which commands DesktopNotifications runs by putting shell scripts named systemctl and
 * systemd-run in front of the real programs. Each script adds its name and arguments to the file
 * "said", which the tests read once the notifications object is gone.
 */
#include "platform/notifications.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <fstream>

#include "base/read_file.h"
#include "tests/support/new_folder.h"

// Stands in for the desktop's programs: each writes its words down.
class NotificationsTest : public testing::Test {
  protected:
    NotificationsTest() {
        for (const char* program : {"systemctl", "systemd-run"}) {
            // printf repeats its format for each argument, so a call becomes one line such as
            // "systemctl|--user|...|", and the bars show where each argument ends.
            std::ofstream(folder / program) << "#!/bin/sh\nprintf '%s|' " << program << " \"$@\" >>"
                                            << folder / "said" << "\necho >>" << folder / "said" << "\n";
            std::filesystem::permissions(folder / program, std::filesystem::perms::owner_all);
        }
        // The new folder comes first, so its scripts are found before the real programs; the old
        // path stays behind it for sh and sleep.
        setenv("PATH", (folder.string() + ":" + path).c_str(), 1);
    }
    ~NotificationsTest() override {
        setenv("PATH", path.c_str(), 1);
        std::filesystem::remove_all(folder);
    }

    std::string path = std::getenv("PATH");
    std::filesystem::path folder = NewFolder();
};

TEST_F(NotificationsTest, WhereOneFailsTheOthersKeepNobodyWaiting) {
    // This systemctl fails slowly and writes nothing, so a "said" file could only come from
    // systemd-run, which must not run after the failure.
    std::ofstream(folder / "systemctl") << "#!/bin/sh\nsleep 0.2\nexit 1\n";
    {
        platform::DesktopNotifications notifications;
        notifications.CancelAll();
        for (int i = 0; i < 20; ++i) notifications.Schedule("Title", "Text", base::TimeSpan::FromSeconds(60));
    }
    EXPECT_FALSE(std::filesystem::exists(folder / "said"));
}

TEST_F(NotificationsTest, AreLaidDownInOrderAndTheirTextStaysText) {
    const std::time_t begin = std::time(nullptr);
    {
        platform::DesktopNotifications notifications;
        notifications.CancelAll();
        notifications.Schedule("Title", "$(touch x); \"quoted\" | text", base::TimeSpan::FromSeconds(60));
    }
    const std::string said = base::ReadFile(folder / "said").value();
    EXPECT_EQ(said.find("systemctl|--user|"), 0u);
    EXPECT_NE(said.find("--unit=thatchwood-notice-1|"), std::string::npos);
    std::tm moment{};
    const std::string calendar = "--on-calendar=";
    // The time is given in UTC, hence timegm below and not mktime, which would read it as local
    // time.
    ASSERT_NE(strptime(said.c_str() + said.find(calendar) + calendar.size(), "%Y-%m-%d %T UTC|", &moment),
              nullptr);
    EXPECT_NEAR(static_cast<double>(timegm(&moment) - begin), 60, 5);
    // The whole text arrives as one argument after "--", with its quotes, bar and $(...) unchanged
    // by any shell.
    EXPECT_NE(said.find("|--|Title|$(touch x); \"quoted\" | text|"), std::string::npos);
}
