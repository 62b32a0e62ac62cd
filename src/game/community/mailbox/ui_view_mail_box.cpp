/*
 * Fills the rows of the letter list and takes a gift when a row's button is pressed. ReloadData
 * copies the waiting letters from MailList into _datas, sorts them and tells the scroller, which
 * fetches rows through GetCellView. A press goes from the row to UIViewMailBox::TryGet, which
 * opens the detailed view or starts Claim; Claim waits for MailBoxManager, then reloads the list
 * or refreshes the buttons. SetView has to run on a row before RefreshCellView or a press.
 */
#include "game/community/mailbox/ui_view_mail_box.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/community/mailbox/mail_box_manager.h"
#include "game/community/mailbox/mail_list.h"
#include "game/community/mailbox/ui_view_detailed_mail.h"
#include "game/data/save/mail_data_local.h"
#include "game/data/save/user_data.h"
#include "game/server/net_manager.h"
#include "game/server/server_login.h"
#include "game/sound/play_sfx.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"

namespace QX {

// --- UIItem_MailBox -------------------------------------------------------------------------------------

void UIItem_MailBox::Construct(base::Container&) {
    Subscriptions() += Btn_TryGet->Clicks().Subscribe([this](base::Unit) {
        // A row may come without Img_Mail; the gift then takes off from Img_DefaultMail, which has
        // to be there.
        const engine::Image& picture = Img_Mail ? *Img_Mail : *Img_DefaultMail;
        uiViewMailBox_->TryGet(data_, Btn_TryGet->GetTransform().WorldPosition(),
                               picture.GetTransform().WorldPosition());
    });
}

void UIItem_MailBox::SetView(UIViewMailBox& view, const DataMailBox& mail) {
    uiViewMailBox_ = &view;
    data_ = mail;
    Text_MailTitle->SetText(GameUtils::ForeignName(mail.Title, 80));
    SetItemInfos();
    SetDurations();
    RefreshCellView();
}

// Grey while the server thinks about it.
void UIItem_MailBox::RefreshCellView() {
    Btn_TryGet->SetInteractable(!uiViewMailBox_->IsClaiming(data_));
}

void UIItem_MailBox::SetItemInfos() {
    const Gift* const first = data_.CheckHasItem() ? &data_.Gifts.front() : nullptr;
    const bool isSealed = data_.MailType == MailType::DetailedItem;  // it shows nothing of what lies in it
    if (Text_ItemCount) {
        Text_ItemCount->GetObject().SetActive(first && first->Count > 1 && !isSealed);
        if (first) Text_ItemCount->SetText("x" + std::to_string(first->Count));
    }
    // Rows of sealed letters leave here, before the three pictures are used unchecked; other rows
    // need all three.
    if (isSealed) return;
    const bool isMoney = first && first->IsMoney();
    Img_DefaultMail->GetObject().SetActive(!first);
    Img_ShopMail->GetObject().SetActive(isMoney);
    Img_Mail->GetObject().SetActive(first && !isMoney);
    if (first) (isMoney ? *Img_ShopMail : *Img_Mail).SetSprite(first->Icon());
}

void UIItem_MailBox::SetDurations() {
    // Rows are filled again for other letters, so the old countdown has to end first; it would go
    // on writing its time into this one.
    durationTimer_.End();
    if (!Text_Duration) return;
    const bool isLimited = data_.ExpiredDateTicks != 0 && !data_.IsPaidOut;
    Text_Duration->GetObject().SetActive(isLimited);
    if (!isLimited) return;
    const base::TimeSpan left(data_.ExpiredDateTicks - GameUtils::GetGameTime().Ticks());
    // The cast cuts the fraction and one is added: 59.4 seconds left give 60, shown as one minute,
    // and 0.4 give 1.
    const int seconds = static_cast<int>(left.TotalSeconds()) + 1;  // the last one counts, too
    ShowTimeLeft(seconds);
    // A letter a second or more overdue gets no countdown, and so cannot order a reload from here.
    if (seconds < 1) return;
    durationTimer_ = GameUtils::createCountDownObservable(seconds).Subscribe(
        [this](float value) { ShowTimeLeft(static_cast<int>(value)); },
        [this] { uiViewMailBox_->ReloadData(); });
}

void UIItem_MailBox::ShowTimeLeft(int seconds) {
    const auto count = static_cast<float>(seconds);
    // The integer division drops the odd seconds: 125 becomes 2 minutes, while 59 is still told in
    // seconds.
    Text_Duration->SetText(seconds < 60 ? GameUtils::GetDuration_Sec(count)
                                        : GameUtils::GetTwoDuration_Min(static_cast<float>(seconds / 60)));
}

void UIItem_MailBox::Members(base::MembersOf<UIItem_MailBox>& list) {
    list.Add("ImageGift", &UIItem_MailBox::Img_Mail)
        .Add("ImageMoney", &UIItem_MailBox::Img_ShopMail)
        .Add("ImageLetter", &UIItem_MailBox::Img_DefaultMail)
        .Add("TextTitle", &UIItem_MailBox::Text_MailTitle)
        .Add("TextDuration", &UIItem_MailBox::Text_Duration)
        .Add("TextCount", &UIItem_MailBox::Text_ItemCount)
        .Add("Button", &UIItem_MailBox::Btn_TryGet);
}
ENGINE_COMPONENT(UIItem_MailBox)

// --- UIViewMailBox --------------------------------------------------------------------------------------

void UIViewMailBox::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    manager_ = &scene.Resolve<MailBoxManager>();
    effects_ = &scene.Resolve<GetEffectManager>();
    login_ = &scene.Resolve<ServerLogin>();
    list_ = &scene.Resolve<MailList>();
    if (!scene.Resolve<UserData>().MailDataLocal->FirstMail) list_->AddUpdateData();
    _scroller->SetSource(this);
}

