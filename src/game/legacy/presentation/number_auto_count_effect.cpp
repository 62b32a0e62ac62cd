/*
 * Counts a text from one number to another with a tween, whose share of the way gives the number
 * shown. A new play or a skip first kills the running tween, so two counts never write to the same
 * text.
 */
#include "game/legacy/presentation/number_auto_count_effect.h"

#include "engine/ui/members.h"

namespace Legacy {

void NumberAutoCountEffect::Members(base::MembersOf<NumberAutoCountEffect>& list) {
    list.Add("TargetText", &NumberAutoCountEffect::targetText_);
}

void NumberAutoCountEffect::OnCreated() {
    // A text set in the data goes before the one on the same object. With neither, the callback
    // still comes.
    if (!targetText_) targetText_ = GetObject().Get<engine::Text>();
}

void NumberAutoCountEffect::Play(int startNum, int endNum, float durationSec,
                                 std::function<void()> onComplete) {
    allComplete_ = std::move(onComplete);
    running_.Kill();
    const auto show = [this, startNum, endNum](float share) {
        // As double, because the difference of two ints may not fit an int. From 100 to 0 at share
        // 0.25 the way is -100, which shows 75.
        const double way = static_cast<double>(endNum) - startNum;
        if (targetText_)
            targetText_->SetText(std::to_string(startNum + static_cast<std::int64_t>(way * share)));
    };
    running_ = engine::Tween::Value(durationSec, show);
    running_.SetTarget(*this).OnComplete([this] {
        if (allComplete_) allComplete_();
    });
}

void NumberAutoCountEffect::Skip() {
    running_.Kill();
    if (targetText_) targetText_->SetText(std::to_string(endNum_));
    if (allComplete_) allComplete_();
}

ENGINE_COMPONENT(NumberAutoCountEffect)

}  // namespace Legacy
