#pragma once

#include "base/date_time.h"
#include "game/data/tables/item_rows.h"

// Prices, chances and picks that several features of items share.
namespace QX {

namespace CalcBubble {
inline constexpr base::TimeSpan BubbleUnlockTime{base::TimeSpan::TicksPerMinute};

base::TimeSpan BubbleLeftTime(base::DateTime createTime);  // never below zero
bool BubbleTimeout(base::DateTime createTime);
int BubbleUnlockJewel(ItemType type);       // frees the item; 0 for an unknown one
bool SpawnBubble(ItemType type, int seed);  // whether a merge also gives one in a bubble
}  // namespace CalcBubble

namespace CalcFund {
inline constexpr double FreeSeconds = 5;
// Diamonds for ending a wait now: the share of the full price that is left of the time. The last moments are
// free, since nobody would knowingly pay for them; before, it is never less than 1.
int CalcJewelProgressTime(int fullPrice, double secondsDone, double secondsTotal);
int CalcJewelProgressTime(int fullPrice, base::DateTime start, base::DateTime end, base::DateTime now);
}  // namespace CalcFund

namespace CalcProduct {
// 0 when the chosen name is no item. Throws std::invalid_argument when the row offers nothing.
ItemType RandomSelectProduct(const IProductsByProbability& row, int seed);
ItemType RandomSelectConsume(const IConsumedByProbability& row, int seed);
}  // namespace CalcProduct

}  // namespace QX
