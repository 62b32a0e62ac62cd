/*
 * Plays the real game for a test: it boots it on demand, moves its clock, looks through its
 * objects and puts a finger on them. App boots with the settings gathered so far, and the
 * functions that change a setting end the running game first, so the change holds from the next
 * boot. Step moves the clock and runs one frame; Frames, Advance and the finger's functions are
 * built on it. Names of places go through Locate, which turns them into pixels, and for a press
 * also through Reach, which refuses a named object that a finger could not touch.
 */
#include "tests/support/game_driver.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <sstream>

#include "base/clock.h"
#include "base/log.h"
#include "base/read_file.h"
#include "base/worker.h"
#include "engine/ui/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/input_system.h"
#include "engine/ui/text.h"
#include "game/boot/game.h"
#include "game/boot/game_installer.h"
#include "game/data/save/user_data_extensions.h"
#include "game/devtools/console/developer_console.h"
#include "game/map/camera_manager.h"
#include "game/map/out_game.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/screen_manager.h"
#include "platform/key_value_store.h"
#include "tests/server/wait_for_answers.h"
#include "tests/support/board_screen.h"
#include "tests/support/forgive_leaks.h"
#include "tests/support/new_folder.h"

using engine::Object;
using engine::TouchPhase;
using engine::Vec2;

GameDriver::GameDriver(engine::Screen screen)
    : screen_(screen), dataFolder_(NewFolder()), waiting_(new WaitForAnswers) {
    base::workerPatience = 30;  // a loaded machine takes long to unpack a room
    SetClock(*base::DateTime::FromIsoText("2026-03-02T10:00:00"));
    logging_ = base::ObserveLog([this](base::LogLevel, std::string_view line) { Hear(line); });
}

GameDriver::~GameDriver() {
    // The game must be gone before its folder is. The clock is shared by the whole program, so
    // whatever runs next gets the device's time back.
    End();
    base::Clock::UseDevice();
    std::filesystem::remove_all(dataFolder_);
}

void GameDriver::Hear(std::string_view line) {
    log_.emplace_back(line);
    constexpr std::string_view faults[]{"Construct of '", "OnCreated of '", "OnEnabled of '", "OnStart of '",
                                        " is not bound"};
    const auto isTold = [line](std::string_view fault) { return line.find(fault) != line.npos; };
    // Only kept here; Step throws it after the frame. Of several faults the last one is told.
    if (std::ranges::any_of(faults, isTold)) fault_ = line;
}

// ---- The run

engine::App& GameDriver::App() {
    if (!app_) {
        QX::GameOptions options;
        options.dataFolder = DataFolder();
        options.settings = settings_;
        if (!scene_.empty()) options.scene = scene_;
        options.screen = screen_;
        options.width = width_;
        options.height = height_;
        options.drawFrames = drawFrames_;
        options.developer = developer_;
        // The graphics driver forgets some memory when a window opens and when it first draws.
        std::optional<ForgiveLeaks> forgiving;
        if (screen_ == engine::Screen::Offscreen) forgiving.emplace();
        app_ = QX::BootGame(options);
    }
    return *app_;
}

base::Life& GameDriver::SceneLife() {
    return App().CurrentScene()->Root().GetLife();
}

void GameDriver::End() {
    app_.reset();
}

void GameDriver::UseSave(const std::string& name) {
    // Relative to the working directory, which has to be the one that holds the tests folder.
    const auto document = base::ReadFile("tests/stories/saves/" + name + ".json");
    if (!document) throw DriverFailure("there is no save '" + name + "'");
    PlaceSave(*document);
}

void GameDriver::PlaceSave(const std::string& document) {
    // A running game would still write on its way out, so it ends before the store is opened and
    // changed.
    End();
    const auto opened = platform::OpenStore(std::filesystem::path(DataFolder()) / "save.db");
    opened.Store->Set(QX::UserDataSaveManager::Key, document);
    opened.Store->Remove("ServerCopy");  // this game never met the server's
}

std::string GameDriver::SavedDocument() const {
    if (!QX::UserData::Instance) throw DriverFailure("no game is being played");
    // Made from the live data, so it also has what has not reached the store yet.
    return QX::UserDataExtensions::ToJson(*QX::UserData::Instance);
}

void GameDriver::Set(const std::string& key, const std::string& value) {
    End();
    settings_[key] = value;
}

void GameDriver::BeDeveloper(bool developer) {
    End();
    developer_ = developer;
}

void GameDriver::UseDevice(const std::string& name) {
    End();
    device_ = name;
}

void GameDriver::SetWindow(int width, int height) {
    End();
    width_ = width;
    height_ = height;
}

