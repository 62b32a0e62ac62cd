#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

// What a player meets for the first time: levels, things, scenes, guests' wishes, errands, beds, rooms,
// events.
class Diary {
  public:
    // Since the last call, by kind: "2 items, scene 504". Empty: nothing.
    std::string News();
    int Count(const std::string& kind) const;  // of the last news
    // Whether there was more than things, wishes and levels, which every visit brings.
    bool IsSpecial() const;

  private:
    std::set<std::string> known_;
    std::map<std::string, std::vector<std::string>> news_;
};
