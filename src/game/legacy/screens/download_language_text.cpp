/*
 * Loads an episode's terms from a table kept in a folder per language version, or downloads and
 * keeps the table when there is none. CheckAndUpdateEpisodeText() first clears the folders of
 * lower versions, LoadTextData() chooses between file and network, and both ways end in
 * LoadAdditionalData(), which hands the terms to the localization once per episode.
 */
#include "game/legacy/screens/download_language_text.h"

#include <vector>

#include "base/enum_names.h"
#include "base/log.h"
#include "base/read_file.h"
#include "base/write_file.h"
#include "game/legacy/screens/global_functions.h"
#include "game/legacy/screens/term_table.h"
#include "game/util/debug.h"
#include "platform/data_folder.h"
#include "platform/http.h"

namespace Legacy {

namespace fs = std::filesystem;

void RemoveOldCacheFolders(const fs::path& folder, int version) {
    if (!fs::is_directory(folder)) return;
    // Collected first, because it is unspecified whether a directory_iterator still shows entries
    // deleted during its walk.
    std::vector<fs::path> old;
    for (const auto& entry : fs::directory_iterator(folder)) {
        const auto number = base::WholeNumber(entry.path().filename().string());
        // With version 12 the folder "9" goes; "12", "13" and names that are no whole number stay,
        // as do symbolic links.
        if (entry.is_directory() && !entry.is_symlink() && number && *number < version)
            old.push_back(entry.path());
    }
    for (const fs::path& path : old) fs::remove_all(path);
}

static fs::path Folder() {
    return platform::DataFolder::Path / "Language";
}

void DownloadLanguageText::CheckAndUpdateEpisodeText(int episodeCode, Callback callback) {
    if (dicIsLoaded_.contains(episodeCode)) return;
    base::RunGuarded("Forgetting older texts",
                     [] { RemoveOldCacheFolders(Folder(), GameOptionInfo::Language_ver); });
    LoadTextData(episodeCode, std::move(callback));
}

void DownloadLanguageText::LoadTextData(int episodeCode, Callback callback) {
    // Has to be set before FileOf(), which builds on it: version 12 and episode 3 give
    // Language/12/3.csv.
    localPath_ = Folder() / std::to_string(GameOptionInfo::Language_ver);
    if (auto text = base::ReadFile(FileOf(episodeCode)))
        return LoadAdditionalData(episodeCode, std::move(*text));
    base::Start(GetLife(), CoDownload(episodeCode, GlobalFunctions::GetEpisodeTextURI(episodeCode), true,
                                      std::move(callback)));
}

base::Task<> DownloadLanguageText::CoDownload(int episodeCode, std::string address, bool isSaved,
                                              Callback callback) {
    const platform::HttpReply reply = co_await platform::SendHttp({.Address = std::move(address)});
    if (reply.IsSuccess()) {
        // The texts are put to use before they are saved, so a failed save still leaves them
        // usable in this run.
        LoadAdditionalData(episodeCode, reply.Body);
        std::error_code error;
        if (isSaved) fs::create_directories(localPath_, error);
        if (isSaved && !base::ReplaceFile(FileOf(episodeCode), reply.Body))
            QX::Debug::LogError("The texts of an episode cannot be kept");
    }
    if (callback) callback(reply.IsSuccess());
}

void DownloadLanguageText::LoadAdditionalData(int episodeCode, std::string text) {
    // emplace() reports false for an episode already there, so two downloads that overlap add the
    // terms once.
    if (!dicIsLoaded_.emplace(episodeCode, true).second) return;
    const TermTable table = ReadTermTable(text);
    if (!table.Fault.empty()) QX::Debug::LogError(table.Fault);
    if (auto* const texts = QX::ILocalization::Instance()) texts->AddTerms(table.Terms);
}

ENGINE_COMPONENT(DownloadLanguageText)

}  // namespace Legacy
