/*
 * Plays a story line by line: Play hands each line to Run, which finds the command in the table of
 * Commands, splits the rest into words, checks their number and calls the command's function. That
 * function drives game_ directly or through another method of Story. Whatever fails throws, and
 * Play catches it, tells the line and ends the story. Commands that print leave their text in
 * printed_, where expect looks for it, so an expect judges only the latest text.
 */
#include "tests/support/story.h"

#include <filesystem>
#include <iostream>
#include <sstream>

#include <nlohmann/json.hpp>

#include "base/read_file.h"
#include "engine/core/app.h"
#include "engine/ui/input_system.h"
#include "engine/ui/view.h"
#include "game/data/enums/item_type.h"
#include "game/util/random.h"
#include "tests/server/game_server.h"
#include "tests/support/board_player.h"
#include "tests/support/board_screen.h"
#include "tests/support/hand.h"
#include "tests/support/householder.h"

namespace {

// Reads the whole word or fails: stod stops at the first character that it can't use, so "12x"
// leaves `end` at 2 of 3 and is refused. Callers that need whole numbers cut the fraction off, so
// 2.7 frames are 2.
double Number(const std::string& text) {
    size_t end = 0;
    double number = 0;
    try {
        number = std::stod(text, &end);
    } catch (const std::exception&) {
        // Words such as "abc", or numbers too large for a double, end up here and get the same
        // message as the rest.
        end = 0;
    }
    // An empty text has size 0 as well, so comparing `end` with the size would let it pass; hence
    // the second condition.
    if (end != text.size() || end == 0 || number < 0) throw DriverFailure("'" + text + "' is no number");
    return number;
}

// Turns a missing file into a failure of the command, which Play reports with its line.
std::string ReadFile(const std::string& name) {
    const auto text = base::ReadFile(name);
    if (!text) throw DriverFailure("there is no file '" + name + "'");
    return *text;
}

// The ordered kind of JSON keeps the keys in the order of the document. A pointer to something
// that isn't there throws and so fails the command. A number comes out as "1250" and a line end,
// the form that Holds compares with.
std::string PartOf(const std::string& text, const std::string& pointer) {
    const auto document = nlohmann::ordered_json::parse(text);
    return document.at(nlohmann::ordered_json::json_pointer(pointer)).dump(2) + "\n";
}

// Words, where "several in quotes" are one. The last of `most` words takes the rest of the line as it is.
std::vector<std::string> Split(const std::string& line, size_t most) {
    std::vector<std::string> words;
    std::istringstream stream(line);
    // Blanks are skipped before looking for the end, so blanks after a quoted word don't make
    // another, empty word.
    while (stream >> std::ws && stream.peek() != EOF) {
        std::string word;
        if (stream.peek() == '"') {
            stream.get();
            // Without a closing quote the word runs to the end of the line.
            std::getline(stream, word, '"');
        } else if (words.size() + 1 == most) {
            // With `most` 2, KEY a b gives "KEY" and "a b"; with 1, the whole of "Coins = 5" is
            // one word. With 0 this branch is never reached, and Run refuses whatever words there
            // are.
            std::getline(stream, word);
        } else {
            stream >> word;
        }
        words.push_back(word);
    }
    return words;
}

}  // namespace

