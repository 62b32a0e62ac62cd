/*
 * Remembers the last three snapshots of the areas that take hits and checks a control against
 * them. Look overwrites the oldest one once at least 0.1 has passed since the last snapshot, and
 * next_ then points at the one that has become the oldest. Knows demands agreement from all three,
 * while KnowsMeaning needs only the oldest.
 */
#include "engine/ui/sight.h"

#include <algorithm>

#include "engine/ui/pointer.h"

namespace engine {

void Sight::Look(double now) {
    if (now - lastLook_ < Interval) return;
    lastLook_ = now;
    Glance& glance = glances_[next_];
    next_ = (next_ + 1) % glances_.size();
    glance.appearances = Object::LatestAppearance();
    CollectHitAreas(glance.areas);
}

const Object* Sight::FrontAt(const Glance& glance, Vec2 pixels) {
    // Areas are stored in drawing order, so the last match is in front.
    for (auto area = glance.areas.rbegin(); area != glance.areas.rend(); ++area)
        if (area->place.Contains(pixels)) return area->object;
    return nullptr;
}

// An object of an earlier glance may be destroyed by now: it is only looked for, never looked into.
static const Object* FindBelow(const Object& root, const Object* wanted) {
    if (&root == wanted) return &root;
    for (size_t i = 0; i < root.ChildCount(); ++i)
        if (const Object* found = FindBelow(root.Child(i), wanted)) return found;
    return nullptr;
}

bool Sight::Knows(const Object* control, Vec2 pixels) const {
    return std::all_of(glances_.begin(), glances_.end(), [&](const Glance& glance) {
        const Object* const front = FrontAt(glance, pixels);
        if (!control || !front) return !control && !front;
        const Object* const part = FindBelow(*control, front);
        // A part below the control may have a click handler nearer to it, which would take the
        // click instead.
        return part && part->GetInParents<IPointerClick>() == control->Get<IPointerClick>();
    });
}

bool Sight::KnowsMeaning(const Object& object) const {
    return object.Appearance() <= glances_[next_].appearances;
}

}  // namespace engine
