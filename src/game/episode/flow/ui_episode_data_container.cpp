/*
 * Loads one requested room at a time, builds its slots and works out which slot may be furnished
 * next. A request goes through BeginLoad to OnBundle, which either rebuilds the room in
 * LoadEpsodeData or keeps the old one and arranges another try. Slots report back through the
 * callbacks of MakeOwner, and a confirmed purchase leads to the next slot or to the epilogue. The
 * flags for loading, missing and completing are shared by all these paths and decide whether a tap
 * counts.
 */
#include "game/episode/flow/ui_episode_data_container.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/ui/members.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/episode/global_functions.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"
#include "game/episode/cutscene/ui_cutscene.h"
#include "game/episode/flow/episode_manager.h"
#include "game/episode/hud_keys.h"
#include "game/episode/panel/back_button_handler.h"
#include "game/episode/panel/signal_manager.h"
#include "game/episode/slot/ui_slot_item_select_window.h"
#include "game/episode/views/ui_episode_clear_effect.h"
#include "game/episode/views/ui_episode_progress.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/hud/lesson/tutorial_dialog.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/lobby_places.h"
#include "game/ui/screen_manager.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"

namespace QX {

static constexpr double SecondsToRetry = 20;

void UIEpisodeDataContainer::Construct(base::Container& scene) {
    userData_ = &scene.Resolve<UserData>();
    saves_ = &scene.Resolve<UserDataSaveManager>();
    bundles_ = &scene.Resolve<AssetBundleManager>();
    places_ = &scene.Resolve<LobbyPlaces>();
    screens_ = &scene.Resolve<ScreenManager>();
    energy_ = &scene.Resolve<EnergyManager>();
    openPanels_ = &scene.Resolve<BackButtonHandler>();
    mainBG_->SetEnabled(false);  // until a room has come
    Subscriptions() += places_->Place().Subscribe([this](LobbyPlace place) {
        if (place != LobbyPlace::Room) return;
        // The request is still in place after a failure, so the same room is tried again.
        if (isMissing_ && !isLoading_) BeginLoad();
        // Taken out before it runs, so that it is told once.
        if (const auto story = std::exchange(waitingStory_, nullptr)) story();
    });
    Subscriptions() += uiCutscene_->Playing().Subscribe([](bool isPlaying) {  // its bar would cut through it
        if (UIEpisodeProgress::Inastance) UIEpisodeProgress::Inastance->GetObject().SetActive(!isPlaying);
    });
    Subscriptions() += fit_->Changes().Subscribe([this](base::Unit) { OnRoomResized(); });
    Subscriptions() += background_->Clicks().Subscribe([this](base::Unit) { OnClickBackground(); });
}

void UIEpisodeDataContainer::OnStart() {
    Subscriptions() += SignalManager<bool>::AddListener(
        SignalTypes::CLOSE_SLOT_WINDOW, [this](bool confirmed) { OnCloseEpisodeSelectWindow(confirmed); });
}

bool UIEpisodeDataContainer::IsBusy() const {
    return isLoading_ || isCompleting_ || uiCutscene_->IsPlaying();
}
bool UIEpisodeDataContainer::IsReady() const {
    // A story that waits for the player to arrive makes the room not ready, though IsBusy does not
    // count it.
    return episodeData_ && !isMissing_ && !waitingStory_ && !IsBusy();
}

int UIEpisodeDataContainer::RequestedCode() const {
    return request_.episodeNo > 0 ? EpisodeCode::Of(request_.episodeNo, request_.episodeSubNo) : 0;
}

engine::Object* UIEpisodeDataContainer::Mark() const {
    for (const auto& slot : mySlotList_)
        if (slot && slot->Mark().ActiveInTree()) return &slot->Mark();
    return nullptr;
}

// --- Loading --------------------------------------------------------------------------------------------

void UIEpisodeDataContainer::LoadEpisodeData(int episodeNo, int episodeSubNo, UISlotItemSelectWindow& window,
                                             OnLoadDone onLoadDone, bool isUserSwitch) {
    slotSelectWindow_ = window;
    window.Close(false);  // until the new room stands nothing can be bought
    // Replaces the former request whole; if its callback has not run yet, it never will.
    request_ = {episodeNo, episodeSubNo, std::move(onLoadDone), isUserSwitch};
    BeginLoad();
}

void UIEpisodeDataContainer::BeginLoad() {
    isLoading_ = true;
    arrived_ = 0;
    notice_ = base::Interval(1).Subscribe([this](int before) { TellThatItComes(before + 1); });
    const std::string name =
        GlobalFunctions::GetEpisodeAssetFileName(request_.episodeNo, request_.episodeSubNo);
    // Each load carries its number, and both callbacks drop out when it is no longer the newest:
    // if load 4 begins while 3 is on its way, the answer to 3 finds 4 in loads_ and is ignored.
    // The number and the notice are set before the request, so that even an answer within the call
    // would find them.
    const int load = ++loads_;
    bundles_->GetAssetBundle(
        name,
        [self = engine::Ref(this), load, name](const AssetBundle* bundle) {
            if (self && load == self->loads_) self->OnBundle(bundle, name);
        },
        [self = engine::Ref(this), load](double share) {
            if (self && load == self->loads_) self->arrived_ = share;
        });
}

void UIEpisodeDataContainer::ShowNotice(bool isShown) {
    missingNotice_->SetActive(isShown);
    if (UIEpisodeProgress::Inastance) UIEpisodeProgress::Inastance->GetObject().SetActive(!isShown);
}

// A slow network keeps nobody from the workbench; a slow computer shows no empty room.
void UIEpisodeDataContainer::TellThatItComes(int seconds) {
    constexpr int secondsToCover = 3;
    ShowNotice(true);
    // While a failed room is tried again, the text about the failure stays until something
    // arrives. A share of 0.25 is shown as 25.
    if (!isMissing_ || arrived_ > 0)
        GameUtils::LocFormat(*missingText_, "Room_Coming", {static_cast<int>(arrived_ * 100)});
    // With 1 or 2 seconds gone there is just the notice; from 3 on the callback runs early. It is
    // taken out of the request, so neither a later tick nor OnBundle runs it a second time.
    if (seconds < secondsToCover) return;
    if (const auto cover = std::exchange(request_.onLoadDone, nullptr)) cover();
}

void UIEpisodeDataContainer::OnBundle(const AssetBundle* bundle, const std::string& name) {
    // Cleared before anything else, because LoadEpsodeData may start the load of another room and
    // set it again. The check at the end relies on that.
    isLoading_ = false;
    notice_.End();
    // Taken now, since a load begun further down overwrites request_.
    const auto done = std::exchange(request_.onLoadDone, nullptr);
    // A bundle without an atlas of its name counts as missing too.
    const bool isMissing = !bundle || !engine::App::Instance()->Sprites().HasAtlas(name);
    // Leaves before isMissing_ is touched: the failed visit is not tried again.
    if (isMissing && request_.isUserSwitch) return EndVisit();
    TellThatNothingCame(isMissing);
    if (!isMissing_) {
        const std::string former = std::exchange(currentEpisodeAssetBundleName_, name);
        // Nothing is given back for the first room, where the former name is empty, or when the
        // same room is loaded again.
        if (!former.empty() && former != name) bundles_->UnloadAssetBundle(former);
        LoadEpsodeData();
    }
    // A finished room leads straight on to the next one, whose own end counts then.
    if (done && !isLoading_) done();
}

// His own room waits for him.
void UIEpisodeDataContainer::EndVisit() {
    ShowNotice(false);
    ToastHelper::Refuse(GameUtils::LocFormat("Room_Missing"));
    // The request still holds the visited code, so a furnished room with another code gets loaded.
    EpisodeManager::Instance->GotoNextEpisode();
}

// Called for both outcomes; with false it clears the mark and hides the notice.
void UIEpisodeDataContainer::TellThatNothingCame(bool isMissing) {
    const bool wasMissing = std::exchange(isMissing_, isMissing);
    ShowNotice(isMissing);
    if (!isMissing) return;
    if (!wasMissing) Debug::LogError("The room's pictures are not there");
    retry_ = base::Timer(SecondsToRetry).Subscribe([this](int) {
        // Checked when the timer fires, because by then a load may have succeeded or begun, or the
        // player may have left. In that last case the return to the room starts the next try.
        if (isMissing_ && !isLoading_ && places_->Place().Value() == LobbyPlace::Room) BeginLoad();
    });
    const bool lacksRoom = bundles_->LacksRoom();
    GameUtils::LocFormat(*missingText_, lacksRoom ? "Room_DeviceFull" : "Room_Missing");
}

void UIEpisodeDataContainer::LoadEpsodeData() {
    // The old slots were set up with references into the old episode data, so they go before that
    // data is replaced.
    ClearAllData();
    EpisodeDataLocal& episode = *userData_->Episode;
    EpisodeData data =
        EpisodeData::FromTables(request_.episodeNo, request_.episodeSubNo, currentEpisodeAssetBundleName_);
    // Counted before the call, as the order in which arguments are evaluated is not fixed and data
    // is moved from there.
    const int slotCount = data.GetAllSlotCount();
    episode.SetCurrentEpisode(RequestedCode(), slotCount, std::move(data));
    // Not owned here; the save's episode holds the data, and ClearAllData resets this pointer.
    episodeData_ = episode.currentEpisodeData.get();
    episode.UpdataUseAbleSlot();
    mainBG_->SetSprite(episodeData_->spriteMainBG);
    mainBG_->SetEnabled(episodeData_->spriteMainBG != nullptr);
    UpdateSlotPriority();
    if (episode.HaveToPlayPrologueCutscene()) WhenSeen([this] { TellPrologue(); });
    GenerateSlots();
    // UpdateSlotPriority above ran with an empty slot list and could find no positions, so they
    // are gathered once the slots exist.
    RebalanceSlotPosition();
    if (UIEpisodeProgress::Inastance) UIEpisodeProgress::Inastance->InitProgress();
    // True here if the game ended between the last purchase and the end of the epilogue.
    // GrantReward then does nothing if the reward was already stored.
    if (episode.IsAbleToPlayEpilogueCutscene()) {
        GrantReward();
        WhenSeen([this] { PlayEpilogueEffect(); });
    } else if (!request_.isUserSwitch) {
        CheckNewEpisodeOepend();
    }
}

void UIEpisodeDataContainer::ClearAllData() {
    view_->ClearSlots();
    mySlotList_.clear();
    slotPriority_.clear();
    slotPriorityPosition_.clear();
    episodeData_ = nullptr;
    // A story still waiting belongs to the former room and must not be told in the new one.
    waitingStory_ = nullptr;
    rewardHeldBack_.End();
    isCompleting_ = false;
    mainBG_->SetSprite(static_cast<const engine::Sprite*>(nullptr));
    mainBG_->SetEnabled(false);
}

// --- Slots ----------------------------------------------------------------------------------------------

SlotOwner UIEpisodeDataContainer::MakeOwner() {
    // Confirm and cancel have the same signature, so mind their order. The callbacks capture this
    // container and must not be called after it is gone.
    return {[this](int listIndex) { SlotSelected(listIndex); },
            [this](int slotID) { return AbleToBePlaced(slotID); }, [this] { ConfirmSlotItem(); },
            [this] { OnCancelSlotItemSelect(); }, [this](int slotID) { return OnGetNewPosition(slotID); }};
}

void UIEpisodeDataContainer::GenerateSlots() {
    std::vector<DecorationItemSlot*> order;
    for (DecorationItemSlot& slot : episodeData_->listDecorationSlots) order.push_back(&slot);
    // Sorts pointers, so the episode's own list keeps its order; slots with equal priority stay as
    // they stand there.
    std::ranges::stable_sort(order, {}, &DecorationItemSlotInfo::layerPriority);
    engine::TemplateLibrary& templates = GetScene().GetApp().Templates();
    for (DecorationItemSlot* const info : order) {
        auto& slot = templates.Instantiate(*prefSlotItem_, view_->GetObject()).Need<UIEpisodeSlotItem>();
        // The index is the place in mySlotList_ after sorting, not the slot's ID, and SlotSelected
        // uses it as such. The slot is added before Init, so the index is already valid if Init
        // calls back.
        const int listIndex = static_cast<int>(mySlotList_.size());
        mySlotList_.push_back(slot);
        slot.Init(*info, *slotSelectWindow_, *uiCutscene_, listIndex, MakeOwner());
    }
    view_->SetMySlotList(mySlotList_);
    // The slots were created after these objects, which are therefore moved to the front again.
    for (const auto& object : epClearEffectObjects_) object->MoveToFront();
}

// Picks the slot with the lowest layerPriority among those not placed whose use is 1. On a tie the
// earlier one in the list wins: of priorities 5, 2 and 2 it takes the second slot. When nothing is
// left the list stays empty, and AbleToBePlaced then refuses every slot.
void UIEpisodeDataContainer::UpdateSlotPriority() {
    const DecorationItemSlot* next = nullptr;
    for (const DecorationItemSlot& slot : episodeData_->listDecorationSlots)
        if (!slot.IsPlaced() && slot.use == 1 && (!next || slot.layerPriority < next->layerPriority))
            next = &slot;
    slotPriority_.clear();
    if (next) slotPriority_.push_back(next->slotID);
    RebalanceSlotPosition();
}

// Keeps slotPriorityPosition_ in step with slotPriority_, as OnGetNewPosition looks up the one
// with an index from the other. It must run again whenever slots are made, placed or moved.
void UIEpisodeDataContainer::RebalanceSlotPosition() {
    slotPriorityPosition_.clear();
    for (const int slotID : slotPriority_)
        for (const auto& slot : mySlotList_)
            if (slot && slot->MySlotInfo().slotID == slotID) {
                slotPriorityPosition_.push_back(slot->CurrentIconGroupPos());
                TutorialDialog::NextFurniture = slot->Picture();
            }
    TutorialDialog::Furniture.clear();
    for (const auto& slot : mySlotList_)
        if (slot && slot->IsPurchaced()) TutorialDialog::Furniture.push_back(slot->Picture());
}

void UIEpisodeDataContainer::OnRoomResized() {
    // The icons are adjusted first, because the positions are then read from them.
    for (const auto& slot : mySlotList_)
        if (slot) slot->KeepIconInSight();
    RebalanceSlotPosition();
}

bool UIEpisodeDataContainer::AbleToBePlaced(int slotID) const {
    return std::ranges::find(slotPriority_, slotID) != slotPriority_.end();
}

engine::Vec2 UIEpisodeDataContainer::OnGetNewPosition(int slotID) const {
    const auto found = std::ranges::find(slotPriority_, slotID);
    const auto place = static_cast<size_t>(found - slotPriority_.begin());
    // A slot that is not the next one yields the end index: with one entry and one position that
    // is 1, which is out of range, and the result is a zero vector.
    if (place >= slotPriorityPosition_.size()) return {};
    const engine::Transform& room = view_->GetTransform();
    // The stored position is that of the resting room, so the room's present shift is added in
    // world units: a shift of 10 at a scale of 2 adds 20.
    return slotPriorityPosition_[place] + room.Position() * room.WorldScale();
}

void UIEpisodeDataContainer::SlotSelected(int listIndex) {
    if (isLoading_ || isMissing_ || isCompleting_) return;
    ShowLobbyButtons();
    // With a slot already selected, the tap just deselects it and closes the window; the tapped
    // slot is not opened until the next tap.
    if (SetAsDefaultStateIfThereIsSelectedSlot()) return slotSelectWindow_->Close(false);
    // The tapped one last: what is only cleared away brings up the next mark at once.
    for (int i = 0; i < std::ssize(mySlotList_); ++i)
        if (i != listIndex) mySlotList_[static_cast<size_t>(i)]->SetSlotAsDefaultState(listIndex > 0);
    // A negative index stands for no slot: the loop has then reset them all, and none is clicked.
    if (listIndex >= 0) mySlotList_[static_cast<size_t>(listIndex)]->ClickCurrentState();
}

bool UIEpisodeDataContainer::SetAsDefaultStateIfThereIsSelectedSlot() {
    bool wasSelected = false;
    for (const auto& slot : mySlotList_) {
        // Read before the reset on the next line, and without leaving the loop early, since every
        // slot has to be reset.
        wasSelected |= slot->IsNowSelected();
        slot->SetSlotAsDefaultState(false);
    }
    return wasSelected;
}

void UIEpisodeDataContainer::SetAsDefaultStateSelectableSlots() {
    for (const auto& slot : mySlotList_) slot->SetSlotAsDefaultState(false);
}

void UIEpisodeDataContainer::OnCloseEpisodeSelectWindow(bool confirmed) {
    // A confirmed close needs nothing here, because ConfirmSlotItem resets the slots itself.
    if (!confirmed) SetAsDefaultStateIfThereIsSelectedSlot();
}
void UIEpisodeDataContainer::OnCancelSlotItemSelect() {
    Debug::Log("아이템 선택 취소함");
    OnCloseEpisodeSelectWindow(false);
}

void UIEpisodeDataContainer::OnClickBackground() {
    // If a handler ran, the tap is used up and the remaining ones are run as well. This is also
    // how a second tap brings the lobby's buttons back, through the handler registered below.
    if (openPanels_->ExecuteTop()) return openPanels_->ExecuteAll();
    if (!IsReady() || TutorialHandClick::IsShow()) return;  // the hand may point at one of them
    LobbyUIManager::Instance->Push(HudKeys::Looking, LobbyBtnType::Default);
    buttonsAway_ = openPanels_->RegisterEvent([this] { ShowLobbyButtons(); });
}

void UIEpisodeDataContainer::ShowLobbyButtons() {
    // The subscription is the mark that the buttons are away, so each Push of Looking is matched
    // by one Pop, however often this is called.
    if (!buttonsAway_) return;
    buttonsAway_.End();
    LobbyUIManager::Instance->Pop(HudKeys::Looking);
}

// Expects the purchase to be entered in the episode already, since the next slot is sought among
// those not yet placed. The priority is updated before the slots are reset, so that a slot asking
// AbleToBePlaced gets the new answer.
void UIEpisodeDataContainer::ConfirmSlotItem() {
    UpdateSlotPriority();
    SetAsDefaultStateIfThereIsSelectedSlot();
    if (userData_->Episode->IsAbleToPlayEpilogueCutscene()) {
        GrantReward();
        // Starts without WhenSeen, unlike the call after a load.
        PlayEpilogueEffect();
    }
    // GrantReward saves just when it gives something, so an ordinary purchase depends on this
    // save.
    saves_->Save();
    if (UIEpisodeProgress::Inastance) UIEpisodeProgress::Inastance->InCreaseProgress();
}

void UIEpisodeDataContainer::Members(base::MembersOf<UIEpisodeDataContainer>& list) {
    list.Add("ClearEffectObjects", &UIEpisodeDataContainer::epClearEffectObjects_)
        .Add("ClearEffect", &UIEpisodeDataContainer::episodeClearEffect_)
        .Add("MainBG", &UIEpisodeDataContainer::mainBG_)
        .Add("Cutscene", &UIEpisodeDataContainer::uiCutscene_)
        .Add("View", &UIEpisodeDataContainer::view_)
        .Add("Fit", &UIEpisodeDataContainer::fit_)
        .Add("MissingNotice", &UIEpisodeDataContainer::missingNotice_)
        .Add("MissingText", &UIEpisodeDataContainer::missingText_)
        .Add("Background", &UIEpisodeDataContainer::background_)
        .Add("SlotItem", &UIEpisodeDataContainer::prefSlotItem_);
}
ENGINE_COMPONENT(UIEpisodeDataContainer)

}  // namespace QX