const std::map<std::string, Story::Command>& Story::Commands() {
    using Words = const std::vector<std::string>&;
    // Built once, at the first use. The functions may reach the private members of Story because
    // they are written inside one of its methods. To add a command, an entry here is enough: Run
    // and Help both read this table.
    static const std::map<std::string, Command> commands{
        {"save", {"FILE", 1, 1, [](Story& s, Words w) { s.game_.PlaceSave(ReadFile(s.PathOf(w[0]))); }}},
        {"set", {"KEY VALUE", 2, 2, [](Story& s, Words w) { s.game_.Set(w[0], w[1]); }}},
        {"developer",
         {"[off] (starts with the console)", 0, 1,
          [](Story& s, Words w) { s.game_.BeDeveloper(w.empty()); }}},
        {"console",
         {"ACTION (runs it) | VARIABLE = VALUE (edits it)", 1, 1,
          [](Story& s, Words w) { s.game_.Console(w[0]); }}},
        {"server",
         {"on | content | village | save FILE | fault PATH KIND | version NUMBER [force] | signin [USER] | "
          "refuse CODE (earlier server)",
          1, 3, [](Story& s, Words w) { s.Server(w); }}},
        {"clock",
         {"DATE", 1, 1,
          [](Story& s, Words w) {
              const auto moment = base::DateTime::FromIsoText(w[0]);
              // Thrown before the clock is touched, so a date that can't be read changes nothing.
              if (!moment) throw DriverFailure("'" + w[0] + "' is no date like 2026-03-02T10:00:00");
              s.game_.SetClock(*moment);
          }}},
        {"device", {"NAME", 1, 1, [](Story& s, Words w) { s.game_.UseDevice(w[0]); }}},
        {"window",
         {"WIDTH HEIGHT", 2, 2,
          [](Story& s, Words w) {
              s.game_.SetWindow(static_cast<int>(Number(w[0])), static_cast<int>(Number(w[1])));
          }}},
        {"scene",
         {"NAME (begins there, not with the title)", 1, 1,
          [](Story& s, Words w) { s.game_.SetScene(w[0]); }}},
        {"advance", {"SECONDS", 1, 1, [](Story& s, Words w) { s.game_.Advance(Number(w[0])); }}},
        {"frames", {"N", 1, 1, [](Story& s, Words w) { s.game_.Frames(static_cast<int>(Number(w[0]))); }}},
        {"tap", {"NAME, PATH, X,Y or CELL", 1, 1, [](Story& s, Words w) { s.game_.Tap(w[0]); }}},
        {"taps",
         {"PLACE TIMES FRAMES (hastily: one in so many frames, whatever comes there)", 3, 3,
          [](Story& s, Words w) {
              s.game_.TapHastily(w[0], static_cast<int>(Number(w[1])), static_cast<int>(Number(w[2])));
          }}},
        {"hold", {"PLACE SECONDS", 2, 2, [](Story& s, Words w) { s.game_.Hold(w[0], Number(w[1])); }}},
        {"drag", {"FROM TO", 2, 2, [](Story& s, Words w) { s.game_.Drag(w[0], w[1]); }}},
        {"press", {"PLACE", 1, 1, [](Story& s, Words w) { s.game_.Press(w[0]); }}},
        {"move", {"PLACE", 1, 1, [](Story& s, Words w) { s.game_.Move(w[0]); }}},
        {"release", {"", 0, 0, [](Story& s, Words) { s.game_.Release(); }}},
        {"grounds",
         {"[THING] (walks there, from wherever the player is, and looks at it)", 0, 1,
          [](Story& s, Words w) { s.game_.EnterGrounds(w.empty() ? "" : w[0]); }}},
        {"board",
         {"NAME [DRAWING] (enters it at once, on a screen of its own)", 1, 2,
          [](Story& s, Words w) { s.game_.EnterBoard(w[0], w.size() > 1 ? ReadFile(s.PathOf(w[1])) : ""); }}},
        {"play",
         {"MINUTES [fingers] | until ITEM (as a newcomer would, on the board that is entered)", 1, 2,
          [](Story& s, Words w) { s.PlayBoard(w); }}},
        {"live",
         {"DAYS [SEED] [once] (works for the neighbours, furnishes the rooms and tends the grounds: four "
          "times "
          "a day, or once for two hours)",
          1, 3,
          [](Story& s, Words w) {
              if (w.size() > 1) QX::GameUtils::SysRand().seed(static_cast<std::uint64_t>(Number(w[1])));
              const Householder::Habit habit =
                  w.back() == "once" ? Householder::OnceADay : Householder::Habit{};
              // What Live returns takes the place of the last print, so that an expect can look
              // into it.
              s.printed_ = Householder(s.game_).Live(static_cast<int>(Number(w[0])), habit, s.out_);
          }}},
        {"show",
         {"VIEW (opens it, whatever leads there)", 1, 1,
          [](Story& s, Words w) {
              s.game_.App();
              // A misspelt name fails the story here instead of being passed on to ShowByName.
              if (!engine::UIView::Find(w[0])) throw DriverFailure("there is no view '" + w[0] + "'");
              engine::UIView::ShowByName(w[0]);
          }}},
        {"follow",
         {"[TIMES] (does what the tutorial's hand shows)", 0, 1,
          [](Story& s, Words w) {
              // Without a number it follows the hand once. The hand is asked for anew in each
              // round, and the first round without one fails the story, even if earlier rounds
              // went well.
              for (int times = w.empty() ? 1 : static_cast<int>(Number(w[0])); times > 0; --times) {
                  const std::string done = FollowHand(s.game_, 6);
                  if (done.empty()) throw DriverFailure("no hand shows what to do");
                  s.out_ << done << "\n";
                  s.game_.Advance(0.5);
              }
          }}},
        {"type", {"TEXT", 1, 1, [](Story& s, Words w) { s.game_.Type(w[0]); }}},
        {"enter",
         {"(the key)", 0, 0,
          [](Story& s, Words) {
              s.game_.App().Input().InjectKey(engine::EditKey::Enter);
              s.game_.Frames(1);
          }}},
        {"back", {"", 0, 0, [](Story& s, Words) { s.game_.Back(); }}},
        {"pause", {"", 0, 0, [](Story& s, Words) { s.game_.SetPaused(true); }}},
        {"resume", {"", 0, 0, [](Story& s, Words) { s.game_.SetPaused(false); }}},
        {"restart", {"", 0, 0, [](Story& s, Words) { s.game_.Restart(); }}},
        {"return",
         {"room | board (ends the game in good order, starts it again and goes there)", 1, 1,
          [](Story& s, Words w) { s.ReturnTo(w[0]); }}},
        {"kill", {"(restarts; nothing could be saved)", 0, 0, [](Story& s, Words) { s.game_.Kill(); }}},
        {"picture",
         {"FILE.png", 1, 1,
          [](Story& s, Words w) {
              // Where pictures are skipped, the line passes without a word, though Run has still
              // checked that it names a file.
              if (s.pictures_ == Pictures::Taken) s.game_.Picture(s.PathOf(w[0]));
          }}},
        {"draw",
         {"FRAMES (each on top of the last one; they must look as if drawn whole)", 1, 1,
          [](Story& s, Words w) { s.game_.CompareDrawing(static_cast<int>(Number(w[0]))); }}},
        {"print",
         {"save [POINTER] | board | objects [NAME] | log | questions | taken (by the earlier server) | "
          "serversave [POINTER] | events (with the setting AnalyticsFile at events.txt)",
          1, 2, [](Story& s, Words w) { s.Print(w); }}},
        {"same",
         {"(prints that once more, and it must not have changed)", 0, 0, [](Story& s, Words) { s.Same(); }}},
        {"expect", {"TEXT (\"\": nothing) | ITEM", 1, 1, [](Story& s, Words w) { s.Expect(w[0]); }}},
    };
    return commands;
}