void GameDriver::SetScene(const std::string& name) {
    End();
    scene_ = name;
}

void GameDriver::StartServer() {
    if (server_) return;
    server_ = std::make_unique<GameServer>();
    waiting_->Server = server_.get();
}

GameServer& GameDriver::Server() {
    StartServer();
    // Only the first call sets the addresses, because Set ends the running game; later calls leave
    // it playing. A GameServer that the test has set itself stays, and then the other three are
    // not set either.
    if (!settings_.contains("GameServer")) {
        Set("GameServer", server_->Address());
        Set("EarlierServer", server_->Address());
        Set("SignInServer", server_->Address());
        Set("CrossPromotionServer", server_->Address());
    }
    return *server_;
}

void GameDriver::ServeContent() {
    StartServer();
    server_->ServeContent(THATCHWOOD_CONTENT_SERVER);
    Set("ContentServer", server_->Address());
}

void GameDriver::SetClock(base::DateTime moment) {
    base::Clock::Set(moment);
}

void GameDriver::Step(double seconds) {
    // The clock moves before App may boot, so a game that starts here already sees the later
    // moment.
    base::Clock::Advance(base::TimeSpan(std::llround(seconds * base::TimeSpan::TicksPerSecond)));
    App();
    std::optional<ForgiveLeaks> forgiving;
    if (drawFrames_) forgiving.emplace();  // of the graphics driver
    app_->Frame(seconds);
    // The game goes on without a part that failed. A test must not: it may not look at what is missing.
    if (!fault_.empty()) throw std::logic_error(std::exchange(fault_, {}));
}

void GameDriver::Frames(int count) {
    for (int i = 0; i < count; ++i) Step(1.0 / 60);
}

void GameDriver::Advance(double seconds) {
    // Up to 10 seconds pass in steps of 1/60, 60 seconds in 600 steps of 0.1, and an hour in 3600
    // steps of 1.
    const double step = std::clamp(seconds / 600, 1.0 / 60, 1.0);  // hours pass in longer frames
    // Stops at half a step, so that a rounding remainder makes no frame of its own; 0 seconds make
    // none at all.
    for (; seconds > step / 2; seconds -= step) Step(std::min(step, seconds));
}

void GameDriver::SetPaused(bool paused) {
    App().SendPause(paused);
}

void GameDriver::Restart() {
    // Unlike Kill, this closes the game first and keeps what it writes at the end for the next
    // boot.
    App().Close();
    End();
    Frames(1);
}

// What the ending program still writes is taken back.
void GameDriver::Kill() {
    namespace fs = std::filesystem;
    App();
    const fs::path folder = DataFolder(), before = dataFolder_ + "/killed";
    // Copied while the game still runs: what it writes during End goes with the old folder, which
    // has to be gone before the copy can take its name.
    fs::copy(folder, before, fs::copy_options::recursive);
    End();
    fs::remove_all(folder);
    fs::rename(before, folder);
    Frames(1);
}

void GameDriver::Picture(const std::string& file) {
    App();
    const ForgiveLeaks forgiving;
    if (!app_->SavePicture(file)) throw DriverFailure("the picture '" + file + "' cannot be written");
}

// Checks that a picture drawn in part equals one drawn as a whole. No time passes between the
// pictures, so only the way of drawing can differ. With 25 frames it compares after 10, 20 and 25.
void GameDriver::CompareDrawing(int frames) {
    constexpr int between = 10;
    const std::string partly = dataFolder_ + "/partly.png", whole = dataFolder_ + "/whole.png";
    for (int frame = 1; frame <= frames; ++frame) {
        Frames(1);
        if (frame % between != 0 && frame != frames) continue;
        Picture(partly);  // a text that has moved comes to rest
        Picture(partly);
        // SDL sends this event when the contents of render targets are lost, so the next picture
        // has to be drawn anew.
        SDL_Event lost{.type = SDL_RENDER_TARGETS_RESET};
        SDL_PushEvent(&lost);
        Picture(whole);
        if (base::ReadFile(partly) == base::ReadFile(whole)) continue;
        // The data folder is removed with the driver, so the two pictures are kept elsewhere for a
        // look.
        const auto kept = std::filesystem::temp_directory_path();
        std::filesystem::copy_file(partly, kept / "partly.png",
                                   std::filesystem::copy_options::overwrite_existing);
        std::filesystem::copy_file(whole, kept / "whole.png",
                                   std::filesystem::copy_options::overwrite_existing);
        throw DriverFailure("frame " + std::to_string(frame) +
                            " is not drawn as a whole one: compare partly.png and "
                            "whole.png in " +
                            kept.string());
    }
}

