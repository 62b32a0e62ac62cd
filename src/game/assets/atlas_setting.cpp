/*
 * Looks up sprites for items, episodes, faces and currencies, and fits item icons into their
 * frames. A lookup that finds nothing gives null, and for items and episode backgrounds it is also
 * logged. Setting an item icon starts a task that does the work at the end of the frame, so the
 * image still shows its former sprite right after the call.
 */
#include "game/assets/atlas_setting.h"

#include <string>

#include "base/task.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/ui/layout.h"
#include "game/data/economy/balances.h"
#include "game/data/tables/data_item.h"
#include "game/util/debug.h"

namespace QX {

const engine::Sprite* AtlasSetting::GetSprite(AtlasType type, std::string_view spriteName) {
    if (spriteName.empty()) return nullptr;
    // The name of the enum value serves as the name of the atlas.
    return engine::App::Instance()->Sprites().Find(base::NameOf(type), spriteName);
}

static const engine::Sprite* SpriteOrLog(AtlasType type, const std::string& name) {
    const engine::Sprite* const sprite = AtlasSetting::GetSprite(type, name);
    if (!sprite) Debug::LogError("not found item sprite : " + name);
    return sprite;
}

const engine::Sprite* AtlasSetting::GetItemIcon(ItemType type) {
    return SpriteOrLog(AtlasType::InGame, DataItem::GetName(type));
}

const engine::Sprite* AtlasSetting::GetEpisodeBg(std::string_view name) {
    return SpriteOrLog(AtlasType::Episode, std::string(name));
}

const engine::Sprite* AtlasSetting::GetFace(std::string_view person) {
    return person.empty() ? nullptr : engine::FindSprite("Faces/Face_" + std::string(person));
}

const engine::Sprite* AtlasSetting::GetCurrencyIcon(Currencies currency, int count) {
    const Balance* const balance = Balance::Find(currency);
    // The picture depends on the amount as well, as the balance chooses it by count.
    return balance ? engine::FindSprite(balance->PictureOf(count)) : nullptr;
}

// Reuses a fitter that is there, so setting icons repeatedly does not pile up components.
static engine::AspectRatioFitter& FitterOf(engine::Object& object) {
    if (auto* fitter = object.Get<engine::AspectRatioFitter>()) return *fitter;
    return object.Add<engine::AspectRatioFitter>();
}

static base::Task<> ShowItemIcon(ItemType type, engine::Image& image) {
    co_await base::EndOfFrame();
    engine::Object& object = image.GetObject();
    // The height is read after the wait, so changes made to the parent during the frame are taken
    // in. The image's object must have a parent.
    const float room = object.Parent()->GetTransform().Size().y;
    engine::AspectRatioFitter& fitter = FitterOf(object);
    const engine::Sprite* const sprite = AtlasSetting::GetItemIcon(type);
    image.SetSprite(sprite);
    // A missing sprite clears the image and leaves its size and place as they were.
    if (!sprite) co_return;
    const engine::Vec2 size = sprite->NativeSize();
    // Only a sprite taller than its parent is left to the fitter. With a room of 150, a sprite of
    // 120 by 200 turns it on with the ratio 0.6, while one of 100 by 100 turns it off and keeps
    // its native size.
    fitter.SetEnabled(size.y > room);
    fitter.SetRatio(size.x / size.y);
    if (fitter.Enabled()) co_return;
    engine::Transform& place = object.GetTransform();
    // Both anchors sit in the parent's middle, and the sprite's own pivot is laid on that point.
    place.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    place.SetPivot(sprite->pivot);
    place.SetSizeDelta(size);
    place.SetPosition({0, 0});
}

void AtlasSetting::SetItemIcon(ItemType type, engine::Image* image) {
    // The task is bound to the life of the image because it uses the reference after waiting. A
    // null image is ignored.
    if (image) base::Start(image->GetLife(), ShowItemIcon(type, *image));
}

}  // namespace QX