// Searches the raw text before anything is run, because the constructor must choose the screen
// first. The name has to begin a line and be followed by a blank, so "# draw 5" doesn't count.
static bool HasCommand(const std::string& text, const std::string& name) {
    return text.starts_with(name + " ") || text.find("\n" + name + " ") != std::string::npos;
}

// Without pictures nothing needs to be drawn, which is much quicker.
Story::Story(std::ostream& out, std::string folder, std::string text, Pictures pictures)
    : out_(out),
      folder_(std::move(folder)),
      text_(std::move(text)),
      pictures_(pictures),
      game_((pictures == Pictures::Taken && HasCommand(text_, "picture")) || HasCommand(text_, "draw")
                ? engine::Screen::Offscreen
                : engine::Screen::Dummy) {
    // The screen is chosen from text_, as the parameter has been moved from by then; this needs
    // text_ to be declared before game_ in the class. A story with draw has its frames drawn even
    // where pictures are skipped.
    if (HasCommand(text_, "draw")) game_.DrawFrames();
}

// An absolute path replaces the folder instead of being added to it.
std::string Story::PathOf(const std::string& file) const {
    return std::filesystem::path(folder_) / file;
}

// Sorted by name, as the map is. Run also shows it when a command is unknown.
std::string Story::Help() {
    std::string text;
    for (const auto& [name, command] : Commands()) text += "  " + name + " " + command.words + "\n";
    return text;
}

