#pragma once

namespace QX {

// Errands on the home map, told in dialogues.
class CustomQuestManager final {};

}  // namespace QX
