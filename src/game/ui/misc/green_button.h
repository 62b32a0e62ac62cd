#pragma once

#include "engine/ui/button.h"
#include "engine/ui/image.h"

namespace QX {

// A green button that cannot be pressed yet is grey: a dark green one looks as if it were held down.
inline void SetReady(engine::Button& button, bool ready) {
    button.SetInteractable(ready);
    if (auto* const image = button.GetObject().Get<engine::Image>())
        image->SetSprite(std::string_view(ready ? "UI/ButtonGreen" : "UI/ButtonGrey"));
}

}  // namespace QX
