/*
 * Tells the player how many coins are missing and leads to where they are earned. The description
 * is set once at construction, the title anew at each showing because it holds the number, and the
 * button hides the view before it starts the transition.
 */
#include "game/episode/views/ui_view_coin_more.h"

#include "engine/ui/members.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/screen_manager.h"
#include "game/util/loc_format.h"

namespace QX {

void UIViewCoinMore::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    // Kept because the screen manager is resolved only at the click.
    scene_ = &scene;
    GameUtils::LocFormat(*descText_, "UILevelPlay_Description");
    Subscriptions() +=
        OnClickSoundAsObservable(*buttonPlay_).Subscribe([this](base::Unit) { OnClickPlayButton(); });
}

void UIViewCoinMore::ShowMissing(int coins) {
    GameUtils::LocFormat(*titleText_, "Episode_CoinMore_Title", {coins});
    Show();
}

void UIViewCoinMore::OnClickPlayButton() {
    Hide();
    scene_->Resolve<ScreenManager>().TransitionInGame();
}

void UIViewCoinMore::Members(base::MembersOf<UIViewCoinMore>& list) {
    list.Add("Title", &UIViewCoinMore::titleText_)
        .Add("Desc", &UIViewCoinMore::descText_)
        .Add("ButtonPlay", &UIViewCoinMore::buttonPlay_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewCoinMore)

}  // namespace QX
