#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/template.h"
#include "engine/ui/image.h"
#include "game/assets/asset_bundle_manager.h"
#include "game/data/episode/episode_data.h"
#include "game/episode/flow/ui_episode_view.h"
#include "game/episode/slot/ui_episode_slot_item.h"

namespace QX {

class BackButtonHandler;
class EnergyManager;
class LobbyPlaces;
class ScreenManager;
class UICutscene;
class UIEpisodeClearEffect;
class UIEpisodeWindowBroker;
struct UserData;
class UserDataSaveManager;

// Shows the room that is being furnished: loads its pictures, makes its slots, knows which one is next, and
// tells the story before and after it.
class UIEpisodeDataContainer final : public engine::Component {
  public:
    using OnLoadDone = std::function<void()>;

    // Of several loadings only the newest one's end counts. One that fails leaves what is shown; it begins
    // again after a while, and when the player comes back to the room. A visit that fails is over.
    void LoadEpisodeData(int episodeNo, int episodeSubNo, UISlotItemSelectWindow& window,
                         OnLoadDone onLoadDone, bool isUserSwitch);
    bool IsReady() const;  // the room is loaded, and nothing is being told or celebrated
    bool IsBusy() const;   // it loads, tells or celebrates

    void ConfirmSlotItem();
    void SlotSelected(int listIndex);
    bool SetAsDefaultStateIfThereIsSelectedSlot();
    void SetAsDefaultStateSelectableSlots();
    void OnClickBackground();  // closes what is open; else the lobby's buttons make room, or come back
    void LeaveCompletion() { isCompleting_ = false; }
    bool IsMissing() const { return isMissing_; }
    engine::Object* Mark() const;  // of a place to furnish; null while none is seen
    int RequestedCode() const;  // on show, on its way, or waiting for another try; 0 before the first loading

    static void Members(base::MembersOf<UIEpisodeDataContainer>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    struct Request {
        int episodeNo = 0, episodeSubNo = 0;
        OnLoadDone onLoadDone;
        bool isUserSwitch = false;  // he looks at it: a finished one stays
    };

    void BeginLoad();
    void OnBundle(const AssetBundle* bundle, const std::string& name);
    void LoadEpsodeData();
    void ShowNotice(bool isShown);
    void TellThatItComes(int seconds);  // it is on its way for so long
    void EndVisit();
    void TellThatNothingCame(bool isMissing);
    void ClearAllData();
    void GenerateSlots();
    SlotOwner MakeOwner();
    void UpdateSlotPriority();
    void RebalanceSlotPosition();
    bool AbleToBePlaced(int slotID) const;
    engine::Vec2 OnGetNewPosition(int slotID) const;
    void OnCloseEpisodeSelectWindow(bool confirmed);
    void OnCancelSlotItemSelect();
    void OnRoomResized();
    void ShowLobbyButtons();  // that a tap on the floor had sent away

    // The story. It waits until the room is on the screen.
    void WhenSeen(std::function<void()> story);
    void TellPrologue();
    void PlayPrologueEffect(std::function<void()> callback);
    void OnPrologueEnd();
    void GrantReward();
    void PlayEpilogueEffect();
    void TellEpilogue();
    void EpilogueEffectEnd();
    void ShowCompleted();
    void CheckNewEpisodeOepend();

    std::vector<engine::Ref<engine::Object>> epClearEffectObjects_;
    engine::Ref<UIEpisodeClearEffect> episodeClearEffect_;
    engine::Ref<engine::Image> mainBG_;
    engine::Ref<UICutscene> uiCutscene_;
    engine::Ref<UIEpisodeView> view_;
    engine::Ref<RoomFit> fit_;
    engine::Ref<engine::Object> missingNotice_;
    engine::Ref<engine::Text> missingText_;
    engine::Ref<engine::Button> background_;
    const engine::Template* prefSlotItem_ = nullptr;

    UserData* userData_ = nullptr;
    UserDataSaveManager* saves_ = nullptr;
    AssetBundleManager* bundles_ = nullptr;
    LobbyPlaces* places_ = nullptr;
    ScreenManager* screens_ = nullptr;
    EnergyManager* energy_ = nullptr;
    BackButtonHandler* openPanels_ = nullptr;

    EpisodeData* episodeData_ = nullptr;
    std::vector<engine::Ref<UIEpisodeSlotItem>> mySlotList_;
    std::vector<int> slotPriority_;                   // the next slot, if there is one
    std::vector<engine::Vec2> slotPriorityPosition_;  // of its mark, in the world while the room rests
    engine::Ref<UISlotItemSelectWindow> slotSelectWindow_;
    std::string currentEpisodeAssetBundleName_;

    Request request_;
    int loads_ = 0;  // begun so far
    bool isLoading_ = false, isMissing_ = false;
    double arrived_ = 0;  // the share of its pictures
    base::Subscription notice_, retry_;
    base::Subscription buttonsAway_;  // from the lobby, until the player wants them back
    bool isCompleting_ = false;       // from the last purchase to the next room
    std::function<void()> waitingStory_;
    base::Subscription rewardHeldBack_;  // until it was shown
};

}  // namespace QX
