/*
 * Sums up visits by week, counted from the first one, and prints them as a table. Add needs the
 * visits in order of time; Text only reads.
 */
#include "tests/support/month_table.h"

#include <algorithm>

#include <fmt/format.h>

#include "game/data/tables/data_item.h"

using namespace QX;

void MonthTable::Add(const Visit& visit) {
    if (weeks_.empty()) begin_ = lastFurniture_ = visit.At;
    const int day = static_cast<int>((visit.At - begin_).TotalDays());
    // Day 9 falls into the second week as its third day. Weeks without a visit are filled in
    // empty, while an earlier visit would cut off later weeks.
    weeks_.resize(static_cast<std::size_t>(day / 7) + 1);
    Week& week = weeks_.back();
    week.Days = day % 7 + 1;
    ++week.Visits;
    week.Coins += visit.Coins;
    week.Wishes += visit.Wishes;
    week.Sales += visit.Sales;
    week.MostSales = std::max(week.MostSales, visit.Sales);
    week.Special += visit.IsSpecial ? 1 : 0;
    week.Furniture += visit.Furniture;
    // Measured before lastFurniture_ moves on, so the gap that this visit ends still counts.
    week.DaysWithoutFurniture = std::max(week.DaysWithoutFurniture, (visit.At - lastFurniture_).TotalDays());
    if (visit.Furniture > 0) lastFurniture_ = visit.At;

    // An item no longer missing is forgotten, so its next wait starts at zero; try_emplace keeps
    // the first time of the others, even across weeks.
    std::erase_if(waitsSince_, [&](const auto& wait) { return !visit.Missing.contains(wait.first); });
    for (const auto& [type, count] : visit.Missing) {
        const double days = (visit.At - waitsSince_.try_emplace(type, visit.At).first->second).TotalDays();
        if (days <= week.DaysWaited) continue;
        week.DaysWaited = days;
        week.WaitedFor = type;
    }
}

std::string MonthTable::Text() const {
    std::string text =
        "| Days | Coins a day | Wishes a visit | Sales a visit (most) | Visits with something special | "
        "Furniture (most days without) | Longest wait |\n|---|---|---|---|---|---|---|\n";
    for (std::size_t i = 0; i < weeks_.size(); ++i) {
        const Week& week = weeks_[i];
        // At least 1, so that an empty week does not divide by zero.
        const double visits = std::max(week.Visits, 1), days = std::max(week.Days, 1);
        text += fmt::format(
            "| {} to {} | {:.0f} | {:.1f} | {:.1f} ({}) | {:.0f} % | {} ({:.1f}) | {:.1f} days, {} |\n",
            7 * i + 1, 7 * i + 7, week.Coins / days, week.Wishes / visits, week.Sales / visits,
            week.MostSales, 100 * week.Special / visits, week.Furniture, week.DaysWithoutFurniture,
            week.DaysWaited, week.DaysWaited > 0 ? DataItem::GetName(week.WaitedFor) : "nothing");
    }
    return text;
}
