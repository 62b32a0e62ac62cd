#pragma once

namespace QX::Define {

// Every board has so many columns and rows.
inline constexpr int BoardCol = 7;
inline constexpr int BoardRow = 9;

}  // namespace QX::Define
