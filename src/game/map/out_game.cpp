#include "game/map/out_game.h"

#include "engine/core/app.h"

namespace QX {

static constexpr const char* TemplatePath = "OutGame/OutGame";

ENGINE_COMPONENT(OutGame)

OutGame::~OutGame() { OnDestroyed(); }

void OutGame::OnDestroyed() {
    if (Instance == this) IHomeMap::Instance = Instance = nullptr;
}

base::Task<> OutGame::AsyncLoadOutGame() {
    co_await base::NextFrame();
    engine::App::Instance()->Templates().Find(TemplatePath);
}

void OutGame::InstantiateOutGame(engine::Scene& scene) {
    scene.GetApp().Templates().Instantiate(TemplatePath, scene.Root());
}

}  // namespace QX
