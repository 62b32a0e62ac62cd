/*
 * Hands text to the system clipboard through SDL.
 */
#include "engine/ui/clipboard.h"

#include <SDL.h>

namespace engine {

void CopyToClipboard(const std::string& text) {
    SDL_SetClipboardText(text.c_str());
}

}  // namespace engine
