#pragma once

#include <map>
#include <random>
#include <string>
#include <vector>

#include "tests/support/game_driver.h"

// Plays the whole game without aim: works at the boards, serves whoever wishes for something, and touches
// whatever can be touched.
class RestlessPlayer {
  public:
    RestlessPlayer(GameDriver& game, std::mt19937& random) : game_(game), random_(random) {}

    std::string Act();  // what was done
    void ReachLobby();  // by the back key alone; fails when that leads nowhere

  private:
    int Below(int count) { return std::uniform_int_distribution<int>(0, count - 1)(random_); }
    std::string WorkAtBoard();
    std::string ServeSomebody();
    std::string TouchSomething();
    std::string Visit();

    GameDriver& game_;
    std::mt19937& random_;
};
