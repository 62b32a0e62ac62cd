#pragma once

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace QX {

// A green button that cannot be pressed yet is grey: a dark green one looks as if it were held down.
inline void SetReady(engine::Button& button, bool ready) {
    button.SetInteractable(ready);
    if (auto* const image = button.GetObject().Get<engine::Image>())
        image->SetSprite(std::string_view(ready ? "UI/ButtonGreen" : "UI/ButtonGrey"));
    const engine::Color outline =
        ready ? engine::Color{0.208f, 0.439f, 0.227f, 1} : engine::Color{0.459f, 0.404f, 0.353f, 1};
    button.GetObject().EachInChildren<engine::Text>(
        [&outline](engine::Text& label) { label.SetOutline(4, outline); });
}

}  // namespace QX
