#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/task.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/map/layer_manager.h"
#include "game/map/objects/interaction_obj.h"

namespace QX {

// Brings somebody onto the grounds, by the name of his template.
class AICharModelSpawner final : public engine::Component {
  public:
    base::Task<engine::Ref<engine::Object>> LoadAsyncCharacterModelAsync(std::string item);
};

// All pictures of which somebody is made, as one. Somebody who is tapped hops for joy, and has a word to say.
class AICharModelFacade final : public InteractionObj {
  public:
    void SetSortingOrder(int order);
    void SetFade(float value);
    // Ends early, without onComplete, when another fade begins.
    base::Task<> StartFade(float from, float to, float duration, std::function<void()> onComplete);

    static void Members(base::MembersOf<AICharModelFacade>& list);
    void Construct(base::Container& scene) override {
        InteractionObj::Construct(scene);
        pictures_ = GetObject().AllInChildren<engine::SpriteRenderer>();
        LayerManager::SetModelLayerRecursively(GetObject());
    }
    void OnStart() override;

  private:
    void Hop();
    void SayNext();

    std::vector<engine::SpriteRenderer*> pictures_;
    std::vector<std::string> words_;  // terms: one after the other, from any of them on
    std::size_t next_ = 0;
    engine::Tween colorTweener_, hop_;
};

}  // namespace QX
