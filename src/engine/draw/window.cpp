#include "engine/draw/window.h"

#include <SDL.h>

#include <algorithm>
#include <stdexcept>
#include <string>

#include "engine/draw/alpha_map.h"
#include "engine/draw/picture.h"

#if __has_feature(address_sanitizer)
// SDL looks for the desktop's session bus. Where a display is named and there is none, the bus's library
// forgets some memory.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libdbus-1.so\n";
}
#endif

namespace engine {
namespace {

void ChooseDrivers(Screen screen) {
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    // Naming a renderer turns SDL's batching off unless it is asked for.
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, screen == Screen::Dummy ? "software" : "opengl");
    if (screen == Screen::Desktop) return;
    const char* driver = screen == Screen::Dummy ? "dummy" : "offscreen";
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, driver, SDL_HINT_OVERRIDE);
}

// SDL falls back to a driver that shows nothing; a player would wait in vain for the window.
bool HasNoDesktop(Screen screen) {
    const std::string driver = SDL_GetCurrentVideoDriver();
    const bool chosen = SDL_getenv("SDL_VIDEODRIVER") != nullptr;
    return screen == Screen::Desktop && !chosen &&
           (driver == "offscreen" || driver == "dummy" || driver == "evdev");
}

// The wanted shape, as tall as the desktop has room for beside the window's own frame: on a small screen the
// lower buttons would be out of reach, on a dense one nobody could read them.
SDL_Point SizeOn(Screen screen, int width, int height) {
    SDL_Rect room;
    if (screen != Screen::Desktop || SDL_GetDisplayUsableBounds(0, &room) != 0) return {width, height};
    const double scale =
        0.88 * std::min(room.h / static_cast<double>(height), room.w / static_cast<double>(width));
    return {static_cast<int>(width * scale), static_cast<int>(height * scale)};
}

}  // namespace

Window::Window(const WindowOptions& options) {
    ChooseDrivers(options.screen);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(std::string("no display: ") + SDL_GetError());
    if (HasNoDesktop(options.screen)) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("no display: there is no desktop to open a window on");
    }
    SDL_StopTextInput();  // SDL starts with it: an input method would swallow keys that no field asked for
    const SDL_Point size = SizeOn(options.screen, options.width, options.height);
    const Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    window_ = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x,
                               size.y, flags);
    constexpr SDL_Point smallestReadable{324, 576};
    if (window_ && options.screen == Screen::Desktop)
        SDL_SetWindowMinimumSize(window_, smallestReadable.x, smallestReadable.y);
    if (window_) renderer_ = SDL_CreateRenderer(window_, -1, 0);
    if (window_ && !renderer_) renderer_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_SOFTWARE);
    if (renderer_) return;
    const std::string reason = SDL_GetError();
    if (window_) SDL_DestroyWindow(window_);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw std::runtime_error("cannot open a window: " + reason);
}

Window::~Window() {
    SDL_DestroyRenderer(renderer_);
    SDL_DestroyWindow(window_);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Vec2 Window::PixelSize() const {
    int width = 0;
    int height = 0;
    SDL_GetRendererOutputSize(renderer_, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

void Window::Present() {
    SDL_RenderPresent(renderer_);
}

void Window::Hide() {
    SDL_HideWindow(window_);
}

void Window::SetIcon(const Sprite& picture) {
    SpritePixels pixels(renderer_, picture);
    const SurfaceOwner icon(
        SDL_CreateRGBSurfaceWithFormatFrom(pixels.colors.data(), pixels.width, pixels.height, 32,
                                           pixels.width * 4, SDL_PIXELFORMAT_ARGB8888),
        SDL_FreeSurface);
    if (icon && !pixels.colors.empty()) SDL_SetWindowIcon(window_, icon.get());
}

}  // namespace engine
