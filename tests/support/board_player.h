#pragma once

#include <map>
#include <set>
#include <string>
#include <utility>

#include "base/subscription.h"
#include "game/board/coord.h"
#include "game/data/enums/item_type.h"
#include "tests/support/wishes.h"

class GameDriver;

namespace QX {
class ItemContainer;
class MergeBoardContainer;
struct IProductsByProbability;
}  // namespace QX

// Plays the live board like a newcomer: merges what fits, frees what is covered, takes what can be taken,
// taps the producers, and makes room when nothing else helps. For guests it keeps and makes what they wish
// for. Without fingers it acts on the board itself, which is quick enough for weeks of play.
class BoardPlayer {
  public:
    // The guests of the main board are left to the stories that are told about them, unless he serves all.
    BoardPlayer(GameDriver& game, bool withFingers, bool servesAll = false);

    // As long as there is something to do; so much energy stays for something else.
    void PlayVisit(int energyToKeep = 0);
    void AlsoWants(std::map<QX::ItemType, int> items) { wishes_.AlsoWants(std::move(items)); }
    void Play(double minutes);  // stays, also when there is nothing to do
    // Plays as long as there is something to do, and comes back some hours later. Fails after two weeks.
    void PlayUntil(const std::string& itemName);
    const Wishes& Open() const { return wishes_; }
    int Count(const std::string& what) const { return counts_.contains(what) ? counts_.at(what) : 0; }
    // How it went, with the moment at which each new source or chest appeared.
    std::string Diary() const { return diary_ + Summary(); }

  private:
    bool Act();  // false: there is nothing to do
    bool TakeReward();
    bool MergeBest();
    bool UseChest();
    bool TapBest();
    bool MakeRoom();
    bool PutIntoBag();
    bool TakeFromBag();

    double PromiseOf(const QX::IProductsByProbability& source) const;  // for what is wished for
    bool IsSpare(QX::ItemType type, int used) const;
    int Promise(const QX::ItemContainer& from, const QX::ItemContainer& to) const;
    int CoversAround(QX::Coord cell) const;
    void MergeItems(QX::ItemContainer& from, QX::ItemContainer& to);
    void Tap(QX::ItemContainer& item);
    void OpenChest(QX::ItemContainer& item);

    void Pass(double seconds);
    void Leave();
    void Note(const std::string& what);
    std::string Summary() const;

    GameDriver& game_;
    Wishes wishes_;
    bool withFingers_;
    int level_ = 1;  // as last told
    int energyToKeep_ = 0;
    std::map<std::string, int> counts_;
    std::set<QX::ItemType> seen_;
    double played_ = 0;  // seconds at the board
    double idle_ = 0;    // of these, with nothing to do
    double away_ = 0;
    std::string diary_;
    base::Subscription arrivals_;
};
