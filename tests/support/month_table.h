#pragma once

#include <map>
#include <string>
#include <vector>

#include "base/date_time.h"
#include "game/data/enums/item_type.h"

// What weeks of visits were like for the player: a line for each week.
class MonthTable {
  public:
    struct Visit {
        base::DateTime At;
        int Coins = 0;  // earned
        int Wishes = 0, Sales = 0, Furniture = 0;
        bool IsSpecial = false;               // it brought more than things and wishes
        std::map<QX::ItemType, int> Missing;  // what is still waited for at its end
    };

    void Add(const Visit& visit);
    std::string Text() const;

  private:
    struct Week {
        int Days = 0, Visits = 0, Coins = 0, Wishes = 0, Sales = 0, MostSales = 0, Special = 0, Furniture = 0;
        double DaysWithoutFurniture = 0;  // at most
        double DaysWaited = 0;            // for the thing that was waited for longest
        QX::ItemType WaitedFor{};
    };

    base::DateTime begin_, lastFurniture_;
    std::map<QX::ItemType, base::DateTime> waitsSince_;
    std::vector<Week> weeks_;
};
