/*
 * Declares the picker's parts from the single cell up to the tabs beside the window. A cell
 * reports taps to the cover flow, which belongs to the window; the window is created and shown by
 * the controller, and the broker listens to the controller alone. References to scene objects are
 * bound by name through each Members list, while services are resolved in Construct. Both have to
 * be in place before the other methods run, as most of these use them without a test.
 */
#pragma once

#include <functional>
#include <span>

#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/data/save/episode_data_local.h"
#include "game/episode/collection/ui_collection_view.h"
#include "game/episode/panel/event_dispatcher.h"
#include "game/episode/panel/ui_object.h"
#include "game/episode/picker/download_texture.h"

namespace QX {

// Only pointers and Refs to these appear below, so the full headers are left to the source files
// that call into them.
class AssetBundleManager;
class UIEpisodeDataContainer;
class UISlotItemSelectWindow;

// An episode in the picker. Its pictures are fetched with the first tap, where they are not on the device.
class UIEpisodeSelectCell final : public UICoverflowCellBase {
  public:
    std::string CellName() const override { return "UGUICell"; }
    void OnClick() override;
    // Sends an empty click report, unlike OnClick, which fills in the episode's numbers.
    void OnSelectCell() { TellClick({}); }
    void SetData(const std::any& data) override;
    void CurrentFocused(bool isFocused) override;
    void ClickAd();
    void RewardADResult(bool) {}

    static void Members(base::MembersOf<UIEpisodeSelectCell>& list);
    void Construct(base::Container& scene) override;

  private:
    // The pointer form of any_cast gives null instead of throwing when Data is empty or holds any
    // other type, even a pointer to the info. Callers therefore test the result, and must not keep
    // it beyond a change of Data, into which it points.
    const EpisodeProgressInfo* Info() const { return std::any_cast<EpisodeProgressInfo>(&Data); }
    void SetUIForAssetBundleDownload(bool start);
    void ShowDownload(float share, std::string_view text);
    void OnProgress(double fraction);
    void OnCompleteDownload(bool hasArrived);

    engine::Ref<engine::Text> textTitle_, textDesc_, downloadProgressText_;
    engine::Ref<engine::Canvas> myCanvas_;
    engine::Ref<DownloadTexture> dtEpisodeImage_;
    engine::Ref<engine::Button> buttonEnterEnabled_, buttonEnterDisabled_;
    engine::Ref<engine::ProgressBar> downloadSlider_;
    // The canvas order as Construct found it; CurrentFocused works from this value each time.
    int defaultSortingOrder_ = 0;
    // isDownloading_ is true from the request until its completion callback, whether that brings a
    // bundle or not. amIFocused_ repeats the last call of CurrentFocused, so that OnClick can ask
    // for it later.
    bool isDownloading_ = false, isAdClicked_ = false, amIFocused_ = false;
    // Resolved from the scene's container and not owned here. OnClick dereferences it, so
    // Construct has to come first.
    AssetBundleManager* bundles_ = nullptr;
};

// The picker: all episodes side by side.
class UIEpisodeSelectWindow : public UIObject {
  public:
    // Optional, and called at the very end of OnClose. The controller sets it when it creates the
    // window.
    std::function<void()> OnCloseNotify;

    // To be called once after instantiation, before the window is first shown, since it also hides
    // the window.
    void Init();
    virtual void OpenEpisodeSelectWindow(std::span<const EpisodeProgressInfo> episodes,
                                         UICoverFlowView::SwitchEpisode onSwitch);
    void OnCloseButtonClick() { OnClose(); }
    void OnClose();

    static void Members(base::MembersOf<UIEpisodeSelectWindow>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<UICoverFlowView> coverFlow_;
    engine::Ref<engine::Button> closeButton_;
};

// Opens the picker and enters the chosen episode. It tells its listeners when the picker closes.
class UICareerEpisodeCoverFlowController final : public EventDispatcher {
  public:
    void OpenEpisodeWindow();
    void SetActive(bool active);
    void SwitchEpisode(int episodeNo, int episodeSubNo, bool isUserSwitch);
    void OnlyFirstCalledAfterGameRun() {}
    // Null until OpenEpisodeWindow has run for the first time.
    UIEpisodeSelectWindow* Window() const { return uiEpisodeSelectWindow_.Get(); }

    static void Members(base::MembersOf<UICareerEpisodeCoverFlowController>& list);
    void Construct(base::Container& scene) override;

  private:
    // Passes the window's closing on as an event, so that listeners need to know only this
    // controller, which exists before any window does.
    void EpisodeWindowClosed() { DispatchEvent(CLOSE); }
    void OnEpisodeLoadDone();

    engine::Ref<UIEpisodeDataContainer> episodeDataContainer_;
    engine::Ref<UISlotItemSelectWindow> uiSlotItemSelectWindow_;
    engine::Ref<engine::Object> windowParent_;
    // Not owned. The first opening dereferences it together with windowParent_, so both must be
    // bound by then.
    const engine::Template* prefEpisodeSelectWindow_ = nullptr;
    // Filled by the first opening and reused afterwards; hiding the window does not clear it.
    engine::Ref<UIEpisodeSelectWindow> uiEpisodeSelectWindow_;
    BackButtonHandler* openPanels_ = nullptr;
};

// Hides the tabs beside the picker when that closes.
class UIEpisodeWindowBroker final : public engine::Component {
  public:
    void OnToggleSelet(bool) {}
    void OnEpisodeWindowOpen() {}
    void CheckCurrentEpisodeType() {}
    void CheckSpecialEpisodeEnterEnable() {}

    static void Members(base::MembersOf<UIEpisodeWindowBroker>& list);
    // The tabs start hidden without waiting for an event; the listener for later closings is added
    // in OnStart.
    void OnCreated() override { CloseToggleGroup(); }
    void OnStart() override;

  private:
    void CloseToggleGroup();

    engine::Ref<UICareerEpisodeCoverFlowController> careerEpisodeWindowController_;
    engine::Ref<engine::Object> toggleGroup_;
};

// A tab whose mark of something new goes once it is seen.
class UIToggleEpisodeType final : public engine::Component, public engine::IPointerClick {
  public:
    static void Members(base::MembersOf<UIToggleEpisodeType>& list);
    void OnStart() override { iconNew_->SetActive(false); }
    void OnPointerClick(engine::PointerEvent&) override { iconNew_->SetActive(false); }

  private:
    engine::Ref<engine::Object> iconNew_;
};

}  // namespace QX