void GameDriver::EnterBoard(const std::string& name, const std::string& drawing) {
    Frames(3);  // the title reads the tables
    // The scene gets its installer under its own name before it is loaded, and then two frames to
    // come up before the board is entered.
    App().SetInstaller("TestBoard", QX::GameInstaller::InstallBindings);
    App().LoadScene("TestBoard");
    Frames(2);
    BoardScreen::Enter(name, drawing);
    Frames(1);
}

// ---- Looking around

template <class Visit>
static void EachActive(engine::App& app, Visit&& visit) {
    // An inactive object hides its branch. A root has no parent: it is walked through but not
    // visited.
    const auto walk = [&](auto& self, Object& object) -> void {
        if (!object.ActiveInTree()) return;
        if (object.Parent()) visit(object);
        for (size_t i = 0; i < object.ChildCount(); ++i) self(self, object.Child(i));
    };
    if (app.CurrentScene()) walk(walk, app.CurrentScene()->Root());
    walk(walk, app.PersistentScene().Root());
}

// A plain name must be equal. With a slash it is the end of the path in whole parts: "Panel/Close"
// fits "Shop/Panel/Close" but not "Shop/BigPanel/Close".
static bool HasName(const Object& object, std::string_view name) {
    if (name.find('/') == std::string_view::npos) return object.Name() == name;
    const std::string path = "/" + object.Path();
    return path.ends_with("/" + std::string(name));
}

Object* GameDriver::Find(std::string_view name) {
    Object* found = nullptr;
    EachActive(App(), [&](Object& object) {
        // The walk goes on, but the first match stays: the current scene comes before the
        // persistent one, parents before their children.
        if (!found && HasName(object, name)) found = &object;
    });
    return found;
}

Object& GameDriver::Need(std::string_view name) {
    if (Object* found = Find(name)) return *found;
    throw DriverFailure("there is no active object '" + std::string(name) + "'");
}

// An object without a canvas belongs to the map, whose places go through the camera to become
// pixels.
static bool IsOnMap(const Object& object) {
    const auto* canvas = object.GetInParents<engine::Canvas>();
    return !canvas || canvas->OnMap();
}

// In window pixels.
static engine::Rect PlaceOf(Object& object) {
    const engine::Rect world = object.GetTransform().WorldRect();
    const auto* camera = engine::Camera2D::Main();
    return IsOnMap(object) && camera ? camera->WorldToScreen().Bounds(world) : world;
}

std::string GameDriver::Objects(std::string_view name) {
    std::ostringstream lines;
    EachActive(App(), [&](Object& object) {
        if (!name.empty() && !HasName(object, name)) return;
        const engine::Rect place = PlaceOf(object);
        lines << object.Path() << "  [" << std::lround(place.x) << "," << std::lround(place.y) << " "
              << std::lround(place.width) << "x" << std::lround(place.height) << "]";
        if (const auto* text = object.Get<engine::Text>()) lines << "  \"" << text->Content() << "\"";
        lines << "\n";
    });
    return lines.str();
}

std::string GameDriver::Log() {
    std::string text;
    for (const std::string& line : log_) text += line + "\n";
    log_.clear();
    return text;
}

// ---- Fingers

Vec2 GameDriver::Locate(std::string_view place) {
    const std::string text(place);
    int column = 0, row = 0, end = 0;
    Vec2 point;
    // A cell such as "c3r5" is tried first, then a point such as "120,45.5"; anything else is a
    // name. What %n stores must be the end of the text, or "c3r5x" would pass for a cell.
    if (std::sscanf(text.c_str(), "c%dr%d%n", &column, &row, &end) == 2 &&
        end == static_cast<int>(text.size()))
        return BoardScreen::PlaceOf(column, row);
    if (std::sscanf(text.c_str(), "%f,%f%n", &point.x, &point.y, &end) == 2 &&
        end == static_cast<int>(text.size()))
        return point;
    return PlaceOf(Need(place)).Center();
}

Vec2 GameDriver::Reach(std::string_view place) {
    App();
    if (!app_->CurrentScene()) Frames(1);
    const Vec2 pixels = Locate(place);
    // Cells and bare points usually name no object, so only what is found by name is checked.
    if (Object* target = Find(place)) CheckReached(*target, pixels);
    return pixels;
}

// The component that a touch of this object would go to.
static const void* ReceiverOf(const Object& object) {
    if (const auto* click = object.GetInParents<engine::IPointerClick>())
        return dynamic_cast<const void*>(click);
    return nullptr;
}

