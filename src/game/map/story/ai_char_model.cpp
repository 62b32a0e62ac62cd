#include "game/map/story/ai_char_model.h"

#include <stdexcept>

#include "engine/core/app.h"

namespace QX {

base::Task<engine::Ref<engine::Object>> AICharModelSpawner::LoadAsyncCharacterModelAsync(std::string item) {
    co_await base::NextFrame();
    engine::Object* const model =
        GetScene().GetApp().Templates().Instantiate("OutGame/Character/" + item, GetObject());
    if (!model) throw std::runtime_error("Nobody is called '" + item + "'");
    model->SetName(item);
    model->GetTransform().SetPosition({});
    model->GetTransform().SetRotation(0);
    co_return engine::Ref(*model);
}

void AICharModelFacade::SetSortingOrder(int order) {
    for (engine::SpriteRenderer* picture : pictures_) picture->SetSortingOrder(order);
}
void AICharModelFacade::SetFade(float value) {
    for (engine::SpriteRenderer* picture : pictures_) picture->SetAlpha(value);
}

base::Task<> AICharModelFacade::StartFade(float from, float to, float duration,
                                          std::function<void()> onComplete) {
    colorTweener_.Kill();
    SetFade(from);
    colorTweener_ = engine::Tween::Value(
        duration, [this, from, to](float share) { SetFade(engine::Lerp(from, to, share)); });
    colorTweener_.SetTarget(*this).OnComplete(std::move(onComplete));
    co_await engine::Tween(colorTweener_).End();
}

ENGINE_COMPONENT(AICharModelSpawner)
ENGINE_COMPONENT(AICharModelFacade)

}  // namespace QX
