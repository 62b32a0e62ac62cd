/*
 * Shows the advertised game in two places: an icon that waits until its promotion is ready, and a
 * banner that is filled in once, when it is created. Both take their pictures from
 * RV_CrossPromotionBase and do nothing when there is none.
 */
#include "game/legacy/screens/cross_promotion_views.h"

#include "engine/ui/members.h"
#include "game/legacy/screens/cross_promotion.h"
#include "platform/link_opener.h"

namespace Legacy {

void CrossPromotionPlace::Members(base::MembersOf<CrossPromotionPlace>& list) {
    list.Add("Icon", &CrossPromotionPlace::icon_);
}

void CrossPromotionPlace::OnUpdate() {
    const RV_CrossPromotionBase* const promotion = RV_CrossPromotionBase::Instance();
    if (!promotion || !promotion->IsReady(CrossPromotionType::LobbyIcon)) return;
    icon_->SetSprite(promotion->GetCrossPromotionImage(CrossPromotionForLorvane::iconImageFileName).Picture);
    icon_->GetObject().SetActive(true);
    // Ends the polling: the picture is read from a file and needs to be set only once.
    SetEnabled(false);
}

void CrossPromotionBanner::Members(base::MembersOf<CrossPromotionBanner>& list) {
    list.Add("Banner", &CrossPromotionBanner::banner_).Add("Button", &CrossPromotionBanner::button_);
}

void CrossPromotionBanner::OnCreated() {
    const RV_CrossPromotionBase* const promotion = RV_CrossPromotionBase::Instance();
    if (!promotion) return;
    const auto other = promotion->GetCrossPromotionImage(CrossPromotionForLorvane::bannerImageFileName);
    banner_->SetSprite(other.Picture);
    // The link is copied into the handler, so it stays as it was when the banner was created.
    Subscriptions() += button_->Clicks().Subscribe(
        [link = other.StoreLink](base::Unit) { platform::LinkOpener::Open(link); });
}

ENGINE_COMPONENT(CrossPromotionPlace)
ENGINE_COMPONENT(CrossPromotionBanner)

}  // namespace Legacy
