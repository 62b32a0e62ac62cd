/*
 * Lends pooled views to items. The factory spawns a view, and OnSpawned hands the item to the
 * components that Construct collected once for the view's whole life. Dispose undoes this in a
 * fixed order and returns the view to its pool. The parts find their facade, and through it the
 * item and each other.
 */
#include "game/boardview/item/item_facade.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/util/zen_id.h"

namespace QX::ItemView {

void ItemFacade::Construct(base::Container&) {
    // What stands on the root moves the whole view: that comes last, when everything is drawn.
    const auto collect = [this](const engine::Object& object) {
        object.EachInChildren<IMergeItemFacadeInitialize>([&](auto& part) {
            // The last walk starts at the root and meets the children's parts again. Skipping
            // known ones keeps each part from being initialized twice.
            if (std::ranges::find(setInfos_, &part) == setInfos_.end()) setInfos_.push_back(&part);
        });
    };
    for (size_t i = 0; i < GetObject().ChildCount(); ++i) collect(GetObject().Child(i));
    collect(GetObject());
    disposables_ = GetObject().AllInChildren<IHandlerDisposable>();
}

void ItemFacade::OnSpawned(ItemContainer& item, const ItemSpawnInfo& info, engine::ObjectPool& pool) {
    pool_ = &pool;
    // Set before the parts run, since they may ask the facade for its item.
    itemContainer_.SetValue(&item);
    for (IMergeItemFacadeInitialize* part : setInfos_) part->Initialize(item, info);
}

void ItemFacade::Dispose() {
    for (IHandlerDisposable* part : disposables_) part->HandlerDispose();
    // Clean-up stored in the bag runs here, while the item is still set.
    disposable_.Clear();
    itemContainer_.SetValue(nullptr);
    // Taking the pointer out first keeps a second Dispose from returning the view twice.
    if (auto* pool = std::exchange(pool_, nullptr)) pool->Despawn(GetObject());
}

void ItemFacade::Members(base::MembersOf<ItemFacade>& list) {
    list.Add("Inner", &ItemFacade::inner_);
}
ENGINE_COMPONENT(ItemFacade)

void ItemFacade::Factory::Initialize() {
    parent_ = scene_.TryResolve<engine::Object>(ZenId::MergeItemParent);
    if (!parent_) return;
    template_ = engine::App::Instance()->Templates().Find("InGame/MergeItemFacade");
    pool_ = std::make_unique<engine::ObjectPool>(*parent_);
    // One view for each cell, so that filling the board needs no new ones.
    pool_->Preload(*template_, Define::BoardCol * Define::BoardRow);
}

IMergeItemFacade* ItemFacade::Factory::Create(ItemContainer& item, const ItemSpawnInfo& info) {
    // Without a board screen items live with no view, so callers must expect null.
    if (!parent_) return nullptr;
    auto& view = pool_->Spawn<ItemFacade>(*template_, *parent_);
    view.OnSpawned(item, info, *pool_);
    return &view;
}

ItemFacade& FacadePart::Facade() const {
    // Looked up at first use and kept. The part must stand below an ItemFacade, as the result is
    // used unchecked.
    if (!facade_) facade_ = GetObject().GetInParents<ItemFacade>();
    return *facade_;
}

ItemContainer* ItemOf(const engine::Object& view) {
    const auto* const facade = view.Get<ItemFacade>();
    // Looks at the object itself, not its parents. A view in the pool gives null too.
    return facade ? facade->GetItemContainer() : nullptr;
}

}  // namespace QX::ItemView
