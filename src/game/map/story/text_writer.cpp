/*
 * Sets the whole text first and then raises the number of visible characters on a timer. Skip is
 * the common end of a writing, whether the last letter is reached or somebody cuts it short.
 */
#include "game/map/story/text_writer.h"

#include "base/observable.h"

namespace QX {

void TextWriter::StartWriter(engine::Text& text, std::string_view content, float lettersPerSecond,
                             std::function<void()> onComplete) {
    if (content.empty()) return;
    text_ = text;
    text.SetText(content);
    // A speed of zero or less would give no usable interval. At 20 letters per second the timer
    // ticks every 0.05 seconds.
    if (lettersPerSecond <= 0) {
        Skip();
        if (onComplete) onComplete();
        return;
    }
    written_ = 0;
    canSkip_ = true;
    text.SetVisibleCharacters(0);
    timer_ = base::Interval(1 / lettersPerSecond).Subscribe([this, onComplete = std::move(onComplete)](int) {
        if (!text_) return timer_.End();
        text_->SetVisibleCharacters(++written_);
        if (written_ < text_->CharacterCount()) return;
        const auto done = onComplete;  // ending the timer forgets this function
        // Skip comes before the callback, which may start a new text; the other way round, Skip
        // would end that new writing.
        Skip();
        if (done) done();
    });
}

void TextWriter::Skip() {
    timer_.End();
    canSkip_ = false;
    if (text_) text_->SetVisibleCharacters(-1);
}

}  // namespace QX
