#pragma once

#include <iosfwd>
#include <string>

#include "tests/support/diary.h"
#include "tests/support/gardener.h"

class GameDriver;

// Lives in the cottage: comes four times a day, takes what is given, works for the neighbours at every bench
// until there is nothing to do, furnishes the rooms with what they paid, and looks after the grounds.
// Diamonds go into strength, as long as it is cheap, and into places in the bag. Never pays and watches no
// advertisement.
class Householder {
  public:
    explicit Householder(GameDriver& game) : game_(game), gardener_(game) {}

    // A line for each visit, told as it happens, and all together: when, how long, what he has, what came and
    // went of it, how many wishes he granted, what is still waited for, and what was new.
    std::string Live(int days, std::ostream& out);

  private:
    void CloseViews();
    void TakeGifts();
    std::string Work();  // at all benches; what he waits for at his own
    bool BuyEnergy();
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
