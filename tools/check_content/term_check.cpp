/*
 * Compares the localized terms with what names them, in both directions: a name without a term is
 * a fault, and so is a term that nothing names. ReadTerms gathers the terms and compares their
 * languages. A TermUse then goes through tables, screens, friends files and sources, and keeps the
 * names it meets in used_ and beginnings_. TellUnused judges by these two sets, so it has to run
 * after the other passes; leaving one of them out would make terms that only it meets look unused.
 */
#include <algorithm>
#include <array>
#include <regex>

#include "base/json.h"
#include "base/read_file.h"
#include "check_content/checks.h"
#include "game/data/tables/cell_tests.h"
#include "game/data/tables/item_rows.h"
#include "game/data/tables/progress_rows.h"
#include "game/data/tables/shop_rows.h"
#include "game/data/tables/story_rows.h"
#include "game/util/localization.h"

namespace QX {

namespace {

using Terms = ILocalization::Terms;

// Values that the code puts in, and tags.
std::multiset<std::string> PartsOf(const std::string& text) {
    // A tag is cut after its name, so attributes may differ between languages, while a place is
    // kept whole: "<color=red>{0:N0}</color>" gives "<color", "{0:N0}" and "</color".
    static const std::regex part(R"(\{\d[^}]*\}|</?[a-z]+)");
    // A multiset ignores the order, which translation may change, but still notices a part that is
    // dropped or doubled.
    std::multiset<std::string> parts;
    for (std::sregex_iterator each(text.begin(), text.end(), part), end; each != end; ++each)
        parts.insert(each->str());
    return parts;
}

// languages must not be empty, since its front is the one the others are compared with; ReadTerms
// returns early in that case.
void CheckTexts(const std::string& place, const ILocalization::Texts& texts,
                const std::vector<std::string>& languages, ContentFaults& faults) {
    for (const auto& [language, text] : texts)
        if (std::ranges::find(languages, language) == languages.end())
            faults.insert(place + ": no such language: " + language);
    // When the first language is missing, that alone is reported, and the parts of the others are
    // not compared.
    const auto first = texts.find(languages.front());
    for (const std::string& language : languages) {
        const auto text = texts.find(language);
        if (text == texts.end() || text->second.empty())
            faults.insert(place + ": no text for " + language);
        else if (first != texts.end() && PartsOf(text->second) != PartsOf(first->second))
            faults.insert(place + ": " + language + " has other {places} or <tags> than " +
                          languages.front());
    }
}

Terms ReadTerms(const ContentFiles& files, ContentFaults& faults) {
    Terms all;
    // The file that first held each term, for the messages. An entry is made here before the term
    // enters all, so places.at below finds every term.
    std::map<std::string, std::string> places;
    for (const ContentFile& file : files) {
        if (!file.IsIn("terms/")) continue;
        const base::JsonValue root = file.Text->Root();
        // The try is inside the loop, so an entry that cannot be read costs one fault and the rest
        // are still read.
        for (std::size_t i = 0; i < root.Size(); ++i) try {
                const std::string& term = root.At(i).Key();
                const auto [other, isNew] = places.emplace(term, file.Name);
                // emplace keeps the earlier file, so other names the first place of the term. A
                // repeat within the same file is not reported here.
                if (!isNew && other->second != file.Name)
                    faults.insert(root.At(i).Path() + ": also in " + other->second);
                base::JsonCodec<ILocalization::Texts>::Read(root.At(i), all[term]);
            } catch (const base::JsonError& fault) {
                faults.insert(fault.what());
            }
    }
    const std::vector<std::string> languages = Localization::LanguagesOf(all);
    // Without languages there is nothing to compare, but the terms are still returned so that
    // their uses can be checked.
    if (languages.empty()) {
        faults.insert("terms: Font_Normal names no language");
        return all;
    }
    for (const auto& [term, texts] : all) CheckTexts(places.at(term) + ": " + term, texts, languages, faults);
    return all;
}

// What names terms, in tables, screens and sources.
class TermUse {
  public:
    // Keeps references only: the terms and the faults must outlive this object.
    TermUse(const Terms& terms, ContentFaults& faults) : terms_(terms), faults_(faults) {
        for (const auto& [term, texts] : terms) families_.insert(FamilyOf(term));
    }

