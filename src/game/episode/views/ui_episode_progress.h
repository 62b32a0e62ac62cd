/*
 * Declares the progress display of a room, which others reach through a static pointer.
 */
#pragma once

#include "engine/ui/slider.h"
#include "engine/ui/text.h"

namespace QX {

struct UserData;

// How much of the room is furnished.
class UIEpisodeProgress final : public engine::Component {
  public:
    // Null before construction and after destruction, so test it before use.
    static inline UIEpisodeProgress* Inastance = nullptr;

    void InitProgress();
    // Reads the new state from the data and adds nothing itself.
    void InCreaseProgress();

    static void Members(base::MembersOf<UIEpisodeProgress>& list);
    void Construct(base::Container& scene) override;
    void OnDestroyed() override;

  private:
    void ShowText();

    engine::Ref<engine::ProgressBar> episodeSlider_;
    engine::Ref<engine::Text> episodeProgressText_;
    UserData* userData_ = nullptr;
};

}  // namespace QX
