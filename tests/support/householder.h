#pragma once

#include <string>

class BoardPlayer;
class GameDriver;

// Lives in the cottage: comes four times a day, works at the workbench for the neighbours until there is
// nothing to do, and furnishes the rooms with what they paid. Never pays and watches no advertisement.
class Householder {
  public:
    explicit Householder(GameDriver& game) : game_(game) {}

    // A line for each visit: when, level, coins, diamonds, energy, wishes, and what is waited for in vain.
    std::string Live(int days);

  private:
    void CloseViews();
    void Furnish();
    bool DoNextInRoom();  // false: nothing is left to do there
    std::string Line(const BoardPlayer& player) const;

    GameDriver& game_;
    double played_ = 0;  // seconds
};
