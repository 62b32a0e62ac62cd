#pragma once

#include "engine/draw/hex_color.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace QX {

// A green button that cannot be pressed yet is grey: a dark green one looks as if it were held down.
inline void ShowReady(engine::Button& button, bool ready) {
    if (auto* const image = button.GetObject().Get<engine::Image>())
        image->SetSprite(std::string_view(ready ? "UI/ButtonGreen" : "UI/ButtonGrey"));
    static const engine::Color green = *engine::ColorFromHex("#35703A"),
                               grey = *engine::ColorFromHex("#75675A");
    for (auto* const text : button.GetObject().AllInChildren<engine::Text>())
        text->SetOutlineColor(ready ? green : grey);
}
inline void SetReady(engine::Button& button, bool ready) {
    button.SetInteractable(ready);
    ShowReady(button, ready);
}

}  // namespace QX
