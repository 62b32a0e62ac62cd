/*
 * Presents the upcoming room with its title and picture; the progress it reads comes from the user
 * data resolved in Construct.
 */
#pragma once

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

struct UserData;

// Announces the next room, and leads there when it closes.
class UIViewEpisodeUnlock final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewEpisodeUnlock> Instance;

    void ShowWithParam();

    static void Members(base::MembersOf<UIViewEpisodeUnlock>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnClosed() override;

  private:
    // Needs no more than hiding, since OnClosed does the rest.
    void OnClickUnlock() { Hide(); }

    engine::Ref<engine::Text> titleText_, buttonText_;
    engine::Ref<engine::Image> bgImg_;
    engine::Ref<engine::Button> buttonUnlock_;
    // Null until Construct, which must come before ShowWithParam.
    UserData* userData_ = nullptr;
};

}  // namespace QX
