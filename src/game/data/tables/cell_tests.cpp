/*
 * Tests for the contents of table cells, each answering with a message or with an empty text when
 * nothing is wrong. The tests for lists of names differ only in what they accept as known and
 * share AllKnown for the message. Rows in the header runs such tests over a table and turns each
 * message that is not empty into a fault.
 */
#include "game/data/tables/cell_tests.h"

#include <algorithm>

#include "game/data/enums/currencies.h"
#include "game/data/tables/data_item.h"

namespace QX::CellTests {

namespace {

bool IsItem(std::string_view name) {
    // The lookup wants a place for the row; only its answer matters here.
    const ItemRow* row = nullptr;
    return DataItem::GetDataByName(name, row);
}

template <class IsKnown>
std::string AllKnown(const std::vector<std::string>& names, IsKnown isKnown) {
    // Goes on after the first unknown name, so one message lists them all: no item "A" "B".
    std::string unknown;
    for (const std::string& name : names)
        if (!isKnown(name)) unknown += " \"" + name + "\"";
    return unknown.empty() ? "" : "no item" + unknown;
}

}  // namespace

std::string Item(std::string_view name) {
    return name.empty() || IsItem(name) ? "" : "no item \"" + std::string(name) + "\"";
}

std::string Items(const std::vector<std::string>& names) {
    return AllKnown(names, IsItem);
}

std::string ItemsOrCurrencies(const std::vector<std::string>& names) {
    const auto isCurrency = [](const std::string& name) {
        const auto currency = base::EnumFromText<Currencies>(name);
        // The name must come back unchanged from NameOf, so a text that can be read as a currency
        // but is spelled otherwise is refused. None is refused as well.
        return currency && base::NameOf(*currency) == name && *currency != Currencies::None;
    };
    return AllKnown(names, [&](const std::string& name) { return IsItem(name) || isCurrency(name); });
}

std::string TypeNames(const std::vector<std::string>& names) {
    return AllKnown(names, [](const std::string& name) {
        const auto type = base::EnumFromText<ItemType>(name);
        // Being in the enum is not enough: the type must have a row in the item table.
        return type && base::NameOf(*type) == name && DataItem::GetData(*type) != nullptr;
    });
}

std::string AtLeast(int least, int number) {
    return number >= least ? "" : std::to_string(number) + " is below " + std::to_string(least);
}

std::string AtLeast(int least, const std::vector<int>& numbers) {
    // An empty list has no minimum, so it must be let through first. Only the smallest number is
    // reported: for at least 1, the list 3, 0, -2 answers "-2 is below 1".
    return numbers.empty() ? "" : AtLeast(least, std::ranges::min(numbers));
}

std::string Equals(std::string_view expected, std::string_view text) {
    if (text == expected) return "";
    return "\"" + std::string(text) + "\" instead of \"" + std::string(expected) + "\"";
}

std::string OneOf(const std::vector<std::string_view>& choices, std::string_view text) {
    return std::ranges::find(choices, text) != choices.end() ? ""
                                                             : "unknown name \"" + std::string(text) + "\"";
}

std::string Range(const std::vector<int>& range) {
    if (range.size() > 2) return "more than two numbers";
    // Equal numbers pass, and so do a single number and an empty list.
    return std::ranges::is_sorted(range) ? "" : "the larger number comes first";
}

std::string Weights(std::size_t things, const std::vector<int>& weights) {
    // The lengths are compared first. After that, no things means no weights either, and the
    // return below keeps min and max from an empty list.
    if (weights.size() != things) return Length(things, weights.size());
    if (things == 0) return "";
    if (std::ranges::min(weights) < 0) return "a negative weight";
    // 0, 0 is refused because nothing could ever be drawn; 0, 5 passes.
    return std::ranges::max(weights) > 0 ? "" : "no positive weight";
}

std::string Length(std::size_t expected, std::size_t length) {
    return length == expected ? ""
                              : std::to_string(length) + " entries instead of " + std::to_string(expected);
}

}  // namespace QX::CellTests
