/*
 * Holds the terms in memory and answers for them, both to the game through Instance() and to text
 * elements as the engine's current TextSource. ReadFolder supplies the terms and LanguagesOf the
 * list that the constructor takes with them. FindText is the bare lookup; TextOf adds values and
 * the red fallback by way of LocFormat, which asks Instance() again.
 */
#include "game/util/localization.h"

#include <algorithm>

#include "base/json.h"
#include "base/read_file.h"
#include "engine/draw/font.h"
#include "game/util/loc_format.h"

namespace QX {

ILocalization* ILocalization::instance_ = nullptr;

ILocalization::ILocalization() {
    instance_ = this;
    SetCurrent(this);
}

// Gives up only the places it still holds, so an older object that goes late does not unseat a
// newer one.
ILocalization::~ILocalization() {
    if (instance_ == this) instance_ = nullptr;
    if (Current() == this) SetCurrent(nullptr);
}

std::string ILocalization::TextOf(std::string_view term, const std::vector<base::FormatValue>& values) const {
    // A term placed in a scene shows its bare text until its view knows the values.
    const std::optional<std::string> bare = values.empty() ? FindText(term) : std::nullopt;
    return bare && !bare->empty() ? *bare : GameUtils::LocFormat(term, values);
}

Localization::Localization(Terms terms, std::vector<std::string> languages)
    : terms_(std::move(terms)), languages_(std::move(languages)) {
    if (!languages_.empty()) current_ = languages_.front();
}

Localization::Terms Localization::ReadFolder(const std::filesystem::path& folder) {
    Terms all;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() != ".json") continue;
        const std::string text = base::ReadFile(entry.path()).value_or("");
        const std::string name = entry.path().filename().string();
        // The folder is listed in no fixed order, so a term defined twice throws; otherwise chance
        // would decide which text stays.
        for (auto& [term, texts] : base::FromJson<Terms>(text, {.Strict = true, .Source = name}))
            if (!all.try_emplace(term, std::move(texts)).second)
                throw base::JsonError(name + ": " + term, "another file has this term too");
    }
    return all;
}

// The map is sorted, so the codes come in alphabetical order, and the first of them is the one a
// Localization starts in.
std::vector<std::string> Localization::LanguagesOf(const Terms& terms) {
    std::vector<std::string> languages;
    const auto font = terms.find("Font_Normal");
    if (font != terms.end())
        for (const auto& [language, name] : font->second) languages.push_back(language);
    return languages;
}

std::optional<std::string> Localization::FindText(std::string_view term, std::string_view language) const {
    const auto texts = terms_.find(term);
    if (texts == terms_.end()) return std::nullopt;
    const auto text = texts->second.find(language);
    return text == texts->second.end() ? std::nullopt : std::optional(text->second);
}

void Localization::SetCurrentLanguage(const std::string& language) {
    const auto known = std::ranges::find_if(languages_, [&](const std::string& code) {
        return code == language || NameOfLanguage(code) == language;
    });
    if (known == languages_.end() || *known == current_) return;
    // The language and its font are in place before the signal goes out, so that listeners find
    // both when they renew their texts.
    current_ = *known;
    engine::FontLibrary::Shared().SetLanguage(current_);
    changes_.Emit();
}

}  // namespace QX
