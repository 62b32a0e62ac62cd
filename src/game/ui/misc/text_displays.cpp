/*
 * Fills in small texts, the version once and the account number at every update, and centres an
 * object anew in each late update.
 */
#include "game/ui/misc/text_displays.h"

#include "engine/core/app.h"
#include "engine/core/object.h"
#include "engine/ui/text.h"
#include "game/data/save/user_id_manager.h"
#include "game/util/static_set.h"

namespace QX {

void TextGameVersion::Construct(base::Container&) {
    GetObject().Need<engine::Text>().SetText("Ver." + StaticSet::Version);
}

void TextUserId::Construct(base::Container& scene) {
    // Keeps a reference and reads the id at each call, so an update shows the number of that
    // moment. At 0 the object is hidden.
    const auto show = [this, &user = scene.Resolve<UserIdManager>()](base::Unit) {
        const std::int64_t id = user.Id;
        GetObject().Need<engine::Text>().SetText("UID." + std::to_string(id));
        GetObject().SetActive(id != 0);
    };
    show({});
    Subscriptions() += UserIdManager::UserIdUpdate::Receive().Subscribe(show);
}

void RectTransformFullScreen::OnLateUpdate() {
    // A window of 1080 by 1920 pixels gives 540, 960.
    GetTransform().SetWorldPosition(GetScene().GetApp().GetWindow().PixelSize() / 2);
}

ENGINE_COMPONENT(TextGameVersion)
ENGINE_COMPONENT(TextUserId)
ENGINE_COMPONENT(RectTransformFullScreen)

}  // namespace QX
