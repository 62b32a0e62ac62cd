/*
 * Shows the terms in turn, fading the text out and in at each change, and ends with the last one
 * still visible.
 */
#include "game/boot/title/text_load.h"

#include <algorithm>

#include "engine/tween/tween.h"
#include "engine/ui/text.h"

namespace QX {

void TextLoad::Members(base::MembersOf<TextLoad>& list) {
    list.Add("Terms", &TextLoad::_terms)
        .Add("First", &TextLoad::_index)
        .Add("Interval", &TextLoad::_interval);
}
ENGINE_COMPONENT(TextLoad)

void TextLoad::OnStart() {
    base::Start(GetLife(), ShowAll());
}

base::Task<> TextLoad::ShowAll() {
    constexpr float fadeSeconds = 0.25f;
    auto& text = GetObject().Need<engine::Text>();
    // The checked access throws if the list is empty or the first index lies outside it.
    text.SetTerm(_terms.at(_index));
    co_await base::Delay(_interval);
    while (++_index < std::ssize(_terms)) {
        co_await FadeTo(0);
        text.SetTerm(_terms[_index]);
        co_await FadeTo(1);
        // The fades count as part of the interval: at 2 seconds the wait is 1.5, and below half a
        // second it is zero.
        co_await base::Delay(std::max(0.0f, _interval - 2 * fadeSeconds));
    }
}

base::Task<> TextLoad::FadeTo(float alpha) {
    auto& text = GetObject().Need<engine::Text>();
    co_await engine::NumberTo(
        text, [&text] { return text.GetColor().a; }, [&text](float value) { text.SetAlpha(value); }, alpha,
        0.25f)
        .End();
}

}  // namespace QX