void UIViewMailBox::OnStartShow() {
    UIViewBase::OnStartShow();
    const base::DateTime now = GameUtils::GetGameTime();
    // A clock that was set back must not keep the list as it is.
    if (now >= ReloadCooltime && now - ReloadCooltime < base::TimeSpan::FromSeconds(reloadCooltime_Sec))
        return;
    // Only this path starts the ten seconds; a reload after a claim or a countdown leaves them as
    // they are. Shown again 9 seconds later the list stays, at 10 it is read anew.
    ReloadCooltime = now;
    ReloadData();
}

void UIViewMailBox::ReloadData() {
    _datas.clear();
    // The scroller asks for the count and for rows by index in _datas, so the vector must be
    // complete before it reloads. The sort is stable: letters of equal order keep their places
    // from MailList.
    std::ranges::copy_if(list_->Mails(), std::back_inserter(_datas), &DataMailBox::IsWaiting);
    std::ranges::stable_sort(_datas, {}, &DataMailBox::GetOrder);
    SetText();
    _scroller->ReloadData();
    Obj_NonMail->SetActive(_datas.empty());
    // An empty list has two texts: one about the connection when a server is in use but
    // login_->Since() gives nothing, otherwise the one for an empty box.
    const bool isMissing = NetManager::HasServer() && !login_->Since();
    GameUtils::LocFormat(*Text_NonMail, isMissing ? "MailBox_Unconnected" : "MailBox_Empty");
}

void UIViewMailBox::SetText() {
    Text_MailDescription->SetText("[" + std::to_string(_datas.size()) + "/" + std::to_string(maxMailCount) +
                                  "] " + GameUtils::LocFormat("MailBox_PeriodDescription"));
}

engine::ListCell* UIViewMailBox::GetCellView(engine::ListView& list, int index) {
    const DataMailBox& mail = _datas[static_cast<std::size_t>(index)];
    const bool isMain = mail.MailType == MailType::DetailedItem;
    auto* const row = dynamic_cast<UIItem_MailBox*>(list.GetCell(isMain ? *mainRowTemplate_ : *rowTemplate_));
    if (row) row->SetView(*this, mail);
    return row;
}

void UIViewMailBox::TryGet(const DataMailBox& mail, engine::Vec2 button, engine::Vec2 picture) {
    PlaySfx(SFX::qx_common_click);
    if (mail.MailType == MailType::DetailedItem) return UIViewDetailedMail::Instance->SetView(mail);
    // The row holds a copy that may be out of date, so the letter is looked up by UniqueID in
    // MailList before it is claimed.
    const auto& all = list_->Mails();
    const auto listed = std::ranges::find(all, mail.UniqueID, &DataMailBox::UniqueID);
    if (listed != all.end() && listed->IsReceived) {
        UIViewDialog::Instance->DialogForget("MailBox_AlreadyReceived_desc", "UINameKey_MailBox");
        return ReloadData();
    }
    if (IsClaiming(mail)) return;
    // Started before the refresh, so that the rows ask IsClaiming after the claim was handed on,
    // not before.
    base::Start(GetLife(), Claim(mail, button, picture));
    RefreshActiveCellViews();
}

bool UIViewMailBox::IsClaiming(const DataMailBox& mail) const {
    return manager_->IsClaiming(mail.UniqueID);
}

base::Task<> UIViewMailBox::Claim(DataMailBox mail, engine::Vec2 button, engine::Vec2 picture) {
    // The letter and both places are taken by value, as the row may be filled anew during the
    // wait. No result means failure and just lets the rows look again; an empty list of gifts
    // still reloads.
    const auto gifts = co_await manager_->Claim(std::move(mail), button);
    if (!gifts) co_return RefreshActiveCellViews();
    if (!gifts->empty()) gifts->front().Fly(*effects_, picture);
    ReloadData();
}

void UIViewMailBox::Members(base::MembersOf<UIViewMailBox>& list) {
    list.Add("RowTemplate", &UIViewMailBox::rowTemplate_)
        .Add("MainRowTemplate", &UIViewMailBox::mainRowTemplate_)
        .Add("Scroller", &UIViewMailBox::_scroller)
        .Add("TextDescription", &UIViewMailBox::Text_MailDescription)
        .Add("NoMail", &UIViewMailBox::Obj_NonMail)
        .Add("TextNoMail", &UIViewMailBox::Text_NonMail)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewMailBox)

}  // namespace QX
