#pragma once

#include <set>
#include <string>

// What a player meets for the first time: levels, things, scenes, guests' wishes, errands, beds, rooms,
// events.
class Diary {
  public:
    // Since the last call, by kind: "2 items, scene 504". Empty: nothing.
    std::string News();

  private:
    std::set<std::string> known_;
};
