/*
 * Shows the state of the flower garden out on the grounds: one component turns on a slip for each
 * available order, the other draws the content of one bag place. Both subscribe in OnStart and
 * redraw whenever a value arrives. If a pot gets new content while the player is away from the
 * lobby, it waits for his return and then moves the camera to itself.
 */
#include "game/map/objects/flower_displays.h"

#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/map/camera_manager.h"
#include "game/map/out_game.h"
#include "game/ui/screen_manager.h"

namespace QX {

void ChangeableFlowerBoardCheckObj::OnStart() {
    const auto& orders = GetScene().Container().Resolve<IFlowerOrders>();
    Show(orders.GetAvailableQuestCount());
    Subscriptions() += orders.ObservableAvailableQuestCount().Subscribe([this](int count) { Show(count); });
}

void ChangeableFlowerBoardCheckObj::Show(int count) {
    // With three checkers and a count of 2, the first two are on and the third is off; a count
    // above three turns on no more than these.
    for (size_t i = 0; i < checkers_.size(); ++i) checkers_[i]->SetActive(static_cast<int>(i) < count);
}

int ChangeableFlowerInventoryObj::SlotIndex(int groupIndex, int index) {
    // Group 4 with index 3 gives 12 for the second row of groups, 2 for the column, 6 for the
    // lower row and 1 for the right neighbour: place 21. Groups 0 to 5 with indices 0 to 3 meet
    // each of the 24 places once.
    constexpr int groupsInRow = 3, rowLength = 6;
    return groupIndex / groupsInRow * 2 * rowLength + groupIndex % groupsInRow * 2 + index / 2 * rowLength +
           index % 2;
}

void ChangeableFlowerInventoryObj::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
    screens_ = &scene.Resolve<ScreenManager>();
}

void ChangeableFlowerInventoryObj::OnStart() {
    SetSprite({});
    Subscriptions() += GetScene()
                           .Container()
                           .Resolve<IFlowerBag>()
                           .ObservableSlot(SlotIndex(groupIndex_, index_))
                           .Subscribe([this](const IFlowerBag::Content& content) {
                               SetSprite(content);
                               // The first content to arrive is taken as what was there before,
                               // not as news. The exchange stands first in the condition so that
                               // the flag is cleared even if that content is empty. A place that
                               // becomes empty moves no camera either.
                               const bool isNew = !std::exchange(isFirst_, false) && content.Count > 0;
                               if (isNew && content != shown_) StartCameraView();
                               // Remembered last, because the comparison above needs the former
                               // content.
                               shown_ = content;
                           });
}

void ChangeableFlowerInventoryObj::SetSprite(const IFlowerBag::Content& content) {
    const engine::Sprite* flower = content.Count > 0 ? AtlasSetting::GetItemIcon(content.Type) : nullptr;
    for (size_t i = 0; i < mainRenderers_.size(); ++i)
        mainRenderers_[i]->SetSprite(static_cast<int>(i) < content.Count ? flower : nullptr);
}

void ChangeableFlowerInventoryObj::StartCameraView() {
    const auto& screen = screens_->ScreenState();
    // In the lobby there is no return to wait for, so the camera stays where it is.
    if (screen.Value() == ScreenState::Lobby) return;
    // First ends the wait after one return, so later visits to the lobby do not move the camera
    // again.
    return_ = screen.Changes()
                  .Where([](ScreenState state) { return state == ScreenState::Lobby; })
                  .First()
                  .Subscribe([this](ScreenState) { grounds_->cameraManager->MoveTo(GetObject()); });
}

void ChangeableFlowerBoardCheckObj::Members(base::MembersOf<ChangeableFlowerBoardCheckObj>& list) {
    list.Add("Checkers", &ChangeableFlowerBoardCheckObj::checkers_);
}
void ChangeableFlowerInventoryObj::Members(base::MembersOf<ChangeableFlowerInventoryObj>& list) {
    list.Add("GroupIndex", &ChangeableFlowerInventoryObj::groupIndex_)
        .Add("Index", &ChangeableFlowerInventoryObj::index_)
        .Add("MainRenderers", &ChangeableFlowerInventoryObj::mainRenderers_);
}
ENGINE_COMPONENT(ChangeableFlowerBoardCheckObj)
ENGINE_COMPONENT(ChangeableFlowerInventoryObj)

}  // namespace QX
