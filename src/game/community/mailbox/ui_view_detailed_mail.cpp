/*
 * Shows one letter with its gifts and lets the player take them. It is filled either with a letter
 * of the mailbox, which the manager claims, or with terms and rewards from elsewhere, which the
 * view grants itself. Both ways keep a copy in _data and lay out the slots from it. After the
 * grant the filled slots send off their gifts and the view hides. A claim waits for its answer, so
 * _data may hold another letter when it goes on.
 */
#include "game/community/mailbox/ui_view_detailed_mail.h"

#include <algorithm>

#include "engine/ui/layout.h"
#include "engine/ui/members.h"
#include "game/community/mailbox/mail_box_manager.h"
#include "game/community/mailbox/ui_view_mail_box.h"
#include "game/data/save/user_data.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/util/loc_format.h"

namespace QX {

// --- UIItem_DetailedMail --------------------------------------------------------------------------------

void UIItem_DetailedMail::SetView(const Gift& gift) {
    gift_ = gift;
    Img_Item->SetSprite(gift.Icon());
    Text_Count->SetText("x" + std::to_string(gift.Count));
    Img_Item->GetObject().SetActive(true);
    Text_Count->GetObject().SetActive(true);
}

// Icon and count vanish as the flight sets out, while the slot itself stays active. The slots are
// used again, so SetView switches both back on.
void UIItem_DetailedMail::GetEffect(GetEffectManager& effects) {
    gift_.Fly(effects, Img_Item->GetTransform().WorldPosition());
    Img_Item->GetObject().SetActive(false);
    Text_Count->GetObject().SetActive(false);
}

void UIItem_DetailedMail::Members(base::MembersOf<UIItem_DetailedMail>& list) {
    list.Add("Icon", &UIItem_DetailedMail::Img_Item).Add("TextCount", &UIItem_DetailedMail::Text_Count);
}
ENGINE_COMPONENT(UIItem_DetailedMail)

// --- UIViewDetailedMail ---------------------------------------------------------------------------------

void UIViewDetailedMail::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    manager_ = &scene.Resolve<MailBoxManager>();
    giver_ = &scene.Resolve<GiftGiver>();
    effects_ = &scene.Resolve<GetEffectManager>();
    Subscriptions() += Btn_Click->Clicks().Subscribe([this](base::Unit) { OnGetButtonClicked(); });
}

void UIViewDetailedMail::SetView(const DataMailBox& mail) {
    SetBackButton(true);
    _fromMailBox = true;
    _data = mail;
    Text_Title->SetText(GameUtils::ForeignName(mail.Title, 80));
    Text_Description->SetText(GameUtils::ForeignText(mail.Message));
    GameUtils::LocFormat(*Text_Button, "Popup_btn_thankyou");
    SetItems();
}

void UIViewDetailedMail::SetView(std::string_view titleTerm, std::string_view descriptionTerm,
                                 std::string_view buttonTerm,
                                 const std::vector<std::pair<std::string, int>>& rewards) {
    SetBackButton(false);
    _fromMailBox = false;
    // A fresh letter clears what the last one left, above all IsReceived, which would turn the
    // button into a mere way out.
    _data = DataMailBox();
    _data.SetRewardInfos(rewards);
    GameUtils::LocFormat(*Text_Title, titleTerm);
    GameUtils::LocFormat(*Text_Description, descriptionTerm);
    GameUtils::LocFormat(*Text_Button, buttonTerm);
    SetItems();
}

void UIViewDetailedMail::SetItems() {
    // Goes first, so that unknown gifts leave no gap between the slots, and a letter with nothing
    // else counts as empty.
    std::erase_if(_data.Gifts, [](const Gift& gift) { return !gift.IsKnown(); });
    buttonClose_->SetActive(UseBackButton());
    for (std::size_t i = 0; i < uiItem_DetailedMails.size(); ++i) {
        UIItem_DetailedMail& slot = *uiItem_DetailedMails[i];
        // Three gifts fill the first three slots and switch off the others, which TakeAll then
        // passes over. Gifts beyond the last slot are not shown.
        slot.GetObject().SetActive(i < _data.Gifts.size());
        if (i < _data.Gifts.size()) slot.SetView(_data.Gifts[i]);
    }
    if (BG) BG->SetActive(!_data.CheckHasItem());
    if (BG_Items) BG_Items->SetActive(_data.CheckHasItem());
    Panel_Items->SetActive(_data.CheckHasItem());
    // The player can come back to a letter whose claim is still under way; the button then stays
    // locked.
    Btn_Click->SetInteractable(!manager_->IsClaiming(_data.UniqueID));
    Show(false);
    FitSheet();
}

