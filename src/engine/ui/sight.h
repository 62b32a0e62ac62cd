#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "engine/ui/ui_walk.h"

namespace engine {

// What the player has had in front of him for a moment. A finger that comes down sooner was meant for what
// stood there before. A few glances a second cost next to nothing; drawing walks the same tree in every
// frame.
class Sight {
  public:
    void Look(double now);  // once a frame

    // Whether the control took the clicks at that place in all the last glances. Null: whether nothing stood
    // before the map there.
    bool Knows(const Object* control, Vec2 pixels) const;
    // Whether the object looks and means the same since the first of them.
    bool KnowsMeaning(const Object& object) const;

  private:
    struct Glance {
        std::vector<HitArea> areas;  // kept: a glance allocates nothing
        std::uint64_t appearances = 0;
    };
    static const Object* FrontAt(const Glance& glance, Vec2 pixels);

    static constexpr double Interval = 0.1;
    std::array<Glance, 3> glances_;
    std::size_t next_ = 0;  // the oldest one
    double lastLook_ = -Interval;
};

}  // namespace engine
