#pragma once

#include <chrono>
#include <deque>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <thread>

#include "base/date_time.h"
#include "base/subscription.h"
#include "engine/core/object.h"
#include "engine/draw/window.h"
#include "game/shop/desktop_store.h"

namespace engine {
class App;
enum class TouchPhase;
}  // namespace engine
class GameServer;
class WaitForAnswers;

// Why a step of a test could not be done, in one sentence.
class DriverFailure : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

// Plays the real game without a screen: with its own data folder, clock and fingers. A name means an ACTIVE
// object, by its name or the end of its path ("Shop/ButtonClose"). A place is such a name, a point "540,960"
// in window pixels (y up), or a board cell "c2r3".
class GameDriver {
  public:
    // Dummy is quicker; Offscreen can take pictures.
    explicit GameDriver(engine::Screen screen = engine::Screen::Dummy);
    ~GameDriver();

    // Before the game starts, which it does by itself with the first step below. Later they end the running
    // game.
    void PlaceSave(const std::string& document);
    void UseSave(const std::string& name);             // of tests/stories/saves
    void SkipTutorial() { UseSave("tutorial_over"); }  // a player who has just been taught everything
    void Set(const std::string& key, const std::string& value);
    void BeDeveloper(bool developer);  // with the console
    void SetClock(base::DateTime moment);
    void UseDevice(const std::string& name);  // what is stored on the others stays there
    void SetWindow(int width, int height);
    void SetScene(const std::string& name);    // where it begins, in place of the title
    void DrawFrames() { drawFrames_ = true; }  // each of them, as for a player; else only pictures are drawn
    GameServer& Server();                      // started and connected by the first call

    void ServeContent();  // a server gives the bundles of this build, and nothing else unless asked

    void Frames(int count);
    void Advance(double seconds);  // frames and the clock together
    void Step(double seconds);     // the same in one frame, however long
    // Runs frames until it holds; fails after so many seconds, of the game and of the machine: what is read
    // from disk takes its own time, however quickly the frames go by.
    template <class Condition>
    void WaitFor(std::string_view what, Condition condition, double seconds = 10) {
        using RealTime = std::chrono::steady_clock;
        const auto end = RealTime::now() + std::chrono::duration<double>(seconds);
        for (int frames = static_cast<int>(seconds * 60); !condition(); Frames(1)) {
            if (frames-- > 0) continue;
            if (RealTime::now() > end) throw DriverFailure("waited in vain for " + std::string(what));
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
    }

    // Opens the scene "TestBoard", which has nothing but a board screen, and enters that board of the player,
    // which becomes what is drawn, if anything is.
    void EnterBoard(const std::string& name, const std::string& drawing = {});

    void EnterGrounds(std::string_view lookAt = {});  // from wherever the player is

    // Looks before he taps: waits until what is there takes clicks.
    void Tap(std::string_view place);
    // Does not: so many taps at one place, one in so many frames.
    void TapHastily(std::string_view place, int times, int frames);
    void Hold(std::string_view place, double seconds);
    void Drag(std::string_view from, std::string_view to);
    // A drag in steps, to look at it on its way.
    void Press(std::string_view place);
    void Move(std::string_view place);
    void Release();
    void Type(std::string_view text);
    void Back();
    // Of the developers' console: runs an action by its name, or edits a variable with "NAME = VALUE".
    void Console(const std::string& words);
    void SetPaused(bool paused);
    void Restart();  // the process ends and starts again
    void Kill();     // the same without a chance to save anything
    void Picture(const std::string& file);
    // Draws the next frames as for a player, each on top of the last one. Now and then one must look as if it
    // had been drawn whole.
    void CompareDrawing(int frames);

    engine::App& App();
    base::Life& SceneLife();                      // of tasks that end with the scene they work on
    engine::Object* Find(std::string_view name);  // null when nothing active has that name
    engine::Object& Need(std::string_view name);
    std::string Objects(std::string_view name = {});  // active ones with texts and rectangles
    std::string Log();                                // since the last call
    std::string SavedDocument() const;                // as it would be written now
    std::string DataFolder() const { return dataFolder_ + "/" + device_; }

  private:
    void End();
    void StartServer();
    // Where to put the finger; fails when something else would get the touch.
    engine::Vec2 Reach(std::string_view place);
    engine::Vec2 Locate(std::string_view place);
    void Hear(std::string_view line);
    void CheckReached(engine::Object& target, engine::Vec2 pixels);
    void Finger(engine::TouchPhase phase, engine::Vec2 pixels);

    engine::Screen screen_;
    engine::Vec2 finger_;     // where it was last
    std::string dataFolder_;  // with a folder for each device
    std::string device_ = "first";
    std::map<std::string, std::string> settings_;
    bool developer_ = false, drawFrames_ = false;
    int width_ = 540, height_ = 960;
    std::string scene_;
    std::deque<std::string> log_;
    std::string fault_;  // of a part of the game
    base::Subscription logging_;
    QX::DesktopStore store_;
    std::unique_ptr<GameServer> server_;
    std::unique_ptr<WaitForAnswers> waiting_;
    std::unique_ptr<engine::App> app_;
};
