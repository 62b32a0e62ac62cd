#pragma once

namespace QX {

// The grounds are drawn and placed in units of the canvas. How far their things hop, fall and rise is told in
// larger steps: 12.3 of them fit between the middle and the upper edge of the screen.
inline constexpr float MapUnit = 78;

}  // namespace QX
