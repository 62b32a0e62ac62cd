#pragma once

namespace QX {

// How easily the player fulfils wishes, for the choice of the next ones.
class QuestPassRateManager final {};

}  // namespace QX
