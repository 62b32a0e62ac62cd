/*
 * Chooses one line by the player's level, the clock and the free cells, and sets it whenever the
 * component is enabled or the board container changes. Choose reads everything afresh, so no
 * choice is kept between calls.
 */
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
    // Enabling may come before Construct, while scene_ is still null; the subscription in
    // Construct then brings the call again.
    if (scene_) GetObject().Need<engine::Text>().SetTerm(Choose());
}

const std::string& IdleLine::Choose() const {
    constexpr int knowsHowToPlay = 3, knowsAll = 7, fewCells = 2;
    const int level = scene_->Resolve<UserData>().Level.Value();
    // An empty others_ must leave here, because its size is the divisor in the lines below.
    if (others_.empty() || level < knowsHowToPlay) return beginner_;
    // Whoever comes at the same hour every day finds another one, too.
    const base::DateTime now = TimeUtil::Now();
    const auto turn = static_cast<size_t>(now.DayOfYear() + now.Minute());
    if (level >= knowsAll) return others_[turn % others_.size()];
    auto* const board = scene_->Resolve<MergeBoardManager>().BoardContainer().Value();
    if (board && board->SlotManager().GetEmptyCount() <= fewCells) return crowded_;
    // Even turns teach and odd ones do not. Halving moves each list on by one every two turns:
    // turn 46 takes lesson 23, 47 takes other 23, 48 takes lesson 24, each modulo the size of its
    // list. Without lessons, others_ fills both turns.
    return turn % 2 == 0 && !lessons_.empty() ? lessons_[turn / 2 % lessons_.size()]
                                              : others_[turn / 2 % others_.size()];
}

void IdleLine::Members(base::MembersOf<IdleLine>& list) {
    list.Add("Beginner", &IdleLine::beginner_)
        .Add("Crowded", &IdleLine::crowded_)
        .AddArray("Lessons", &IdleLine::lessons_)
        .AddArray("Others", &IdleLine::others_);
}
ENGINE_COMPONENT(IdleLine)

}  // namespace QX
