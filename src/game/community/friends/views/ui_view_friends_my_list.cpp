/*
 * Runs the list of friends with its gifts, and the bar that fills with gifts taken. Rows and the
 * two buttons for everybody start coroutines that let FriendActions do the deed and then renew the
 * rows and buttons concerned. A change of CurrentPresentCount moves the bar through MoveTrack, and
 * once the bar has arrived OnTryGetPresentClicked hands out a present if one is due. The figures
 * of the bar come from gifts_, which Construct creates, so nothing else here may run before it.
 */
#include "game/community/friends/views/ui_view_friends_my_list.h"

#include <algorithm>
#include <cmath>

#include "base/waits.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/community/friends/views/friend_rows.h"
#include "game/server/user_data_save_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/indicator.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/neighbours.h"
#include "game/util/loc_format.h"

namespace QX {

void UIViewFriends_MyList::Construct(base::Container& scene) {
    UIViewFriends_BaseList::Construct(scene);
    Instance = this;
    _lobbyEventManager = &scene.Resolve<ILobbyEvents>();
    effects_ = &scene.Resolve<GetEffectManager>();
    // Has to come before ShowTrack and the subscriptions below, which read gifts_.
    gifts_.emplace(scene.Resolve<UserData>(), scene.Resolve<UserDataSaveManager>(),
                   scene.Resolve<GiftGiver>());
    ShowTrack(gifts_->Filled(), gifts_->Have());
    Subscriptions() += OnClickSoundAsObservable(*Btn_GiveAllOn).Subscribe([this](base::Unit) {
        OnSendPresentsToAllFriends();
    });
    Subscriptions() += OnClickSoundAsObservable(*Btn_ReceiveAll).Subscribe([this](base::Unit) {
        OnReceivePresentsFromAllFriends();
    });
    Subscriptions() += _friendsManager->Book().Data().CurrentPresentCount.Subscribe([this](int) {
        // Stops a move still under way. The next one starts from the slider's present value and
        // shownCount_, so the bar goes on from where it stands.
        track_.CancelAll();
        if (IsActiveAndEnabled()) base::Start(track_, MoveTrack());
    });
}

// --- The list -------------------------------------------------------------------------------------------

base::Task<> UIViewFriends_MyList::Refresh() {
    co_await _friendsManager->GetMyPresentList();
}

// Whoever can still be given something comes first, and among those alike whoever has brought a gift.
std::vector<UIViewFriends_BaseList::Entry> UIViewFriends_MyList::Known() const {
    FriendsManager::Friends friends = _friendsManager->MyFriends();
    // False sorts before true, hence the negations. Whoever can be given to and taken from has
    // (false, false) and comes first, then giving only (false, true), taking only (true, false)
    // and neither. Within a group the order of MyFriends stays.
    std::ranges::stable_sort(friends, {}, [this](const ListedFriend& listed) {
        const int id = RecordOf(listed).UniqueID;
        return std::pair(!actions_->CanGive(id), !actions_->CanTake(id));
    });
    return EntriesOf(friends);
}

void UIViewFriends_MyList::OnShown() {
    // Comes before ShowTrack, so that the bar is drawn from what gifts_ holds after a present was
    // handed out.
    OnTryGetPresentClicked();
    if (!IsActiveAndEnabled()) ShowTrack(gifts_->Filled(), gifts_->Have());  // else it moves there
    SetButtons();
}

void UIViewFriends_MyList::SetButtons() {
    bool canTake = false, canGive = false;
    for (const Entry& entry : _datas) {
        // Friend is set in each entry here, because Known builds the rows with EntriesOf, which
        // makes no headers.
        canTake |= actions_->CanTake(RecordOf(*entry.Friend).UniqueID);
        canGive |= actions_->CanGive(RecordOf(*entry.Friend).UniqueID);
    }
    // At most one of the three is visible. Taking goes before giving, and the third appears only
    // when there are friends but nothing is left to take or give; an empty list shows none.
    Btn_ReceiveAll->GetObject().SetActive(canTake);
    Btn_GiveAllOn->GetObject().SetActive(!canTake && canGive);
    Btn_GiveAllOff->SetActive(!canTake && !canGive && !_datas.empty());
}

// --- Gifts ----------------------------------------------------------------------------------------------

void UIViewFriends_MyList::SendGift(int id, engine::Vec2 from) {
    base::Start(GetLife(), Send(id, from));
}
void UIViewFriends_MyList::TakeGift(int id, engine::Vec2 from) {
    base::Start(GetLife(), Take(id, from));
}
void UIViewFriends_MyList::OnSendPresentsToAllFriends() {
    base::Start(GetLife(), SendAll());
}
void UIViewFriends_MyList::OnReceivePresentsFromAllFriends() {
    base::Start(GetLife(), TakeAll());
}

base::Task<> UIViewFriends_MyList::Send(int id, engine::Vec2 from) {
    // When nothing was sent, the row and the buttons stay as they are and no effect plays.
    if (!co_await actions_->SendGift(id)) co_return;
    Renew(id);
    SetButtons();
    co_await SendEffectAsync(from);
}

base::Task<> UIViewFriends_MyList::Take(int id, engine::Vec2 from) {
    // Read before the wait, so that the difference afterwards is the gain: 7 before and 8 after
    // make 1.
    const int before = gifts_->Have();
    if (!co_await actions_->TakeGift(id)) co_return;
    Renew(id);
    SetButtons();
    OnTaken(gifts_->Have() - before, from);
}

base::Task<> UIViewFriends_MyList::SendAll() {
    const std::vector<int> reached = co_await actions_->SendAllGifts();
    SetButtons();
    co_await ShowEach(reached, true);
}

base::Task<> UIViewFriends_MyList::TakeAll() {
    const int before = gifts_->Have();
    const engine::Vec2 from = Btn_ReceiveAll->GetTransform().WorldPosition();
    const std::vector<int> taken = co_await actions_->TakeAllGifts();
    SetButtons();
    OnTaken(gifts_->Have() - before, from);
    co_await ShowEach(taken, false);
}

void UIViewFriends_MyList::AddPresent(int count, engine::Vec2 from) {
    gifts_->Add(count);
    OnTaken(count, from);
}

void UIViewFriends_MyList::OnTaken(int count, engine::Vec2 from) {
    // Without a gain no event points are added, though the sound and the flying icon still come.
    if (count > 0) _lobbyEventManager->AddCurrentFriendEventPoint(count, from);
    PlaySfx(SFX::qx_tap_energy);
    effects_->Get("UI/IconGift", from, Img_Present->GetObject());
}

base::Task<> UIViewFriends_MyList::SendEffectAsync(engine::Vec2 from) {
    PlaySfx(SFX::qx_send_gift);
    // Held until this coroutine ends, through the flight and the quarter of a second after it.
    const base::Subscription lock = fxMail_->ScopeLock();
    co_await effects_->GetAsync("UI/IconGift", from, fxMail_->Picture());
    co_await base::Delay(0.25);
}

base::Task<> UIViewFriends_MyList::ShowEach(std::vector<int> friends, bool sent) {
    for (engine::ListCell* const cell : _scroller->ActiveCells()) {
        const engine::Ref<UIItem_Friends> row = dynamic_cast<UIItem_Friends*>(cell);
        if (!row || std::ranges::find(friends, row->Id()) == friends.end()) continue;
        // Copied before the waits below, since the cell may show another person when they are
        // over.
        const int id = row->Id();
        if (sent) {
            // Not awaited, so several flights can overlap with only the delay between their
            // starts. Taking, in contrast, waits for the effect of one row to end before the next
            // begins.
            base::Start(GetLife(), SendEffectAsync(row->GetTransform().WorldPosition()));
            Renew(id);
            co_await base::Delay(FriendsManager::GetAllPresentsSec);
        } else {
            co_await row->GetBGEffectAsync();
            Renew(id);
        }
    }
    for (const int id : friends) Renew(id);  // also those out of sight
}

// --- The track ------------------------------------------------------------------------------------------

void UIViewFriends_MyList::ShowTrack(float share, int count) {
    // With a need of 10 and a count of 13 the text shows 10 of 10 and the present is marked ready.
    // The count itself is kept uncut in shownCount_, where the next move starts.
    const int need = gifts_->Need();
    const std::vector<Gift> present = gifts_->Present();
    shownCount_ = count;
    Slider_Gift->SetValueWithoutEvent(share);
    // What is over counts for the next present.
    GameUtils::LocFormat(*Text_GiftCount, "UIFriends_Taken", {std::min(count, need), need});
    Img_Present->SetSprite(present.empty() ? nullptr : present.front().Icon());
    // Without the first test a need of 0 would be ready at any count.
    presentReady_->SetActive(need > 0 && count >= need);
}

base::Task<> UIViewFriends_MyList::MoveTrack() {
    constexpr float wait = 1, way = 0.6f;
    co_await base::Delay(wait);
    const float from = Slider_Gift->Value(), to = gifts_->Filled();
    // Copied because ShowTrack overwrites shownCount_ at each step of the move.
    const int before = shownCount_, now = gifts_->Have();
    co_await engine::Tween::Value(
        way,
        [=, this](float share) {
            // Bar and number advance by the same share. From 4 to 7 gifts, half way gives 3 * 0.5
            // = 1.5, rounded to 2, so 6 is shown.
            ShowTrack(from + (to - from) * share,
                      before + static_cast<int>(std::lround(static_cast<float>(now - before) * share)));
        })
        .SetTarget(*this)
        .End();
    // Comes last, so that the bar reaches its new place before a present is taken from it.
    OnTryGetPresentClicked();
}

bool UIViewFriends_MyList::OnTryGetPresentClicked() {
    const engine::Vec2 from = Img_Present->GetTransform().WorldPosition();
    // TryTake decides whether a present is due; an empty answer ends here without a sound. Of
    // several gifts only the first is made to fly.
    const std::vector<Gift> present = gifts_->TryTake(from);
    if (present.empty()) return false;
    PlaySfx(SFX::qx_common_click);
    PlaySfx(SFX::qx_tap_energy);
    present.front().Fly(*effects_, from);
    return true;
}

void UIViewFriends_MyList::Members(base::MembersOf<UIViewFriends_MyList>& list) {
    list.Add("ButtonGiveAll", &UIViewFriends_MyList::Btn_GiveAllOn)
        .Add("GiveAllDone", &UIViewFriends_MyList::Btn_GiveAllOff)
        .Add("ButtonTakeAll", &UIViewFriends_MyList::Btn_ReceiveAll)
        .Add("Bar", &UIViewFriends_MyList::Slider_Gift)
        .Add("TextCount", &UIViewFriends_MyList::Text_GiftCount)
        .Add("ImagePresent", &UIViewFriends_MyList::Img_Present)
        .Add("PresentReady", &UIViewFriends_MyList::presentReady_)
        .Add("Mail", &UIViewFriends_MyList::fxMail_)
        .Inherit<UIViewFriends_BaseList>();
}
ENGINE_COMPONENT(UIViewFriends_MyList)

}  // namespace QX
