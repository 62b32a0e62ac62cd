/*
 * Works out bubble times, bubble chances, diamond prices and weighted picks from item rows, the
 * clock and a seed. The functions keep no state of their own; an unknown item gives a price of 0,
 * no bubble or an empty type.
 */
#include "game/board/calculations.h"

#include <algorithm>
#include <cmath>

#include "game/data/tables/data_item.h"
#include "game/util/random_seed_util.h"
#include "game/util/time_util.h"

namespace QX {

base::TimeSpan CalcBubble::BubbleLeftTime(base::DateTime createTime) {
    const base::TimeSpan left = BubbleUnlockTime - TimeUtil::Since(createTime);
    return TimeUtil::IsOver(left, BubbleUnlockTime) ? base::TimeSpan() : left;
}

bool CalcBubble::BubbleTimeout(base::DateTime createTime) {
    // Comparing with exactly zero works because BubbleLeftTime turns a time that is over into a
    // zero span.
    return BubbleLeftTime(createTime) == base::TimeSpan();
}

int CalcBubble::BubbleUnlockJewel(ItemType type) {
    const ItemRow* row = DataItem::GetData(type);
    return row ? row->BubbleUnlockJewel : 0;
}

bool CalcBubble::SpawnBubble(ItemType type, int seed) {
    const ItemRow* row = DataItem::GetData(type);
    // The chance is in percent: 5 becomes 0.05, so a draw of 0.03 gives a bubble and 0.2 does not.
    return row && row->BubbleUnlockJewel >= 1 &&
           row->BubbleSpawnPer / 100.0 > RandomSeedUtil::NextDouble(seed);
}

int CalcFund::CalcJewelProgressTime(int fullPrice, double secondsDone, double secondsTotal) {
    if (secondsTotal - secondsDone < FreeSeconds) return 0;
    // A price of 10 with 30 of 60 seconds done costs 5. The cap keeps a start that lies in the
    // future from costing more than the full price.
    const double left = std::min((secondsTotal - secondsDone) / secondsTotal, 1.0);
    return std::max(static_cast<int>(std::ceil(left * fullPrice)), 1);
}

int CalcFund::CalcJewelProgressTime(int fullPrice, base::DateTime start, base::DateTime end,
                                    base::DateTime now) {
    return CalcJewelProgressTime(fullPrice, (now - start).TotalSeconds(), (end - start).TotalSeconds());
}

namespace {

ItemType Select(const WeightedItems& items, int seed) {
    const ItemRow* row = DataItem::GetDataByName(RandomSeedUtil::RandomSelectByWeight(items, seed));
    return row ? row->ItemType() : ItemType{};
}

}  // namespace

ItemType CalcProduct::RandomSelectProduct(const IProductsByProbability& row, int seed) {
    return Select(row.GetProducts(), seed);
}

ItemType CalcProduct::RandomSelectConsume(const IConsumedByProbability& row, int seed) {
    return Select(row.GetConsumed(), seed);
}

}  // namespace QX
