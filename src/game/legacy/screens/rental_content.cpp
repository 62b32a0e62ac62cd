/*
 * Shows rental pictures from a folder on disk and downloads those that are not there yet, beside
 * some small components for episode windows. RentalFeeEpisodeItem turns an episode code into an
 * address and gives it to SetImage, which tries the kept file first. A download is written to that
 * file and then shown by the same way, so both paths end in ShowKept and Show.
 */
#include "game/legacy/screens/rental_content.h"

#include <map>
#include <span>
#include <stdexcept>

#include "base/format.h"
#include "base/log.h"
#include "base/read_file.h"
#include "base/write_file.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "game/legacy/framework/localization_text.h"
#include "game/legacy/screens/download_language_text.h"
#include "game/legacy/screens/global_functions.h"
#include "platform/data_folder.h"
#include "platform/http.h"

namespace Legacy {

// ---- DownloadTexture_rental

void DownloadTexture_rental::OnCreated() {
    const std::filesystem::path folder = platform::DataFolder::Path / "EpisodeRentalTexture";
    // Each version has its own folder, such as EpisodeRentalTexture/7, so a new version does not
    // find the pictures of an older one.
    textureLocalPath_ = folder / std::to_string(GameOptionInfo::Episode_thumb_ver);
    ut_ = GetObject().Need<engine::Image>();
    // Guarded, because a folder that cannot be removed should not keep the component from working.
    base::RunGuarded("Forgetting older pictures",
                     [&] { RemoveOldCacheFolders(folder, GameOptionInfo::Episode_thumb_ver); });
}

void DownloadTexture_rental::SetImage(const std::string& address) {
    // Ends the download for the previous address, which could otherwise put its picture over the
    // new one.
    download_.CancelAll();
    // Only the last part of the address names the file, such as RentalEp120.jpg, so addresses that
    // end alike share one file.
    const std::filesystem::path file = textureLocalPath_ / std::filesystem::path(address).filename();
    if (!ShowKept(file)) base::Start(download_, Download(address, file));
}

bool DownloadTexture_rental::ShowKept(const std::filesystem::path& file) {
    const auto bytes = base::ReadFile(file);
    // A file that is missing or gives no picture leads to null, and SetImage then downloads it and
    // replaces the file.
    const engine::Sprite* const picture =
        bytes ? GetScene().GetApp().Sprites().FromPicture(std::as_bytes(std::span(*bytes))) : nullptr;
    if (picture) Show(picture);
    return picture;
}

void DownloadTexture_rental::Show(const engine::Sprite* picture) {
    // The image gets the new sprite before the old one is released, so it does not point to a
    // released one in between. shown_ is what this component has to release next time.
    if (ut_) ut_->SetSprite(picture);
    if (shown_) GetScene().GetApp().Sprites().Release(shown_);
    shown_ = picture;
}

// Both parameters are taken by value, because the coroutine goes on after SetImage has returned
// and its references are gone.
base::Task<> DownloadTexture_rental::Download(std::string address, std::filesystem::path file) {
    const platform::HttpReply reply = co_await platform::SendHttp({.Address = std::move(address)});
    // After a failed request the former picture stays, and nothing is tried again until the next
    // SetImage.
    if (!reply.IsSuccess()) co_return;
    std::error_code error;
    // The error is not thrown: without the folder the write below fails, and no picture is shown.
    std::filesystem::create_directories(textureLocalPath_, error);
    if (base::ReplaceFile(file, reply.Body)) ShowKept(file);
}

// ---- Around it

void RentalFeeEpisodeItem::SetData(int episodeCode, const std::string& titleTerm) {
    titleText_->SetText(LocalizationText::GetText(titleTerm));
    imgTexture_->SetImage(GlobalFunctions::GetEpisodeRentalImageURI(episodeCode));
}

void UIButtonOpenEpisodeWidnow::OnStart() {
    // The button is optional; an object without one simply gets no clicks.
    if (const auto* const button = GetObject().Get<engine::Button>())
        Subscriptions() += button->Clicks().Subscribe([this](base::Unit) { OnClick(); });
}

const engine::Sprite* EpisoderEditorSlot::SetSlotAtlas(unsigned char slotType) const {
    // The cast makes the type a number in the name: 3 gives SlotIcon_3, looked up under the atlas
    // name and a slash.
    return engine::FindSprite(slotAtlas_ + "/" + base::Format("SlotIcon_{0}", {static_cast<int>(slotType)}));
}

void GetEpisodeObjectInfo::ShowInfo() const {
    // The map sorts the lines by name, while the number in each line keeps the child's place among
    // its siblings.
    std::map<std::string, std::string> parts;
    for (size_t i = 0; i < GetObject().ChildCount(); ++i) {
        const engine::Object& part = GetObject().Child(i);
        const engine::Vec2 place = part.GetTransform().Position();
        const std::string line = base::Format("{0}: {1}, {2}", {static_cast<int>(i), place.x, place.y});
        // Names must be unique here. A second one throws before anything is logged, since the
        // output comes after the whole loop.
        if (!parts.emplace(part.Name(), line).second)
            throw std::invalid_argument(part.Name() + " is there twice");
    }
    for (const auto& [name, line] : parts) base::LogInfo(name + " " + line);
}

void RentalFeeEpisodeItem::Members(base::MembersOf<RentalFeeEpisodeItem>& list) {
    list.Add("Texture", &RentalFeeEpisodeItem::imgTexture_).Add("Title", &RentalFeeEpisodeItem::titleText_);
}
void UIButtonOpenEpisodeWidnow::Members(base::MembersOf<UIButtonOpenEpisodeWidnow>& list) {
    list.Add("IconNew", &UIButtonOpenEpisodeWidnow::iconNew_);
}
void EpisoderEditorSlot::Members(base::MembersOf<EpisoderEditorSlot>& list) {
    list.Add("SlotAtlas", &EpisoderEditorSlot::slotAtlas_);
}
ENGINE_COMPONENT(DownloadTexture_rental)
ENGINE_COMPONENT(RentalFeeEpisodeItem)
ENGINE_COMPONENT(UIButtonOpenEpisodeWidnow)
ENGINE_COMPONENT(EpisoderEditorSlot)
ENGINE_COMPONENT(GetEpisodeObjectInfo)

}  // namespace Legacy