    // Builds term names from cells the way the prefixes show: an item named Axe needs ItemName_Axe
    // and ItemDesc_Axe. Each lookup also marks the term as used.
    void CheckTables() {
        TableFaults found;
        const auto need = [this](const std::string& term) { return Need(term); };
        const auto optional = [this](const std::string& term) { return term.empty() ? "" : Need(term); };
        using CellTests::Rows;
        Rows<ItemRow>("Item", found)
            .Check("Name", [&](const ItemRow& row) { return need("ItemName_" + row.Name); })
            .Check("Name", [&](const ItemRow& row) { return need("ItemDesc_" + row.Name); })
            .Check("Name", [&](const ItemRow& row) {
                // Only items with one of these three products need a cooldown description.
                const bool isCharged =
                    row.ReachingProduct || row.SelfReachingProduct || row.DisposableProduct;
                return isCharged ? need("ItemDescCooldown_" + row.Name) : "";
            });
        Rows<ItemCategoryRow>("ItemCategory", found)
            .Check("NameKey", [&](const ItemCategoryRow& row) { return need(row.NameKey); })
            .Check("DescriptionKey", [&](const ItemCategoryRow& row) { return need(row.DescriptionKey); });
        Rows<LocalEventRow>("LocalEvent", found)
            .Check("NameKey", [&](const LocalEventRow& row) { return need(row.NameKey); })
            .Check("DescriptionKey", [&](const LocalEventRow& row) { return need(row.DescriptionKey); })
            .Check("RewardDescriptionKey",
                   [&](const LocalEventRow& row) { return need(row.RewardDescriptionKey); });
        Rows<CustomQuestRow>("CustomQuest", found)
            .Check("Title", [&](const CustomQuestRow& row) { return need(row.Title); })
            .Check("Desc", [&](const CustomQuestRow& row) { return need(row.Desc); });
        Rows<DialogueRow>("Dialogue", found).Check("DescriptionKey", [&](const DialogueRow& row) {
            return need(row.DescriptionKey);
        });
        Rows<CharacterRow>("Character", found).Check("NameKey", [&](const CharacterRow& row) {
            return need(row.NameKey);
        });
        Rows<CutsceneRow>("Cutscene", found)
            .Check("textKey", [&](const CutsceneRow& row) { return need("Dialogue/" + row.textKey); })
            .Check("characterName",
                   [&](const CutsceneRow& row) { return need("Character_" + row.characterName); });
        Rows<EpisodeListRow>("EpisodeList", found).Check("title", [&](const EpisodeListRow& row) {
            return need("Dialogue/" + row.title);
        });
        Rows<EpisodeRow>("Episode", found).Check("slotID", [&](const EpisodeRow& row) {
            return need("RoomItem_" + std::to_string(row.slotID));
        });
        Rows<ShopRow>("Shop", found).Check("NameKey", [&](const ShopRow& row) {
            return optional(row.NameKey);
        });
        Rows<Shop_InAppRow>("Shop_InApp", found).Check("NameKey", [&](const Shop_InAppRow& row) {
            return optional(row.NameKey);
        });
        Rows<Shop_BaseRow>("Shop_Base", found).Check("Var_0", [&](const Shop_BaseRow& row) {
            // Var_0 is taken for a term only in rows whose key has this prefix; other rows pass
            // unchecked.
            return row.RowKey.starts_with("TabNameKey_") ? need(row.Var_0) : "";
        });
        // The table checks fill a TableFaults of their own, which is handed over to the common
        // faults here.
        Tell(found, faults_);
    }

    // Unlike the sources, templates for developers are not left out here.
    void CheckScreens(const ContentFiles& files) {
        for (const ContentFile& file : files)
            if (file.IsIn("templates/") || file.IsIn("scenes/"))
                EachValue(file.Text->Root(), [this](const base::JsonValue& value) { CheckValue(value); });
    }

    void CheckVillagers(const ContentFiles& files) {
        for (const ContentFile& file : files)
            if (file.IsIn("friends/"))
                EachValue(file.Text->Root(), [this](const base::JsonValue& value) {
                    if (value.Key() != "CurrentName") return;
                    const std::string fault = Need("FakeFriends_" + value.AsText());
                    if (!fault.empty()) faults_.insert(value.Path() + ": " + fault);
                });
    }

