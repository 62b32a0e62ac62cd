#include "game/boardview/select/idle_line.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "engine/ui/text.h"
#include "game/board/merge_board_manager.h"
#include "game/data/save/user_data.h"
#include "game/util/time_util.h"

namespace QX {

void IdleLine::Construct(base::Container& scene) {
    scene_ = &scene;
    // The panel is there a little before the board is complete.
    Subscriptions() += scene.Resolve<MergeBoardManager>().BoardContainer().Subscribe(
        [this](const MergeBoardContainer*) { OnEnabled(); });
}

void IdleLine::OnEnabled() {
    if (scene_) GetObject().Need<engine::Text>().SetTerm(Choose());
}

const std::string& IdleLine::Choose() const {
    constexpr int knowsHowToPlay = 3, fewCells = 2;
    if (others_.empty() || scene_->Resolve<UserData>().Level.Value() < knowsHowToPlay) return beginner_;
    auto* const board = scene_->Resolve<MergeBoardManager>().BoardContainer().Value();
    if (board && board->SlotManager().GetEmptyCount() <= fewCells) return crowded_;
    const auto minute = static_cast<size_t>(TimeUtil::Now().Minute());
    return others_[minute % others_.size()];
}

const base::MemberTable& IdleLine::Members() {
    static const base::MemberTable table = base::MembersOf<IdleLine>()
                                               .Add("Beginner", &IdleLine::beginner_)
                                               .Add("Crowded", &IdleLine::crowded_)
                                               .AddArray("Others", &IdleLine::others_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(IdleLine)

}  // namespace QX
