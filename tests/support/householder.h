#pragma once

#include <iosfwd>
#include <string>

#include "tests/support/diary.h"
#include "tests/support/gardener.h"
#include "tests/support/month_table.h"

class GameDriver;

// Lives in the cottage: comes some times a day, takes what is given, works for the neighbours at every bench
// until there is nothing to do, furnishes the rooms with what they paid, and looks after the grounds.
// Diamonds go into strength, as long as it is cheap, and into places in the bag. Never pays and watches no
// advertisement.
class Householder {
  public:
    struct Habit {
        int VisitsADay = 4, HoursBetween = 4;
        int LeastMinutes = 0;  // he stays so long, and uses what grows meanwhile
    };
    static constexpr Habit OnceADay{.VisitsADay = 1, .HoursBetween = 0, .LeastMinutes = 120};

    explicit Householder(GameDriver& game) : game_(game), gardener_(game) {}

    // A line for each visit, told as it happens, and all together: when, how long, what he has, what came and
    // went of it, how many wishes he granted, what is still waited for, and what was new. At the end a table
    // of the weeks.
    std::string Live(int days, const Habit& habit, std::ostream& out);

  private:
    void CloseViews();
    void TakeGifts();
    void Work(MonthTable::Visit& visit, int leastMinutes);  // at all benches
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
