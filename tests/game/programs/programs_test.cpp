/*
 * Starts the built programs as child processes and checks their exit status, their output and the
 * files they leave. Start spawns one with its own environment and a log; EndAfter waits for a text
 * and sends SIGTERM; ExitStatus waits for the end. They share process_, which is 0 when no child
 * is left to wait for, so one test can start several programs in turn.
 */
#include <fcntl.h>
#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>

#include <chrono>
#include <csignal>
#include <filesystem>
#include <thread>
#include <vector>

#include "base/read_file.h"
#include "platform/key_value_store.h"
#include "tests/support/new_folder.h"

namespace {

// The programs themselves, as processes without a screen, in a home folder of their own.
class ProgramsTest : public testing::Test {
  protected:
    ~ProgramsTest() override {
        // The child has to be gone before its folder is removed, or it could write there again.
        // The guard also matters because kill with process 0 would signal the tests' own process
        // group.
        if (!HasEnded()) kill(process_, SIGKILL), waitpid(process_, nullptr, 0);
        std::filesystem::remove_all(home);
    }

    void Start(std::vector<std::string> words) {
        // No tool of the desktop is found, so the notices of whoever runs the tests stay. A display is named
        // and no session bus, as over a remote shell.
        std::vector<std::string> environment{"HOME=" + home, "PATH=" + home, "DISPLAY=:4711",
                                             "SDL_VIDEODRIVER=dummy", "SDL_AUDIODRIVER=dummy"};
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        // The log is emptied at each start. Output then becomes a duplicate of the error stream,
        // so both write to one file in the order of their writing.
        posix_spawn_file_actions_addopen(&files, 2, log.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
        posix_spawn_file_actions_adddup2(&files, 2, 1);
        EXPECT_EQ(posix_spawn(&process_, words[0].c_str(), &files, nullptr, Pointers(words).data(),
                              Pointers(environment).data()),
                  0);
        posix_spawn_file_actions_destroy(&files);
    }

    // As logging out does, once the program has written that into the file.
    void EndAfter(const std::string& text, const std::string& file) {
        const auto isWritten = [&] { return Read(file).find(text) != std::string::npos; };
        // Also stops when the program ends early, so a crash does not cost the full waiting time.
        WaitFor([&] { return isWritten() || HasEnded(); });
        EXPECT_TRUE(isWritten()) << text;
        // Asks again whether the child lives, as process_ must not be 0 in the call below.
        ASSERT_FALSE(HasEnded());
        kill(process_, SIGTERM);
    }

    int ExitStatus() {  // -1: it has none
        WaitFor([this] { return HasEnded(); });
        // A child ended by a signal gives -1 too. A status of 0 after SIGTERM therefore shows that
        // the program handled the signal and left by itself.
        return HasEnded() && WIFEXITED(status_) ? WEXITSTATUS(status_) : -1;
    }

    // A file that does not exist yet reads as empty, so EndAfter can wait for it.
    static std::string Read(const std::string& file) { return base::ReadFile(file).value_or(""); }

    const std::string home = NewFolder(), log = home + "/log.txt", usual = home + "/.local/share/thatchwood";

  private:
    // The pointers lead into the given texts, which must outlive them. The null at the end marks
    // the end of the list for posix_spawn.
    static std::vector<char*> Pointers(std::vector<std::string>& texts) {
        std::vector<char*> pointers;
        for (std::string& text : texts) pointers.push_back(text.data());
        pointers.push_back(nullptr);
        return pointers;
    }
    // Does not tell whether the condition came true or the time ran out, so callers check again.
    static void WaitFor(const auto& condition) {
        using namespace std::chrono;
        const auto end = steady_clock::now() + minutes(2);  // a loaded machine takes long
        while (!condition() && steady_clock::now() < end) std::this_thread::sleep_for(milliseconds(20));
    }
    bool HasEnded() {
        // waitpid gives 0 while the child runs. Once it has been collected its number must not be
        // used again, so it is cleared, while status_ keeps the result.
        if (process_ != 0 && waitpid(process_, &status_, WNOHANG) != 0) process_ = 0;
        return process_ == 0;
    }

    pid_t process_ = 0;
    int status_ = -1;
};

TEST_F(ProgramsTest, TheGameEndsInGoodOrderWithItsSaveWhereItWasTold) {
    Start({THATCHWOOD, "--save", "other", "--set", "AnalyticsFile", "events.txt"});
    EndAfter("First_Cutscene_Started", usual + "-other/events.txt");
    ASSERT_EQ(ExitStatus(), 0) << Read(log);
    EXPECT_TRUE(platform::OpenStore(usual + "-other/save.db").Store->Exists("UserData"));
    // The save named "other" has a folder of its own, and the usual one must not even be created.
    EXPECT_FALSE(std::filesystem::exists(usual));
}

TEST_F(ProgramsTest, TheEarlierGameEndsInGoodOrder) {
    Start({EARLIER_GAME, "--save", "other"});
    EndAfter("[LoginScene] Start", log);
    ASSERT_EQ(ExitStatus(), 0) << Read(log);
    EXPECT_TRUE(std::filesystem::exists(usual + "-other/save.db"));
    EXPECT_FALSE(std::filesystem::exists(usual));
}

TEST_F(ProgramsTest, AWrongWordGivesTheLineOfUse) {
    for (const char* program : {THATCHWOOD, EARLIER_GAME})
        for (const char* word : {"--wrong", "--save"}) {
            // Each program is tried with a word it does not know and with --save lacking its
            // value.
            SCOPED_TRACE(testing::Message() << program << " " << word);
            Start({program, word});
            ASSERT_EQ(ExitStatus(), EXIT_FAILURE);
            EXPECT_NE(Read(log).find("use: thatchwood ["), std::string::npos) << Read(log);
        }
}

}  // namespace
