/*
 * Hands out display objects by name and takes them back for reuse. Take serves Spawn and
 * OutGameSpawn: it moves an idle object from despawnPoolList_ to spawnPoolList_ or creates one,
 * and Despawn moves it back together with whatever was linked to it. Both lists are keyed by the
 * bare name without its folder, so the two methods share the idle objects of a name.
 */
#include "game/map/game_pools.h"

#include <algorithm>

#include "engine/core/app.h"

namespace QX {

static const std::string PoolFolder = "OutGame/GamePools/", PopUpFolder = "PopUpPools/";

engine::Object* GamePools::Take(const std::string& name, const std::string& folder, engine::Object* parent) {
    engine::Object* object = nullptr;
    if (const auto idle = despawnPoolList_.find(name); idle != despawnPoolList_.end()) {
        // Entries that run empty are erased, so a found one has a front, and its key tells
        // PoolingAndAddToDespawnPool that something still waits.
        object = idle->second.front().Get();
        idle->second.pop_front();
        if (idle->second.empty()) despawnPoolList_.erase(idle);
        if (object) Place(*object, parent);
    } else {
        object = Create(folder + name, parent);
    }
    if (object) spawnPoolList_[name].emplace_back(*object);
    return object;
}

engine::Object* GamePools::Spawn(const std::string& name, bool isView, engine::Object* parent) {
    engine::Object* const object = Take(name, PoolFolder, parent);
    if (object) object->SetActive(isView);
    return object;
}

engine::Object* GamePools::OutGameSpawn(const std::string& name, bool isView, engine::Object* parent) {
    engine::Object* const object = Take(name, PopUpFolder, parent);
    if (!object) GameUtils::Error("GamePools Spawn Fail : " + name);
    if (object && isView) object->SetActive(true);
    return object;
}

engine::Object* GamePools::SpawnWithoutPools(const std::string& name, bool isView, engine::Object* parent) {
    engine::Object* const object = Create(PoolFolder + name, parent);
    object ? object->SetActive(isView) : GameUtils::Error("GamePools Spawn Fail : " + name);
    return object;
}

void GamePools::PoolingAndAddToDespawnPool(const std::string& name, int count, engine::Object* parent) {
    // Fills the pool only while nothing waits under the name: two calls in a row with 5 make five
    // objects, not ten.
    if (despawnPoolList_.contains(name)) return;
    for (; count > 0; --count) {
        engine::Object* const object = SpawnWithoutPools(name, false, parent);
        // The first failure ends the loop, so a missing template is reported once and not count
        // times.
        if (!object) return;
        despawnPoolList_[name].emplace_back(*object);
    }
}

engine::Object* GamePools::Create(const std::string& path, engine::Object* parent) {
    engine::Object* const object =
        GetScene().GetApp().Templates().Instantiate(path, parent ? *parent : GetObject());
    if (object) Place(*object, parent);
    return object;
}

void GamePools::Place(engine::Object& object, engine::Object* parent) {
    object.SetParent(parent ? *parent : GetObject());
    engine::Transform& place = object.GetTransform();
    place.SetPosition({});
    place.SetRotation(0);
    place.SetScale(1);
}

void GamePools::Despawn(engine::Object* object) {
    if (!object) return;
    const engine::Ref<engine::Object> item = *object;
    object->SetActive(false);
    // The grounds may be switched off meanwhile; what waits there could not be told from what sleeps with
    // them.
    Place(*object, GetObject().ActiveInTree() ? &GetObject() : &GetScene().Root());
    // The name is found only through the live list, so it must be read before the object is erased
    // from there.
    const std::string name = NameOf(*object);
    if (const auto live = spawnPoolList_.find(name); live != spawnPoolList_.end()) {
        std::erase(live->second, item);
        if (live->second.empty()) spawnPoolList_.erase(live);
    }
    DespawnAllLinkedItems(*object);
    despawnPoolList_[name].push_back(item);
}

void GamePools::DespawnAllItems(const std::string& name) {
    // GetSpawnedItems returns a copy, so the loop is not disturbed when Despawn erases from the
    // live list.
    for (const auto& item : GetSpawnedItems(name)) Despawn(item.Get());
}

GamePools::Objects GamePools::GetSpawnedItems(const std::string& name) const {
    const auto live = spawnPoolList_.find(name);
    return live == spawnPoolList_.end() ? Objects() : live->second;
}

std::string GamePools::NameOf(const engine::Object& object) const {
    for (const auto& [name, live] : spawnPoolList_)
        if (std::ranges::any_of(live, [&object](const auto& one) { return one.Get() == &object; }))
            return name;
    return {};
}

void GamePools::AddToDespawnLink(engine::Object& from, engine::Object& item) {
    // The link works one way: item goes back with from, but from stays out when item is returned.
    linked_[&from].emplace_back(item);
}

// A link lasts for one return; after the next spawn it has to be made again.
void GamePools::DespawnAllLinkedItems(const engine::Object& from) {
    // Taken out first: two objects may be linked to each other.
    const auto links = linked_.extract(&from);
    if (links.empty()) return;
    for (const auto& item : links.mapped()) Despawn(item.Get());
}

ENGINE_COMPONENT(GamePools)

}  // namespace QX
