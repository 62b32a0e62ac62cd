/*
 * Declares a row that shows one room's picture, title and progress, and passes on the taps on its
 * visit button.
 */
#pragma once

#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

struct EpisodeDataLocal;

// A room in the list: finished, being furnished, or still locked.
class EpisodeListItem final : public engine::Component {
  public:
    // Can be called again to refresh the row, as it sets both marks and the button each time.
    void InitItem(int episodeCode, const EpisodeDataLocal& episode);
    // Whoever subscribes decides what a visit does.
    base::Observable<base::Unit> Visits() const { return OnClickSoundAsObservable(*buttonVisit_); }
    static void Members(base::MembersOf<EpisodeListItem>& list);

  private:
    void Show(float progress, bool isLocked, bool isFinished);

    engine::Ref<engine::Image> bgImg_;
    engine::Ref<engine::ProgressBar> progressSlider_;
    engine::Ref<engine::Text> titleText_, sliderText_;
    engine::Ref<engine::Object> unlockObject_, checkObject_;
    engine::Ref<engine::Button> buttonVisit_;
};

}  // namespace QX
