/*
 * Fills one row of a friends list and decides which buttons it offers. SetView ties the row to its
 * list and a person, RefreshCellView reads the entry again from that list, and both redraw texts
 * and buttons from the copy the row holds. Clicks go to the list, which does the work. Construct
 * has to run before SetView, and SetView before any refresh or click, because each uses pointers
 * set by the one before.
 */
#include "game/community/friends/views/friend_rows.h"

#include <algorithm>
#include <functional>

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/community/friends/interactions.h"
#include "game/community/friends/views/ui_view_friends_base_list.h"
#include "game/community/profile/portraits.h"
#include "game/data/save/user_id_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"

namespace QX {

static constexpr int FirstFriend = -1;  // the one of the village with whom the player learns all this

// --- UIItem_Friends -------------------------------------------------------------------------------------

void UIItem_Friends::Construct(base::Container& scene) {
    village_ = &scene.Resolve<FriendsManager>().Fakes();
    account_ = &scene.Resolve<UserIdManager>();
    // The resting place is remembered because GetBGEffectAsync slides the button off it and
    // ShowGifts has to put it back.
    getPlace_ = Btn_Get->GetTransform().Position();
    // The buttons are bound once, though the row may later show somebody else. Each action
    // therefore asks for Id() or data at the click; an id captured here would go stale.
    const auto bind = [this](const engine::Ref<engine::Button>& button, std::function<void()> action) {
        Subscriptions() += OnClickSoundAsObservable(*button).Subscribe(
            [action = std::move(action)](base::Unit) { action(); });
    };
    // Read at the click as well, since the row may have been scrolled since it was built.
    const auto place = [](const engine::Ref<engine::Button>& button) {
        return button->GetTransform().WorldPosition();
    };
    bind(Btn_Send, [this, place] { list_->SendGift(Id(), place(Btn_Send)); });
    bind(Btn_Get, [this, place] { list_->TakeGift(Id(), place(Btn_Get)); });
    bind(Btn_Request, [this] { list_->RequestFriend(data); });
    bind(Btn_RequestCancel, [this] { list_->CancelRequest(Id()); });
    bind(Btn_Remove, [this] { list_->RemoveFriend(data); });
    bind(Btn_Accept, [this] { list_->AcceptFriend(Id()); });
    bind(Btn_Reject, [this] { list_->RejectFriend(Id()); });
}

void UIItem_Friends::SetView(UIViewFriends_BaseList& list, const ListedFriend& listed) {
    list_ = &list;
    Take(listed);
    Img_Profile->SetSprite(Portraits::Of(data));
    SetTexts();
    SetButtons();
}

// A click that began on somebody else's row is not for this one.
void UIItem_Friends::Take(const ListedFriend& listed) {
    // Has to be read before data is overwritten, or the comparison below would find the same id
    // each time.
    const auto before = Id();
    data = listed;
    // A refresh for the same person ends here; the buttons appear anew only when the row changes
    // hands.
    if (Id() == before) return;
    for (const auto* const button :
         {&Btn_Send, &Btn_Get, &Btn_Request, &Btn_RequestCancel, &Btn_Remove, &Btn_Accept, &Btn_Reject})
        (*button)->GetObject().AppearAnew();
}

void UIItem_Friends::RefreshCellView() {
    const auto* const entry = list_->At(DataIndex());
    // The list may have changed since the row was filled. An index without an entry, or with a
    // separator that has no person, leaves the row as it is.
    if (!entry || !entry->Friend) return;
    Take(*entry->Friend);
    SetTexts();
    SetButtons();
}

// The target is half the button's width plus 10, so a button 200 wide ends at x = 110. Nothing
// here brings it back: the next ShowGifts restores its place.
base::Task<> UIItem_Friends::GetBGEffectAsync() {
    constexpr float seconds = 0.25f, beyond = 10;
    const float width = Btn_Get->GetTransform().Size().x;
    co_await engine::MoveXTo(Btn_Get->GetObject(), width / 2 + beyond, seconds).End();
}

void UIItem_Friends::SetTexts() {
    const FriendRecord& record = RecordOf(data);
    const auto* const villager = std::get_if<DataFakeFriend>(&data);
    Text_User->SetText(ShownName(data));
    // A player's level comes with his record, while a villager's is worked out by the village.
    const int level = villager ? village_->GetCurrentLevel(*villager) : record.Level;
    Text_Level->SetText("[" + GameUtils::LocFormat("Tooltip_Level", {level}) + "]");
    const base::TimeSpan away(Interactions::Now() - record.LatestAccessTime);
    // Less than a minute counts as one, and so does an access time that lies ahead of the game
    // clock.
    const double minutes = std::max(1.0, away.TotalMinutes());
    GameUtils::LocFormat(*Text_LatestAccesTime, "Text_LatestAccessTime2",
                         {GameUtils::GetOneDuration_Min(minutes)});
    // The visit picks the overload by type: a player's score is capped at 99999, a villager's goes
    // through AddWithinLimits.
    const int familiarity =
        std::visit([](const auto& each) { return Interactions::Familiarity(each); }, data);
    Text_Familiarity->SetText(base::Format("{0:n0}", {familiarity}));
}

// --- What can be done -----------------------------------------------------------------------------------

static void Show(const engine::Ref<engine::Button>& button, bool on) {
    button->GetObject().SetActive(on);
}

void UIItem_Friends::SetButtons() {
    const FriendsViewType view = list_->ViewType();
    const bool isFriend = list_->Actions().Friend(Id()) != nullptr;
    // Has to come before the part about removing. Outside the view of the player's friends it
    // hides the familiarity, which the view for removing then turns on again.
    ShowGifts(isFriend && view == FriendsViewType::MyFriends);
    ShowRequest(view, isFriend);
    const bool isRemoving = isFriend && view == FriendsViewType::RemoveMyFriends;
    if (isRemoving) Obj_Familiarity->SetActive(true);
    const auto* const villager = std::get_if<DataFakeFriend>(&data);
    // A player can be removed there without further conditions, a villager only if CheckCanRemove
    // agrees.
    Show(Btn_Remove, isRemoving && (!villager || FakeFriends::CheckCanRemove(*villager)));
}

// Taking comes before sending.
void UIItem_Friends::ShowGifts(bool isMine) {
    // At most one of the two buttons shows. A friend whose gift waits offers only taking; on a
    // later pass sending may follow, if CanGive agrees. When neither is possible, the mark for
    // done stands there instead.
    const bool canTake = isMine && list_->Actions().CanTake(Id());
    const bool canSend = isMine && !canTake && list_->Actions().CanGive(Id());
    // A slide still running would go on moving the button after it was put back, so it is stopped
    // first.
    engine::KillTweens(Btn_Get->GetObject());
    Btn_Get->GetTransform().SetPosition(getPlace_);
    Show(Btn_Get, canTake);
    Show(Btn_Send, canSend);
    Obj_Get->SetActive(canTake);
    giftDone_->SetActive(isMine && !canTake && !canSend);
    Obj_Familiarity->SetActive(isMine && !canTake);
    // OnOff only permits the hint. It still stays hidden unless the tutorial stands at its step.
    hintGet_->OnOff(canTake && Id() == FirstFriend);
    hintSend_->OnOff(canSend && Id() == FirstFriend);
}

void UIItem_Friends::ShowRequest(FriendsViewType view, bool isFriend) {
    // The cases exclude one another: a friend gets nothing from this method, somebody already
    // asked gets the pending mark, and whoever is left gets the buttons that belong to the view.
    const bool isAsked = !isFriend && list_->Actions().IsAsked(Id());
    const bool isPlayer = Id() == account_->Id;
    // A row with the player's own id offers no answer, even in the view of requests.
    const bool asksPlayer = view == FriendsViewType::Request && !isFriend && !isAsked && !isPlayer;
    pending_->SetActive(isAsked);
    Show(Btn_Request, view == FriendsViewType::Recommended && !isFriend && !isAsked);
    Show(Btn_Accept, asksPlayer);
    // The first friend can be accepted but not turned down here.
    Show(Btn_Reject, asksPlayer && Id() != FirstFriend);
    hintAccept_->OnOff(asksPlayer && Id() == FirstFriend);
}

void UIItem_Friends::Members(base::MembersOf<UIItem_Friends>& list) {
    list.Add("Portrait", &UIItem_Friends::Img_Profile)
        .Add("TextName", &UIItem_Friends::Text_User)
        .Add("TextLevel", &UIItem_Friends::Text_Level)
        .Add("TextSeen", &UIItem_Friends::Text_LatestAccesTime)
        .Add("TextFamiliarity", &UIItem_Friends::Text_Familiarity)
        .Add("Familiarity", &UIItem_Friends::Obj_Familiarity)
        .Add("GiftWaits", &UIItem_Friends::Obj_Get)
        .Add("GiftDone", &UIItem_Friends::giftDone_)
        .Add("Pending", &UIItem_Friends::pending_)
        .Add("ButtonSend", &UIItem_Friends::Btn_Send)
        .Add("ButtonTake", &UIItem_Friends::Btn_Get)
        .Add("ButtonAsk", &UIItem_Friends::Btn_Request)
        .Add("ButtonCancel", &UIItem_Friends::Btn_RequestCancel)
        .Add("ButtonRemove", &UIItem_Friends::Btn_Remove)
        .Add("ButtonAccept", &UIItem_Friends::Btn_Accept)
        .Add("ButtonReject", &UIItem_Friends::Btn_Reject)
        .Add("HintAccept", &UIItem_Friends::hintAccept_)
        .Add("HintTake", &UIItem_Friends::hintGet_)
        .Add("HintSend", &UIItem_Friends::hintSend_);
}
ENGINE_COMPONENT(UIItem_Friends)

// --- UIItem_FriendSeparator -----------------------------------------------------------------------------

void UIItem_FriendSeparator::SetView(const std::string& text) {
    Text_Name->SetText(text);
    // Switched both ways, because the same cell may be filled again, once with a heading and once
    // as a gap.
    Text_Name->GetObject().SetActive(!text.empty());
    Img_BG->GetObject().SetActive(!text.empty());
}

void UIItem_FriendSeparator::Members(base::MembersOf<UIItem_FriendSeparator>& list) {
    list.Add("Text", &UIItem_FriendSeparator::Text_Name).Add("Line", &UIItem_FriendSeparator::Img_BG);
}
ENGINE_COMPONENT(UIItem_FriendSeparator)

}  // namespace QX
