/*
 * Reads a comma-separated table of translations into terms by key and language. ReadTermTable
 * takes the header row, turns its column names into languages through LanguageOf, and then pulls
 * one row after another from Rows, which uses up the text from the front. A wrong header gives a
 * fault and no terms, while a text that stops inside quotes gives the terms read so far along with
 * a fault.
 */
#include "game/legacy/screens/term_table.h"

#include <algorithm>
#include <cctype>
#include <vector>

namespace Legacy {

namespace {

using Row = std::vector<std::string>;

// Holds a view and no copy, so the text must outlive it.
class Rows {
  public:
    explicit Rows(std::string_view text) : rest_(text) {}
    bool HasMore() const { return !rest_.empty(); }
    bool IsCutOff() const { return isCutOff_; }

    Row Next() {
        // A row starts with one field, so front() and back() are valid even for a blank line.
        Row row{""};
        for (bool isQuoted = false; HasMore();) {
            const char letter = Take();
            // Two quotes within a quoted field stand for one and do not close it: the line
            // a,"b,""c""" gives the fields a and b,"c".
            if (letter == '"' && isQuoted && rest_.starts_with('"'))
                row.back() += Take();
            else if (letter == '"')
                isQuoted = !isQuoted;
            else if (letter == ',' && !isQuoted)
                row.emplace_back();
            else if (letter == '\n' && !isQuoted)
                return row;
            else if (letter != '\r')
                row.back() += letter;
            // Set anew after each letter, so it ends up true only if the text runs out while a
            // quote is open.
            isCutOff_ = isQuoted && !HasMore();
        }
        return row;
    }

  private:
    char Take() {
        const char letter = rest_.front();
        rest_.remove_prefix(1);
        return letter;
    }
    std::string_view rest_;
    bool isCutOff_ = false;
};

// Empty for a column of something else.
std::string LanguageOf(std::string column) {
    std::ranges::transform(column, column.begin(), [](unsigned char letter) { return std::tolower(letter); });
    const auto* const texts = QX::ILocalization::Instance();
    // With no localization to ask, the lowercased column name itself serves as the language.
    if (!texts) return column;
    for (const std::string& language : texts->Languages())
        if (column == language || column == texts->NameOfLanguage(language)) return language;
    return {};
}

}  // namespace

TermTable ReadTermTable(std::string_view text) {
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    if (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());
    Rows rows(text);
    Row languages = rows.Next();
    // Checked before the transform below, which lowercases or blanks this cell as well.
    if (languages.front() != "Key") return {.Fault = "A table of texts begins without \"Key\""};
    std::ranges::transform(languages, languages.begin(), LanguageOf);
    TermTable table;
    while (rows.HasMore()) {
        const Row row = rows.Next();
        if (row.front().empty()) continue;
        // Stops at the shorter of the two rows, so missing and surplus cells do no harm. A key
        // that comes again replaces only the languages for which it has a text.
        for (std::size_t i = 1; i < std::min(row.size(), languages.size()); ++i)
            if (!languages[i].empty() && !row[i].empty()) table.Terms[row.front()][languages[i]] = row[i];
    }
    if (rows.IsCutOff()) table.Fault = "A table of texts ends within a text";
    return table;
}

}  // namespace Legacy
