#pragma once

#include <functional>
#include <iosfwd>
#include <map>
#include <string>

#include "tests/support/game_driver.h"

// Plays a text with one command a line (see Help) and tells on `out` what happened. Files that it names are
// relative to the story's own folder.
class Story {
  public:
    enum class Pictures { Taken, Skipped };  // who only wants to know whether it ends well needs none
    Story(std::ostream& out, std::string folder, std::string text, Pictures pictures = Pictures::Taken);
    bool Play();  // false when a command failed; its line and the reason are told then
    static std::string Help();
    GameDriver& Game() { return game_; }

  private:
    struct Command {
        const char* words;  // what follows the name, for the help
        int least, most;    // how many
        std::function<void(Story&, const std::vector<std::string>&)> run;
    };
    static const std::map<std::string, Command>& Commands();
    void Run(const std::string& line);
    void Print(const std::vector<std::string>& words);
    void Server(const std::vector<std::string>& words);
    void ReturnTo(const std::string& place);
    void PlayBoard(const std::vector<std::string>& words);
    void Same();
    void Expect(const std::string& text);
    std::string PathOf(const std::string& file) const;

    std::ostream& out_;
    std::string folder_;
    std::string text_;
    Pictures pictures_;
    GameDriver game_;
    std::string printed_;
    std::vector<std::string> lastPrint_;
};