// Stops at the first command that fails; the lines after it aren't run. Passed-over lines are
// counted too, so the number told is that of the line in the text.
bool Story::Play() {
    std::istringstream lines(text_);
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        // The \r makes an empty line count as empty in a text with Windows line ends. A # is a
        // remark only as the very first character.
        if (line.find_first_not_of(" \t\r") == std::string::npos || line[0] == '#') continue;
        // Told before it runs, so that whatever the command prints stands below it.
        out_ << "> " << line << "\n";
        try {
            Run(line);
        } catch (const std::exception& fault) {
            out_ << "line " << number << ": " << fault.what() << "\n" << std::flush;
            return false;
        }
    }
    return true;
}

// Takes "drag A B" apart into the name "drag" and the rest "A B". A name alone leaves the rest
// empty, which gives no words.
void Story::Run(const std::string& line) {
    std::istringstream stream(line);
    std::string name, rest;
    stream >> name >> std::ws;
    std::getline(stream, rest);
    const auto found = Commands().find(name);
    if (found == Commands().end()) throw DriverFailure("unknown command; there are\n" + Help());
    const Command& command = found->second;
    // Split must know the most words allowed, since the last of them takes the rest of the line.
    const std::vector<std::string> words = Split(rest, static_cast<size_t>(command.most));
    // Too many words come about when the last allowed one is in quotes, as in tap "A" B, or when
    // the command takes none. Otherwise the last word has swallowed the surplus.
    if (std::ssize(words) < command.least || std::ssize(words) > command.most)
        throw DriverFailure("use: " + name + " " + command.words);
    command.run(*this, words);
}

// Each branch asks for its number of words too, so a known word with the wrong number, like "save"
// without a file, falls through to the failure at the end.
void Story::Server(const std::vector<std::string>& words) {
    const std::string& what = words[0];
    if (what == "content") return game_.ServeContent();
    // Comes after "content", which does without this server. For "on" this call is all that
    // happens.
    GameServer& server = game_.Server();
    if (what == "save" && words.size() == 2)
        server.SetSave(server.Player(), ReadFile(PathOf(words[1])));
    else if (what == "fault" && words.size() == 3)
        server.SetFault(words[1], GameServer::FaultFromText(words[2]));
    else if (what == "version" && words.size() >= 2)
        server.SetVersion(static_cast<int>(Number(words[1])), words.size() == 3 && words[2] == "force");
    else if (what == "signin")
        server.SetSignIn(words.size() > 1 ? words[1] : "");
    else if (what == "refuse" && words.size() == 2)
        server.RefuseEarlierMessage(static_cast<int>(Number(words[1])));
    else if (what == "village")
        server.FillVillage();
    else if (what != "on")
        throw DriverFailure("the server does not know '" + what + "' with these words");
}

void Story::ReturnTo(const std::string& place) {
    // Checked before the game is disturbed.
    if (place != "room" && place != "board") throw DriverFailure("nobody returns to '" + place + "'");
    // Pausing before the restart is what sets this apart from kill, after which nothing could be
    // saved.
    game_.SetPaused(true);
    game_.Restart();
    // Gives the new game three seconds to get going before BoardButton is tapped.
    game_.Advance(3);
    if (place == "room") return;
    game_.Tap("BoardButton");
    game_.Advance(1);
}

void Story::PlayBoard(const std::vector<std::string>& words) {
    const bool withFingers = words.size() == 2 && words[1] == "fingers";
    // After "until" the second word is an item; after a number of minutes it can only be
    // "fingers". So "5 slowly" fails before a player is made.
    if (words.size() == 2 && !withFingers && words[0] != "until")
        throw DriverFailure("nobody plays with '" + words[1] + "'");
    BoardPlayer player(game_, withFingers);
    if (words[0] == "until")
        player.PlayUntil(words.size() == 2 ? words[1] : "");
    else
        player.Play(Number(words[0]));
    // Kept as the last print, as well as told, so that an expect can look into the diary.
    printed_ = player.Diary();
    out_ << printed_;
}

