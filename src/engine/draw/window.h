#pragma once

#include <memory>
#include <string>

#include "engine/draw/math.h"
#include "engine/draw/sprite.h"

struct SDL_Renderer;
struct SDL_Window;

namespace engine {

enum class Screen {
    Desktop,
    // Real pixels through software OpenGL, no display needed.
    Offscreen,
    // The quickest: for logic, where nobody looks at the pixels.
    Dummy,
};

struct WindowOptions {
    std::string title;
    int width = 540;
    int height = 960;
    Screen screen = Screen::Desktop;
};

// The program's window with its renderer. Throws std::runtime_error when there is no way to draw.
class Window {
  public:
    explicit Window(const WindowOptions& options);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    SDL_Renderer* Renderer() const { return renderer_; }
    SDL_Window* Handle() const { return window_; }
    // In real pixels, which on dense displays are more than the units of mouse events.
    Vec2 PixelSize() const;
    // Shows the frame at once: the frame loop, not the display, sets the pace.
    void Present();
    void Hide();
    void SetIcon(const Sprite& picture);  // for the desktop's lists of windows

  private:
    SDL_Window* window_ = nullptr;
    SDL_Renderer* renderer_ = nullptr;
};

}  // namespace engine
