#pragma once

#include <deque>
#include <map>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "game/util/debug.h"

namespace QX {

// Display objects that the grounds use again and again, by the names of their templates. Whoever asked for
// one gives it back; it then waits, hidden, for the next request of that name. An object that was destroyed
// meanwhile comes back as null.
class GamePools final : public engine::Component {
  public:
    using Objects = std::vector<engine::Ref<engine::Object>>;

    // In the parent's middle (default: the pool's own place), upright and in its own size. Null when there is
    // no such template.
    engine::Object* Spawn(const std::string& name, bool isView, engine::Object* parent = nullptr);
    template <class T>
    T* Spawn(const std::string& name, bool isView, engine::Object* parent = nullptr) {
        try {
            if (engine::Object* object = Spawn(name, isView, parent)) return &object->Need<T>();
            GameUtils::Error(name + "이 없습니다!");
        } catch (const std::exception&) {
            GameUtils::LogException(name);
        }
        return nullptr;
    }
    // From the folder of popups. An object that is not asked to be seen keeps its state.
    engine::Object* OutGameSpawn(const std::string& name, bool isView, engine::Object* parent = nullptr);
    // Always a new one, which the pool does not count as its own.
    engine::Object* SpawnWithoutPools(const std::string& name, bool isView, engine::Object* parent = nullptr);
    void PoolingAndAddToDespawnPool(const std::string& name, int count, engine::Object* parent = nullptr);

    // Null does nothing. One that is not out under any name is never handed out again.
    void Despawn(engine::Object* object);
    void DespawnAllItems(const std::string& name);

    Objects GetSpawnedItems(const std::string& name) const;
    bool IsSpawned(const engine::Object& object) const { return !NameOf(object).empty(); }
    bool IsSpawned(const std::string& name) const { return spawnPoolList_.contains(name); }

    // Linked ones go back together with the first.
    void AddToDespawnLink(engine::Object& from, engine::Object& item);
    bool HaveLinkedDespawnItem(const engine::Object& from) const { return linked_.contains(&from); }

  private:
    engine::Object* Take(const std::string& name, const std::string& folder, engine::Object* parent);
    engine::Object* Create(const std::string& path, engine::Object* parent);
    void Place(engine::Object& object, engine::Object* parent);
    std::string NameOf(const engine::Object& object) const;  // empty: it is not out
    void DespawnAllLinkedItems(const engine::Object& from);

    std::map<std::string, Objects> spawnPoolList_;
    std::map<std::string, std::deque<engine::Ref<engine::Object>>> despawnPoolList_;
    std::map<const engine::Object*, Objects> linked_;
};

}  // namespace QX
