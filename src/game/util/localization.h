#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/observable.h"
#include "engine/ui/text.h"

namespace QX {

// The terms of the game and their texts in every language. The texts on the screen get theirs from here, too.
class ILocalization : public engine::TextSource {
  public:
    ~ILocalization() override;

    using Texts = std::map<std::string, std::string, std::less<>>;  // by language
    using Terms = std::map<std::string, Texts, std::less<>>;

    // Nothing when the term has no entry in that language.
    virtual std::optional<std::string> FindText(std::string_view term, std::string_view language) const = 0;
    std::optional<std::string> FindText(std::string_view term) const {
        return FindText(term, CurrentLanguage());
    }

    virtual const std::vector<std::string>& Languages() const = 0;  // codes such as "en"
    virtual const std::string& CurrentLanguage() const = 0;
    virtual void SetCurrentLanguage(const std::string& language) = 0;  // unknown ones are ignored
    // "english", "korean": how saved games name a language. Both forms are understood wherever one is set.
    std::string NameOfLanguage(const std::string& language) const {
        return FindText("Language_Name", language).value_or(language);
    }
    std::string TextOf(std::string_view term, const std::vector<base::FormatValue>& values) const override;
    virtual void AddTerms(const Terms& /*terms*/) {}  // those of the same name that are there already stay

    // The one of the running game: the newest. Null when there is none.
    static ILocalization* Instance() { return instance_; }

  protected:
    ILocalization();
    ILocalization(const ILocalization&) = delete;
    ILocalization& operator=(const ILocalization&) = delete;

  private:
    static ILocalization* instance_;
};

// Terms from files: {"Term": {"en": "...", "ko": "..."}, ...}.
class Localization : public ILocalization {
  public:
    // Starts in the first language of the list.
    Localization(Terms terms, std::vector<std::string> languages);
    // Reads every .json file of a folder. The languages are those of the term "Font_Normal", which every
    // language must have. Throws base::JsonError for a broken file and for a term that two files define.
    static Terms ReadFolder(const std::filesystem::path& folder);
    static std::vector<std::string> LanguagesOf(const Terms& terms);

    using ILocalization::FindText;
    std::optional<std::string> FindText(std::string_view term, std::string_view language) const override;
    const std::vector<std::string>& Languages() const override { return languages_; }
    const std::string& CurrentLanguage() const override { return current_; }
    void SetCurrentLanguage(const std::string& language) override;
    void AddTerms(const Terms& terms) override { terms_.insert(terms.begin(), terms.end()); }
    base::Observable<base::Unit> LanguageChanges() const override { return changes_.AsObservable(); }

  private:
    Terms terms_;
    std::vector<std::string> languages_;
    std::string current_;
    base::Subject<base::Unit> changes_;
};

}  // namespace QX
