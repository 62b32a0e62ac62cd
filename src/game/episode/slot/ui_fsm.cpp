/*
 * Holds the switch of a machine from its present state to another registered one.
 */
#include "game/episode/slot/ui_fsm.h"

#include "base/format.h"
#include "game/util/debug.h"

namespace QX {

void UIFSM::ChangeState(int id) {
    const auto found = states_.find(id);
    if (found == states_.end())
        return Debug::LogError(base::Format("[FSM] : 상태 [ID:{0}]이 존재 하지 않습니다. ", {id}));
    if (currentState_) currentState_->OnExit(Enum_TransitionState::Exit);
    // Set before OnEnter, so the state can look back while entering; one entered again becomes its
    // own predecessor.
    found->second->prevState_ = currentState_;
    currentState_ = found->second.get();
    currentState_->OnEnter();
}

}  // namespace QX
