#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/canvas.h"

namespace QX {

// Fades a picture or a text; its other tweens end. An object that is off is switched on for a fade-in, and
// off at the end of a fade-out.
engine::Tween Fade(engine::Graphic& graphic, bool on, float seconds);
// A fade-in always starts from nothing.
engine::Tween FadeForce(engine::Graphic& graphic, bool on, float seconds);
// Never switches the object.
engine::Tween JustFade(engine::Graphic& graphic, bool on, float seconds);

// Grows an object to its scale, or shrinks it to nothing; its other tweens end.
engine::Tween ScaleOnOff(engine::Object& object, bool on, float seconds, float onScale);

// Everything below a group; its running fade ends.
engine::Tween FadeGroup(engine::CanvasGroup& group, float alpha, float seconds);

}  // namespace QX