void GameDriver::CheckReached(Object& target, Vec2 pixels) {
    const Vec2 window = app_->GetWindow().PixelSize();
    if (!engine::Rect{0, 0, window.x, window.y}.Contains(pixels))
        throw DriverFailure("'" + target.Path() + "' lies outside of the window");
    const std::vector<Object*> hits = app_->Input().ObjectsAt(pixels);
    if (hits.empty()) {
        if (IsOnMap(target)) return;  // the map's own shapes decide
        throw DriverFailure("'" + target.Path() + "' does not take touches");
    }
    const Object& top = *hits.front();
    const void* receiver = ReceiverOf(target);
    // A hit on a part of the target will do, and so will one that hands its click to the same
    // component, such as the button when the target is its label.
    if (top.IsWithin(target) || (receiver && receiver == ReceiverOf(top))) return;
    throw DriverFailure("'" + target.Path() + "' is covered by '" + top.Path() + "'");
}

void GameDriver::Finger(TouchPhase phase, Vec2 pixels) {
    // Remembered for Move and Release. Each event gets a frame of its own, so that the game sees
    // them one after the other.
    finger_ = pixels;
    App().Input().InjectPointer(0, phase, pixels);
    Frames(1);
}

void GameDriver::EnterGrounds(std::string_view lookAt) {
    App();
    WaitFor("the grounds", [] { return QX::OutGame::Instance && QX::OutGame::Instance->HasStarted(); }, 30);
    QX::ScreenManager::Instance->TransitionLobby(QX::LobbyPlace::Grounds);
    Advance(2);
    if (lookAt.empty()) return;
    QX::OutGame::Instance->cameraManager->MoveTo(Need(lookAt));
    Advance(3);
}

void GameDriver::Tap(std::string_view place) {
    // Zero seconds add no frame: the finger is down for the one frame that follows Began.
    Hold(place, 0);
}

void GameDriver::Hold(std::string_view place, double seconds) {
    Vec2 pixels = Reach(place);
    // What moves or blinks without end is touched all the same.
    for (int patience = 60; patience > 0 && !App().Input().TakesClick(pixels); --patience) {
        // Waits at most 60 frames, a second, and looks the place up anew after each because it may
        // move.
        Frames(1);
        pixels = Reach(place);
    }
    Finger(TouchPhase::Began, pixels);
    Advance(seconds);
    Finger(TouchPhase::Ended, pixels);
}

// Looks the place up once and does not wait until it takes clicks. Press and release use two
// frames of the count: with 5 three more follow, and below 2 a tap still takes two.
void GameDriver::TapHastily(std::string_view place, int times, int frames) {
    const Vec2 pixels = Reach(place);
    for (int i = 0; i < times; ++i) {
        Finger(TouchPhase::Began, pixels);
        Finger(TouchPhase::Ended, pixels);
        Frames(std::max(0, frames - 2));
    }
}

void GameDriver::Drag(std::string_view from, std::string_view to) {
    Locate(to);  // or the finger would stay down when there is no such place
    Press(from);
    Move(to);
    Release();
}

void GameDriver::Press(std::string_view place) {
    Finger(TouchPhase::Began, Reach(place));
}

void GameDriver::Move(std::string_view place) {
    // Copied, because Finger changes finger_ with each step. The tenth step arrives at the end
    // itself.
    const Vec2 start = finger_;
    const Vec2 end = Locate(place);  // what lies there may be covered: the dragged thing decides
    constexpr int steps = 10;
    for (int i = 1; i <= steps; ++i)
        Finger(TouchPhase::Moved, Lerp(start, end, static_cast<float>(i) / steps));
}

void GameDriver::Release() {
    Finger(TouchPhase::Ended, finger_);
}

void GameDriver::Type(std::string_view text) {
    App().Input().InjectText(text);
    Frames(1);
}

void GameDriver::Back() {
    App().Input().InjectBack();
    Frames(1);
}

void GameDriver::Console(const std::string& words) {
    WaitFor("the actions of the console", [] {
        return QX::DeveloperConsole::Instance && !QX::DeveloperConsole::Instance->Actions().empty();
    });
    QX::DeveloperConsole& console = *QX::DeveloperConsole::Instance;
    // "speed = 2" splits at the first sign into the variable "speed" and the value "2", which
    // starts three characters further on. Without a sign the words are run as an action and no
    // variable is set.
    const size_t sign = words.find(" = ");
    bool isDone = sign == std::string::npos && console.Run(words);
    for (QX::ConsoleVariable* variable : console.Variables.All())
        if (variable->Name() == words.substr(0, sign) && sign != std::string::npos)
            isDone = variable->Set(words.substr(sign + 3));
    if (!isDone) throw DriverFailure("the console cannot do '" + words + "'");
    Frames(1);
}
