/*
 * Shows or hides a thing by passing the wish on to its pieces, which Construct gathers and
 * prepares. SetPlaceable switches them together, StartPlaceableAsync one after another with the
 * pause from GetDelay. Both update currentOnOff_, while initOnOff_ stays as it was at Construct.
 */
#include "game/map/objects/placeable_obj.h"

#include "engine/ui/members.h"
#include "game/map/map_manager.h"
#include "game/map/out_game.h"

namespace QX {

// A thing without pieces of its own is one piece.
void PlaceableObjFacade::Construct(base::Container& scene) {
    mapManager_ = scene.Resolve<OutGame>().mapManager;
    initOnOff_ = currentOnOff_;
    placeableChildList_ = GetObject().AllInChildren<PlaceableChildFacade>();
    if (placeableChildList_.empty()) placeableChildList_.push_back(&GetObject().Add<PlaceableChildFacade>());
    for (PlaceableChildFacade* child : placeableChildList_) child->Init_Template(*this);
}

void PlaceableObjFacade::SetPlaceable(bool onOff) {
    for (PlaceableChildFacade* child : placeableChildList_) child->SetAppear(onOff);
    currentOnOff_ = onOff;
}

base::Task<> PlaceableObjFacade::StartPlaceableAsync(bool onOff) {
    currentOnOff_ = onOff;
    const float delay = GetDelay();
    for (size_t i = 0; i < placeableChildList_.size(); ++i) {
        // Not awaited, so with a short pause the movements of several pieces overlap.
        placeableChildList_[i]->StartAppear(onOff, {});
        co_await base::DelayUnscaled(delay);
    }
}

float PlaceableObjFacade::GetDelay() const {
    const float least = mapManager_->childPlaceableWaitTimeMin, most = mapManager_->childPlaceableWaitTimeMax;
    const size_t pieces = placeableChildList_.size();
    if (pieces > 10) return least;
    if (pieces < 3) return most;
    // Each piece beyond two takes off an eighth of the span: with limits of 0.1 and 0.5, six
    // pieces wait 0.5 - 4 * 0.125 * 0.4 = 0.3, and ten reach 0.1.
    return most - static_cast<float>(pieces - 2) * 0.125f * (most - least);
}

void PlaceableObjFacade::Members(base::MembersOf<PlaceableObjFacade>& list) {
    list.Add("CurrentOnOff", &PlaceableObjFacade::currentOnOff_);
}
ENGINE_COMPONENT(PlaceableObjFacade)

}  // namespace QX
