#pragma once

#include <iosfwd>
#include <string>

#include "tests/support/diary.h"
#include "tests/support/gardener.h"

class GameDriver;

// Lives in the cottage: comes four times a day, takes what is given, works for the neighbours at every bench
// until there is nothing to do, furnishes the rooms with what they paid, and looks after the grounds. Never
// pays and watches no advertisement.
class Householder {
  public:
    explicit Householder(GameDriver& game) : game_(game), gardener_(game) {}

    // A line for each visit: when, level, coins, diamonds, energy, wishes, what was new, and what is waited
    // for in vain. Told as it happens, and all together.
    std::string Live(int days, std::ostream& out);

  private:
    void CloseViews();
    void TakeGifts();
    std::string Work();  // at all benches; what he waits for at his own
    void WorkInFlowerGarden();
    bool TapIfReached(const std::string& name);
    void WorkAtEvent();
    bool Enter(const std::string& button);  // to a bench; false: it is closed
    void Furnish();
    bool DoNextInRoom();  // false: nothing is left to do there
    void Shop();

    GameDriver& game_;
    Gardener gardener_;
    Diary diary_;
};
