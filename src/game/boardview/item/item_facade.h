#pragma once

#include <memory>
#include <vector>

#include "base/reactive.h"
#include "engine/core/object.h"
#include "engine/ui/object_pool.h"
#include "game/board/item/item_container.h"
#include "game/board/item/item_spawn_info.h"
#include "game/board/neighbours.h"

// The view of one item on the board: components on the objects of one template. The model has a feature of
// the name ItemFacade too, hence the namespace.
namespace QX::ItemView {

// A component that shows something of the item. The spawn record is gone when this returns.
class IMergeItemFacadeInitialize {
  public:
    virtual ~IMergeItemFacadeInitialize() = default;
    virtual void Initialize(ItemContainer& item, const ItemSpawnInfo& info) = 0;
};

// On the view's root. Views are used again and again: what a component subscribes to in Construct lives as
// long as the view, what it subscribes to in Initialize goes into Disposable() and ends with the item.
class ItemFacade final : public engine::Component, public IMergeItemFacade {
  public:
    class Factory;

    ItemContainer* GetItemContainer() const { return itemContainer_.Value(); }  // null in the pool
    const base::ReactiveProperty<ItemContainer*>& PropItemContainer() const { return itemContainer_; }
    // What the animations move and scale. The root itself belongs to moves from cell to cell.
    engine::Object& Inner() const { return *inner_; }
    base::SubscriptionBag& Disposable() { return disposable_; }
    engine::Vec2 Position() const override { return GetTransform().WorldPosition(); }

    // Another component of this view. Throws when the template has none.
    template <class T>
    T& Part() const {
        T* found = nullptr;
        GetObject().EachInChildren<T>([&](T& one) { found = found ? found : &one; });
        return found ? *found : GetObject().Need<T>();
    }

    void OnSpawned(ItemContainer& item, const ItemSpawnInfo& info, engine::ObjectPool& pool);
    void Dispose() override;

    static void Members(base::MembersOf<ItemFacade>& list);
    void Construct(base::Container& scene) override;
    void OnDestroyed() override { disposable_.Dispose(); }

  private:
    base::ReactiveProperty<ItemContainer*> itemContainer_{nullptr};
    engine::Ref<engine::Object> inner_;
    base::SubscriptionBag disposable_;
    std::vector<IMergeItemFacadeInitialize*> setInfos_;
    std::vector<IHandlerDisposable*> disposables_;
    engine::ObjectPool* pool_ = nullptr;
};

// Gives every item that comes to life its view, if the scene has a board screen.
class ItemFacade::Factory final : public IMergeItemFacadeFactory, public base::IInitializable {
  public:
    explicit Factory(base::Container& scene) : scene_(scene) {}
    void Initialize() override;
    IMergeItemFacade* Create(ItemContainer& item, const ItemSpawnInfo& info) override;

  private:
    base::Container& scene_;
    std::unique_ptr<engine::ObjectPool> pool_;
    const engine::Template* template_ = nullptr;
    engine::Ref<engine::Object> parent_;
};

// A component of an item's view.
class FacadePart : public engine::Component {
  protected:
    ItemFacade& Facade() const;

  private:
    mutable ItemFacade* facade_ = nullptr;
};

// The item whose view the object is; null for anything else.
ItemContainer* ItemOf(const engine::Object& view);

}  // namespace QX::ItemView
