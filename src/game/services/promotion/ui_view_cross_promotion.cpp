/*
 * Shows the promoted game as a lobby button and as a view with its banner, both fed by
 * CrossPromotionManager's Data. The button opens the view by name; the view's own button opens the
 * link and hides the view. Both subscribe to the data, so an offer that arrives late still reaches
 * them.
 */
#include "game/services/promotion/ui_view_cross_promotion.h"

#include "engine/ui/members.h"
#include "game/data/economy/energy_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/view/ui_view_name.h"
#include "platform/link_opener.h"

namespace QX {

static constexpr double SecondsBetweenClicks = 0.5;

// --- ButtonCrossPromotionLobby --------------------------------------------------------------------------

void ButtonCrossPromotionLobby::Construct(base::Container& scene) {
    Subscriptions() +=
        OnClickSoundAsObservable(*button_).ThrottleFirst(SecondsBetweenClicks).Subscribe([](base::Unit) {
            if (!UIViewManager::CheckView(UIViewName::CrossPromotion))
                engine::UIView::ShowByName(UIViewName::CrossPromotion);
        });
    const auto& energy = scene.Resolve<EnergyManager>().Energy();
    const auto& data = scene.Resolve<CrossPromotionManager>().Data();
    // Either change calls the same refresh, which ignores the value it is given and reads both
    // current ones, since the outcome depends on the pair. The captures refer to the properties
    // themselves, which must outlive these subscriptions.
    const auto refresh = [this, &energy, &data](const auto&) { Set(energy.Value(), data.Value()); };
    Subscriptions() += energy.Subscribe(refresh);
    Subscriptions() += data.Subscribe(refresh);
}

void ButtonCrossPromotionLobby::Set(int energy, const std::optional<CrossPromotionData>& data) {
    // With an offer whose flag is 1, the button shows at energy 0 and goes at energy 1. The test
    // of data stands before its use, as there may be no offer yet.
    const bool isOn = energy == 0 && data && data->Data.show_lobby_icon_on == 1;
    button_->GetObject().SetActive(isOn);
    if (isOn) icon_->SetSprite(data->Icon);
}

void ButtonCrossPromotionLobby::Members(base::MembersOf<ButtonCrossPromotionLobby>& list) {
    list.Add("Button", &ButtonCrossPromotionLobby::button_).Add("Icon", &ButtonCrossPromotionLobby::icon_);
}
ENGINE_COMPONENT(ButtonCrossPromotionLobby)

// --- UIViewCrossPromotion -------------------------------------------------------------------------------

void UIViewCrossPromotion::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    promotion_ = &scene.Resolve<CrossPromotionManager>();
}

void UIViewCrossPromotion::OnCreated() {
    Subscriptions() += OnClickSoundAsObservable(*buttonMove_)
                           .ThrottleFirst(SecondsBetweenClicks)
                           .Subscribe([this](base::Unit) { OnClick(); });
    // While there is no offer the image keeps the picture it has.
    Subscriptions() += promotion_->Data().Subscribe([this](const auto& data) {
        if (data) image_->SetSprite(data->Banner);
    });
}

void UIViewCrossPromotion::OnClick() {
    // The offer is read at the click, not when the view was made. Without a link the click still
    // hides the view.
    const auto& data = promotion_->Data().Value();
    if (data && !data->Url.empty()) platform::LinkOpener::Open(data->Url);
    Hide();
}

void UIViewCrossPromotion::Members(base::MembersOf<UIViewCrossPromotion>& list) {
    list.Add("ButtonMove", &UIViewCrossPromotion::buttonMove_)
        .Add("Image", &UIViewCrossPromotion::image_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewCrossPromotion)

}  // namespace QX