// A long letter gets a longer sheet, as far as the window has room; the rest is scrolled.
void UIViewDetailedMail::FitSheet() {
    constexpr float usual = 400, aroundThePanel = 440;  // the counters above, and as much below
    engine::Object& paper = *sheet_->GetObject().Parent();
    engine::Object& panel = *paper.Parent();
    const auto setHeight = [&](float height) {
        paper.GetTransform().SetSize({paper.GetTransform().Size().x, height});
        engine::RebuildLayout(panel);
    };
    // Measured from the usual height, or the size that a longer letter left behind would count as
    // well.
    setHeight(usual);
    const float room =
        panel.Parent()->GetTransform().Size().y - aroundThePanel - panel.GetTransform().Size().y;
    // In a window of 1600 with a panel of 900, 1600 - 440 - 900 leaves 260: a need of 100 gives a
    // sheet of 500, a need of 500 one of 660. The inner max keeps the upper bound from falling
    // below 0, for which clamp is not defined.
    setHeight(usual + std::clamp(sheet_->Room().y, 0.f, std::max(room, 0.f)));
    sheet_->SetVerticalPosition(1);
}

void UIViewDetailedMail::OnGetButtonClicked() {
    PlaySfx(SFX::qx_common_click);
    if (_data.IsReceived) return Hide(false);
    if (_fromMailBox) return base::Start(GetLife(), Claim(_data));
    // Set before anything is granted, so that another click only hides the view.
    _data.IsReceived = true;
    for (const Gift& gift : _data.Gifts) giver_->Grant(gift, Btn_Click->GetTransform().WorldPosition());
    TakeAll();
}

// Meanwhile the player may have gone on to another letter.
base::Task<> UIViewDetailedMail::Claim(DataMailBox mail) {
    // Kept apart, as the letter itself is moved into the manager's claim.
    const int id = mail.UniqueID;
    Btn_Click->SetInteractable(false);
    const auto gifts = co_await manager_->Claim(std::move(mail), Btn_Click->GetTransform().WorldPosition());
    // Asks about the letter on view now, which need not be the one just claimed. After a failure
    // this unlocks the button for another try.
    Btn_Click->SetInteractable(!manager_->IsClaiming(_data.UniqueID));
    if (!gifts) co_return;
    // The mailbox is brought up to date even if this view has moved on.
    if (UIViewMailBox::Instance) UIViewMailBox::Instance->ReloadData();
    // If letter 7 was claimed and 8 is on view by now, the gifts of 7 have been granted, but 8
    // must not be marked as received.
    if (!_fromMailBox || _data.UniqueID != id) co_return;
    _data.IsReceived = true;
    // If the view was closed meanwhile, the gifts are the player's all the same; only the flights
    // are left out.
    if (IsShown()) TakeAll();
}

void UIViewDetailedMail::TakeAll() {
    for (const auto& slot : uiItem_DetailedMails)
        if (slot->GetObject().ActiveSelf()) slot->GetEffect(*effects_);
    Hide(false);
}

void UIViewDetailedMail::Members(base::MembersOf<UIViewDetailedMail>& list) {
    list.Add("Button", &UIViewDetailedMail::Btn_Click)
        .Add("TextTitle", &UIViewDetailedMail::Text_Title)
        .Add("TextDescription", &UIViewDetailedMail::Text_Description)
        .Add("TextButton", &UIViewDetailedMail::Text_Button)
        .Add("Sheet", &UIViewDetailedMail::sheet_)
        .Add("Background", &UIViewDetailedMail::BG)
        .Add("BackgroundGifts", &UIViewDetailedMail::BG_Items)
        .Add("Gifts", &UIViewDetailedMail::Panel_Items)
        .Add("ButtonClose", &UIViewDetailedMail::buttonClose_)
        .Add("Slots", &UIViewDetailedMail::uiItem_DetailedMails)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewDetailedMail)

}  // namespace QX