    void CheckSources(const std::filesystem::path& sources) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(sources)) {
            const std::string name = std::filesystem::relative(entry.path(), sources);
            const auto kind = entry.path().extension();
            // Developers read English.
            if ((kind != ".cpp" && kind != ".h") || name.starts_with("devtools/")) continue;
            // A file that cannot be read counts as empty and so names no terms.
            CheckSource("src/game/" + name, base::ReadFile(entry.path()).value_or(""));
        }
    }

    void TellUnused(const ContentFiles& files) {
        for (const ContentFile& file : files) {
            if (!file.IsIn("terms/")) continue;
            const base::JsonValue root = file.Text->Root();
            for (std::size_t i = 0; i < root.Size(); ++i)
                if (!IsUsed(root.At(i).Key())) faults_.insert(root.At(i).Path() + ": nothing shows it");
        }
    }

  private:
    // The beginning of a term up to and including its first "_" or "/": "Dialogue/Intro_1" gives
    // "Dialogue/". With neither sign, npos + 1 wraps to 0 and the result is empty.
    static std::string FamilyOf(const std::string& term) {
        return term.substr(0, term.find_first_of("_/") + 1);
    }

    // A known family is enough, so that a misspelt name is still caught: with ItemName_Axe among
    // the terms, "ItemName_Axxe" looks like one. The empty family is excluded, or any text without
    // a separator would match.
    bool LooksLikeTerm(const std::string& text) const {
        const std::string family = FamilyOf(text);
        return terms_.contains(text) || (!family.empty() && families_.contains(family));
    }

    // Gives an empty string when the term exists. The name is noted as used in either case.
    std::string Need(const std::string& term) {
        used_.insert(term);
        return terms_.contains(term) ? "" : "no term \"" + term + "\"";
    }

    void CheckValue(const base::JsonValue& value) {
        if (!value.IsText() || value.AsText().empty() || value.Key() == "type") return;
        // A Term field must name a term whatever it holds; other fields are checked only if their
        // text looks like one.
        if (value.Key() != "Term" && !LooksLikeTerm(value.AsText())) return;
        if (const std::string fault = Need(value.AsText()); !fault.empty())
            faults_.insert(value.Path() + ": " + fault);
    }

    void CheckSource(const std::string& file, const std::string& text) {
        // Comments are matched first and leave group 1 empty, so quotes inside them are skipped. A
        // "//" within a literal does no harm, as the match starts at the opening quote. Group 2
        // tells that " +" follows.
        static const std::regex literal(R"re(//[^\n]*|"((?:[^"\\\n]|\\.)*)"( \+)?)re");
        // They look like terms: a row of Game_Base, and a name in the reports.
        static constexpr std::array<std::string_view, 2> others{"LocalEvent_PlayerLevel", "Lobby_Cutscene"};
        for (std::sregex_iterator each(text.begin(), text.end(), literal), end; each != end; ++each) {
            const std::string name = (*each)[1];
            if (!LooksLikeTerm(name) || std::ranges::find(others, name) != others.end()) continue;
            // The code may complete it.
            const bool isBeginning = (*each)[2].matched || name.ends_with('_');
            // Terms are sorted, so if any begins with name, the first one not less than name does.
            // "ItemName_" followed by " +" thus covers all terms of that family, and none of them
            // is reported as unused.
            const auto from = terms_.lower_bound(name);
            if (isBeginning && from != terms_.end() && from->first.starts_with(name)) {
                beginnings_.insert(name);
            } else if (const std::string fault = Need(name); !fault.empty()) {
                const auto line = std::count(text.begin(), text.begin() + each->position(), '\n') + 1;
                faults_.insert(file + ": line " + std::to_string(line) + ": " + fault);
            }
        }
    }

    bool IsUsed(const std::string& term) const {
        return used_.contains(term) || std::ranges::any_of(beginnings_, [&](const std::string& name) {
                   return term.starts_with(name);
               });
    }

    const Terms& terms_;
    ContentFaults& faults_;
    std::set<std::string> families_, used_, beginnings_;
};

}  // namespace

void CheckTerms(const ContentFolders& folders, const ContentFiles& files, ContentFaults& faults) {
    const Terms terms = ReadTerms(files, faults);
    // Refers to terms above, which therefore has to be declared first.
    TermUse use(terms, faults);
    use.CheckTables();
    use.CheckScreens(files);
    use.CheckVillagers(files);
    use.CheckSources(folders.Sources);
    use.TellUnused(files);
}

}  // namespace QX
