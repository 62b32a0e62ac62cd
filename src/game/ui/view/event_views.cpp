/*
 * Makes the otherwise empty component types of the order board and the lobby events known to the
 * engine.
 */
#include "game/ui/view/event_views.h"

namespace QX {

// The views add no Members or Construct, so those inherited from UIViewBase serve them.
ENGINE_COMPONENT(UIViewFlowerBoardQuest)
ENGINE_COMPONENT(ButtonFlowerBoardQuest)
ENGINE_COMPONENT(RedDotFlowerBoardQuest)
ENGINE_COMPONENT(UIIconFlowerBoardQuest)
ENGINE_COMPONENT(UIItemFlowerBoardQuest)

ENGINE_COMPONENT(UIViewLobbyEventNotice)
ENGINE_COMPONENT(UIViewLobbyEventPoint)
ENGINE_COMPONENT(ButtonLobbyEventNotice)
ENGINE_COMPONENT(ButtonLobbyEventPoint)
ENGINE_COMPONENT(UICanEarnEventPoint)
ENGINE_COMPONENT(UIDuringEventPeriod)
ENGINE_COMPONENT(UIDuringJustEventPeriod)

ENGINE_COMPONENT(UIViewHalloweenNotice)
ENGINE_COMPONENT(UIViewHalloweenPoint)
ENGINE_COMPONENT(UIViewTutorialHalloweenPoint)
ENGINE_COMPONENT(ButtonHalloweenNotice)
ENGINE_COMPONENT(ButtonHalloweenPoint)

}  // namespace QX