// On one line, so that the order can be expected.
static std::string Taken(GameServer& server) {
    // Two messages a and b give "a, b, " and a line end, so expecting "a, b" also checks that a
    // came first.
    std::string text;
    for (const std::string& message : server.TakenByEarlierServer()) text += message + ", ";
    return text + "\n";
}

// The paths that the game asked for since the last time.
static std::string Questions(GameServer& server) {
    // One path on each line. If there were none, the text stays empty, without even a line end, as
    // an expect of nothing demands.
    std::string text;
    for (const GameServer::Question& question : server.TakeQuestions()) text += question.Path + "\n";
    return text;
}

// What analytics heard, on one line, so that the order can be expected; steps of the first run by their
// names.
static std::string Events(const std::string& file) {
    std::istringstream lines(ReadFile(file));
    std::string text;
    for (std::string line; std::getline(lines, line);) {
        const auto event = nlohmann::json::parse(line);
        // The step wins over the event's name where there is one. The name is read in either case,
        // as the fallback is worked out before the call, so a line without "event" fails the
        // command.
        text += event.value("STEP", event.at("event").get<std::string>()) + " ";
    }
    return text + "\n";
}

void Story::Print(const std::vector<std::string>& words) {
    // Remembered so that Same can repeat exactly this print, with its detail.
    lastPrint_ = words;
    const std::string& what = words[0];
    const std::string detail = words.size() > 1 ? words[1] : "";
    if (what == "save")
        printed_ = PartOf(game_.SavedDocument(), detail);
    else if (what == "board")
        printed_ = BoardScreen::Text();
    else if (what == "objects")
        printed_ = game_.Objects(detail);
    else if (what == "log")
        printed_ = game_.Log();
    else if (what == "questions")
        printed_ = Questions(game_.Server());
    else if (what == "taken")
        printed_ = Taken(game_.Server());
    else if (what == "serversave")
        printed_ = PartOf(game_.Server().GetAccount(game_.Server().Player()).save, detail);
    else if (what == "events")
        printed_ = Events(game_.DataFolder() + "/events.txt");
    else
        throw DriverFailure("'" + what + "' cannot be printed");
    out_ << printed_;
}

void Story::Same() {
    if (lastPrint_.empty()) throw DriverFailure("nothing was printed yet");
    // A copy, because Print overwrites printed_.
    const std::string before = printed_;
    // Handed over as a copy, since Print assigns to lastPrint_ while it still reads its argument.
    Print(std::vector(lastPrint_));
    // Only the earlier text is told here; Print has just told the new one.
    if (printed_ != before) throw DriverFailure("it was\n" + before);
}

// A single number must be that one: 0 does not stand in 1250.
static bool Holds(const std::string& printed, const std::string& text) {
    // True if the print has nothing but digits, minus signs and line ends. "1250" and a line end
    // then match the text 1250, but neither 0 nor 125; in any longer print, finding the text
    // somewhere is enough.
    const bool isNumber = printed.find_first_not_of("-0123456789\n") == std::string::npos;
    return isNumber && !text.empty() ? printed == text + "\n" : printed.find(text) != std::string::npos;
}

// Saves know items by their numbers.
static bool HoldsItem(const std::string& printed, const std::string& name) {
    // An item with the number 12 is found in a print of 12 but not in one of 120, as Holds
    // compares single numbers whole. A name that is no item is simply not held.
    const auto item = base::EnumFromText<QX::ItemType>(name);
    return item && Holds(printed, std::to_string(static_cast<int>(*item)));
}

void Story::Expect(const std::string& text) {
    // Needs its own check, because an empty text is found in every print.
    if (text.empty() && !printed_.empty()) throw DriverFailure("the last print is not empty");
    // The text is tried as it stands first, then as the name of an item.
    if (!Holds(printed_, text) && !HoldsItem(printed_, text))
        throw DriverFailure("the last print does not contain '" + text + "'");
}
