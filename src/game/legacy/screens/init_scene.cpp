/*
 * Prepares process-wide values when the scene's object is created, then on start asks for
 * promotion data and moves on to the login without waiting for the reply.
 */
#include "game/legacy/screens/init_scene.h"

#include <SDL.h>

#include "game/legacy/framework/define_values.h"
#include "game/legacy/framework/scene_controller.h"
#include "game/legacy/screens/cross_promotion.h"
#include "game/legacy/screens/sdk_initializer.h"
#include "game/util/static_set.h"
#include "platform/settings.h"

namespace Legacy {

void InitScene::OnCreated() {
    myLog_ = std::make_unique<TLog>("Init", true);
    SDL_DisableScreenSaver();
    // Network messages are signed with this version, so it is set before the login scene is
    // opened.
    DefineValues::Version = QX::StaticSet::VersionNumber();
    SDKInitializer::CreateSDKInitializer();
}

void InitScene::OnStart() {
    // With no promotion object, only the request is left out.
    if (RV_CrossPromotionBase* const promotion = RV_CrossPromotionBase::Instance())
        promotion->RequestCrossPromotionInfo(CrossPromotionForLorvane::apiAddr(),
                                             platform::Settings::Get("EarlierCrossPromotionKey"),
                                             "get_xpm_info");
    SceneController::SwitchScene(EnumSceneNames::_1_Login);
}

void TestMain::OnCreated() {
    GetObject().Destroy();
}

ENGINE_COMPONENT(InitScene)
ENGINE_COMPONENT(TestMain)

}  // namespace Legacy
