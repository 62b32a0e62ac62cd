#include "game/map/objects/flower_displays.h"

#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/map/camera_manager.h"
#include "game/map/out_game.h"
#include "game/ui/screen_manager.h"

namespace QX {

base::Task<> ChangeableFlowerBoardCheckObj::Observe() {
    co_await base::Until([] { return IFlowerOrders::Instance != nullptr; });
    Show(IFlowerOrders::Instance->GetAvailableQuestCount());
    Subscriptions() += IFlowerOrders::Instance->ObservableAvailableQuestCount().Subscribe(
        [this](int count) { Show(count); });
}

void ChangeableFlowerBoardCheckObj::Show(int count) {
    for (size_t i = 0; i < checkers_.size(); ++i) checkers_[i]->SetActive(static_cast<int>(i) < count);
}

int ChangeableFlowerInventoryObj::SlotIndex(int groupIndex, int index) {
    constexpr int groupsInRow = 3, rowLength = 6;
    return groupIndex / groupsInRow * 2 * rowLength + groupIndex % groupsInRow * 2 + index / 2 * rowLength +
           index % 2;
}

base::Task<> ChangeableFlowerInventoryObj::Observe() {
    SetSprite({});
    co_await base::Until([] { return IFlowerBag::Instance != nullptr; });
    Subscriptions() += IFlowerBag::Instance->ObservableSlot(SlotIndex(groupIndex_, index_))
                           .Subscribe([this](const IFlowerBag::Content& content) {
                               SetSprite(content);
                               const bool isNew = !std::exchange(isFirst_, false) && content.Count > 0;
                               if (isNew && content != shown_) StartCameraView();
                               shown_ = content;
                           });
}

void ChangeableFlowerInventoryObj::SetSprite(const IFlowerBag::Content& content) {
    const engine::Sprite* flower = content.Count > 0 ? AtlasSetting::GetItemIcon(content.Type) : nullptr;
    for (size_t i = 0; i < mainRenderers_.size(); ++i)
        mainRenderers_[i]->SetSprite(static_cast<int>(i) < content.Count ? flower : nullptr);
}

void ChangeableFlowerInventoryObj::StartCameraView() {
    const auto& screen = ScreenManager::Instance->ScreenState();
    if (screen.Value() == ScreenState::Lobby) return;
    return_ = screen.Changes()
                  .Where([](ScreenState state) { return state == ScreenState::Lobby; })
                  .First()
                  .Subscribe([this](ScreenState) { OutGame::Instance->cameraManager->MoveTo(GetObject()); });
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
