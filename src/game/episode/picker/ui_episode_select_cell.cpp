/*
 * Shows one episode in the picker's cover flow and decides what a tap on it does. SetData fills in
 * the picture, and CurrentFocused chooses which of the two enter buttons is seen. OnClick then
 * either reports the episode through TellClick or, where its bundle is not on the device, starts a
 * download. The two download callbacks feed the same slider and text, and isDownloading_ keeps a
 * second request from starting meanwhile.
 */
#include <cmath>

#include "base/format.h"
#include "engine/ui/members.h"
#include "game/data/episode/global_functions.h"
#include "game/episode/picker/episode_asset_manager.h"
#include "game/episode/picker/ui_episode_select_window.h"

namespace QX {

void UIEpisodeSelectCell::Construct(base::Container& scene) {
    bundles_ = &scene.Resolve<AssetBundleManager>();
    // Read once, before any focus change, so that CurrentFocused can add to it without the raises
    // piling up.
    defaultSortingOrder_ = myCanvas_->SortOrder();
    Subscriptions() += buttonEnterEnabled_->Clicks().Subscribe([this](base::Unit) { OnClick(); });
}

void UIEpisodeSelectCell::SetData(const std::any& data) {
    // Info() reads the Data field of the base, so the base takes the new data first. Data of
    // another type leaves the old picture in place.
    UICoverflowCellBase::SetData(data);
    if (const EpisodeProgressInfo* info = Info())
        dtEpisodeImage_->SetImage(GlobalFunctions::GetEpisodeImageURI(info->episodeCode));
}

void UIEpisodeSelectCell::CurrentFocused(bool isFocused) {
    amIFocused_ = isFocused;
    const EpisodeProgressInfo* const info = Info();
    const bool canEnter = isFocused && info && info->IsAbleToEnter() && !info->HaveToPlayPrologueCutscene();
    // An episode that can be entered is drawn one step above its neighbours: with a default order
    // of 5 it gets 6, and 5 again once it loses focus.
    myCanvas_->SetSortOrder(defaultSortingOrder_ + (canEnter ? 1 : 0));
    buttonEnterEnabled_->GetObject().SetActive(canEnter);
    buttonEnterDisabled_->GetObject().SetActive(!canEnter);
}

void UIEpisodeSelectCell::OnClick() {
    constexpr float atRest = 0.01f;
    const EpisodeProgressInfo* const info = Info();
    // A tap counts only on the focused cell once the flow has come to rest, that is with an offset
    // below 0.01 to either side.
    if (isDownloading_ || OnClickEvent.empty() || !amIFocused_ || std::abs(FlowIndexOffset) >= atRest ||
        !info)
        return;
    const int episodeNo = info->episodeNo(), episodeSubNo = info->episodeSubNo();
    if (EpisodeAssetManager::IsDownloadedEpisode(*bundles_, episodeNo, episodeSubNo))
        return TellClick({true, episodeNo, episodeSubNo});
    // Comes before the offline check, so that an offline player sees the full bar with its text.
    // isDownloading_ is still false then, and the next tap tries again.
    SetUIForAssetBundleDownload(true);
    if (GlobalFunctions::IsOffline()) return;
    // Set before the request: if the completion callback ran inside GetAssetBundle, setting it
    // afterwards would lock the cell.
    isDownloading_ = true;
    // The callbacks may run long after this method has returned, so they hold a Ref and test it
    // instead of using a bare this.
    const engine::Ref<UIEpisodeSelectCell> self(this);
    bundles_->GetAssetBundle(
        GlobalFunctions::GetEpisodeAssetFileName(episodeNo, episodeSubNo),
        [self](const AssetBundle* bundle) {
            if (self) self->OnCompleteDownload(bundle != nullptr);
        },
        [self](double fraction) {
            if (self) self->OnProgress(fraction);
        });
}

void UIEpisodeSelectCell::ShowDownload(float share, std::string_view text) {
    downloadSlider_->SetValue(share);
    downloadProgressText_->SetText(text);
}

void UIEpisodeSelectCell::SetUIForAssetBundleDownload(bool start) {
    const bool isOffline = start && GlobalFunctions::IsOffline();
    ShowDownload(isOffline ? 1 : 0, isOffline ? "Offline" : "");
    downloadSlider_->GetObject().SetActive(start);
    downloadProgressText_->GetObject().SetActive(start);
}

void UIEpisodeSelectCell::OnProgress(double fraction) {
    // The slider takes the share from 0 to 1, the text whole percent cut downwards: 0.456 gives
    // 45%.
    ShowDownload(static_cast<float>(fraction), base::Format("{0}%", {static_cast<int>(fraction * 100)}));
}

// The end of a download does not enter the episode; that takes another tap, which then finds the
// bundle. After a failure the bar stays visible, and a tap starts over.
void UIEpisodeSelectCell::OnCompleteDownload(bool hasArrived) {
    isDownloading_ = false;
    hasArrived ? SetUIForAssetBundleDownload(false) : ShowDownload(1, "Offline");
}

void UIEpisodeSelectCell::ClickAd() {
    if (!isAdClicked_) isAdClicked_ = !GlobalFunctions::IsOffline();
}

void UIEpisodeSelectCell::Members(base::MembersOf<UIEpisodeSelectCell>& list) {
    list.Add("Title", &UIEpisodeSelectCell::textTitle_)
        .Add("Desc", &UIEpisodeSelectCell::textDesc_)
        .Add("Canvas", &UIEpisodeSelectCell::myCanvas_)
        .Add("Picture", &UIEpisodeSelectCell::dtEpisodeImage_)
        .Add("ButtonEnterEnabled", &UIEpisodeSelectCell::buttonEnterEnabled_)
        .Add("ButtonEnterDisabled", &UIEpisodeSelectCell::buttonEnterDisabled_)
        .Add("DownloadSlider", &UIEpisodeSelectCell::downloadSlider_)
        .Add("DownloadProgressText", &UIEpisodeSelectCell::downloadProgressText_);
}
ENGINE_COMPONENT(UIEpisodeSelectCell)

}  // namespace QX
