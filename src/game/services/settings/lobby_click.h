#pragma once

#include "base/container.h"
#include "game/data/enums/button_categories.h"

namespace QX {

bool IsInLobby(base::Container& scene);

// The reports tell these buttons apart only in the lobby.
void ReportLobbyClick(base::Container& scene, LobbyButtonCategory button);

}  // namespace QX
