/*
 * Supplies the contents of three lists: people to ask, requests in both directions, and friends to
 * remove. Refresh waits for the manager's answer, while Known builds entries at once from what is
 * held by then. The first list keeps its own result and search text between the two; the others
 * read the manager's lists again each time. Searching, refreshing and clearing all start
 * SetViewAsync under the life of the view.
 */
#include "game/community/friends/views/managing_lists.h"

#include <unicode/unistr.h>

#include <cmath>

#include "engine/ui/members.h"
#include "game/community/friends/views/friends_widgets.h"
#include "game/sound/play_sfx.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"

namespace QX {

// --- UIViewFriends_RecommendList ------------------------------------------------------------------------

void UIViewFriends_RecommendList::Construct(base::Container& scene) {
    UIViewFriends_BaseList::Construct(scene);
    Btn_RefreshOff->SetActive(false);
    Btn_Remove->GetObject().SetActive(false);
    Subscriptions() += InputField_Friend->Changes().Subscribe(
        [this](const std::string& text) { Btn_Remove->GetObject().SetActive(!text.empty()); });
    Subscriptions() +=
        OnClickSoundAsObservable(*Btn_Search).Subscribe([this](base::Unit) { OnSearchButtonClicked(); });
    // Takes the plain clicks, unlike the search button: its handler plays the sound itself once
    // the pause is over, so a press during the pause stays silent.
    Subscriptions() += Btn_Refresh->Clicks().Subscribe([this](base::Unit) { OnRefreshButtonClicked(); });
    Subscriptions() += Btn_Remove->Clicks().Subscribe([this](base::Unit) { OnRemoveButtonClicked(); });
    // Leaving an empty field starts no search.
    Subscriptions() += InputField_Friend->EndEdits().Subscribe([this](const std::string& text) {
        if (!text.empty()) OnSearchButtonClicked();
    });
}

// Any part of the name will do, and case is folded by ICU, also beyond ASCII: "ann" is found in
// "JoAnn". An empty search would match nobody, since indexOf then gives -1; Refresh does not
// filter in that case.
static bool IsCalled(const ListedFriend& listed, const std::string& search) {
    const auto* const villager = std::get_if<DataFakeFriend>(&listed);
    const std::string name = villager ? FakeFriends::ShownName(*villager) : RecordOf(listed).Name;
    return icu::UnicodeString::fromUTF8(name).foldCase().indexOf(
               icu::UnicodeString::fromUTF8(search).foldCase()) >= 0;
}

// Without a name the village comes first; what was looked for stays in its order. Of those whom the server
// did not find, only people of that name belong there.
base::Task<> UIViewFriends_RecommendList::Refresh() {
    // The local copy belongs to this call, the member to the latest one. If they differ after the
    // wait, a newer search has begun, and this answer must not replace its result.
    const std::string search = search_ = InputField_Friend->Content();
    // Lets Known show the recommendations already held while the answer is on its way. During a
    // search the previous result stays until then.
    if (search.empty()) found_ = _friendsManager->Recommended();
    FriendsManager::Friends found = co_await _friendsManager->GetRecommendedList(search);
    if (search != search_) co_return;  // the player looks for somebody else by now
    if (!search.empty())
        std::erase_if(found, [&](const ListedFriend& listed) {
            // While connected, players in the answer stay whatever their name. Villagers have to
            // match in either case, and without a connection so does everybody.
            const bool isFoundByServer =
                _friendsManager->IsConnected() && std::holds_alternative<DataFriend>(listed);
            return !isFoundByServer && !IsCalled(listed, search);
        });
    found_ = std::move(found);
}

std::vector<UIViewFriends_BaseList::Entry> UIViewFriends_RecommendList::Known() const {
    // VillageFirst reorders a copy, so found_ keeps the order in which it came.
    FriendsManager::Friends found = found_;
    if (search_.empty()) VillageFirst(found);
    return EntriesOf(found);
}

void UIViewFriends_RecommendList::OnSearchButtonClicked() {
    base::Start(GetLife(), SetViewAsync());
}

void UIViewFriends_RecommendList::OnRefreshButtonClicked() {
    if (SecondsLeft() > 0) return;
    PlaySfx(SFX::qx_common_click);
    base::Start(GetLife(), SetViewAsync());
}

void UIViewFriends_RecommendList::OnRemoveButtonClicked() {
    if (!CheckSearch()) return;
    // The field has to be emptied first, because Refresh reads it: without a text it brings the
    // recommendations back.
    InputField_Friend->SetText("");
    base::Start(GetLife(), SetViewAsync());
}

int UIViewFriends_RecommendList::SecondsLeft() const {
    const double passed = _friendsManager->GetCoolTimeSec(FriendsViewType::Recommended);
    // A negative time means there is nothing to wait for. Otherwise the rest is rounded up: were
    // the pause 30 seconds, 12.4 passed would leave 18. After the pause the result can fall below
    // 0, so callers test for a range and not for 0 itself.
    return passed < 0 ? 0 : static_cast<int>(std::ceil(FriendsManager::RecommendPause - passed));
}

void UIViewFriends_RecommendList::StartSearchCooltimer() {
    // Ended even if no pause is left, so that an earlier countdown does not go on writing into the
    // same text.
    searchTimer.End();
    if (SecondsLeft() < 1) return;
    searchTimer = GameUtils::createCountDownObservable(SecondsLeft()).Subscribe([this](float left) {
        // A tick at 0 takes the waiting mark away and empties the text.
        Btn_RefreshOff->SetActive(left > 0);
        Text_Cooltime->SetText(left > 0 ? GameUtils::GetDuration_Sec(left) : "");
    });
}

void UIViewFriends_RecommendList::Members(base::MembersOf<UIViewFriends_RecommendList>& list) {
    list.Add("Input", &UIViewFriends_RecommendList::InputField_Friend)
        .Add("ButtonSearch", &UIViewFriends_RecommendList::Btn_Search)
        .Add("ButtonRefresh", &UIViewFriends_RecommendList::Btn_Refresh)
        .Add("ButtonClear", &UIViewFriends_RecommendList::Btn_Remove)
        .Add("RefreshWaits", &UIViewFriends_RecommendList::Btn_RefreshOff)
        .Add("TextWait", &UIViewFriends_RecommendList::Text_Cooltime)
        .Inherit<UIViewFriends_BaseList>();
}
ENGINE_COMPONENT(UIViewFriends_RecommendList)

// --- UIViewFriends_RequestList --------------------------------------------------------------------------

static std::string CountText(const char* term, std::size_t count) {
    // The 20 is fixed text for both directions: 3 requests read 3/20. The lists are not cut to it
    // here.
    return GameUtils::LocFormat(term, {std::to_string(count) + "/20"});
}

base::Task<> UIViewFriends_RequestList::Refresh() {
    // Only the received requests are fetched. The answer is not kept here, because Known asks the
    // manager for both lists.
    co_await _friendsManager->GetReceivedList();
}

std::vector<UIViewFriends_BaseList::Entry> UIViewFriends_RequestList::Known() const {
    FriendsManager::Friends received = _friendsManager->Received();
    const FriendsManager::Friends sent = _friendsManager->Sent();
    VillageFirst(received);
    // An entry without a person is a separator, and one without a text as well is the gap. Both
    // headings stay when their lists are empty. With 2 received and 1 sent there are 6 entries:
    // heading, two people, gap, heading, one person.
    std::vector<Entry> entries{{{}, CountText("Text_RequestReceived", received.size())}};
    for (const ListedFriend& listed : received) entries.push_back({listed, {}});
    entries.emplace_back();
    entries.push_back({{}, CountText("Text_RequestSent", sent.size())});
    for (const ListedFriend& listed : sent) entries.push_back({listed, {}});
    return entries;
}

void UIViewFriends_RequestList::Members(base::MembersOf<UIViewFriends_RequestList>& list) {
    // Adds no members of its own and passes on those of the base.
    list.Inherit<UIViewFriends_BaseList>();
}
ENGINE_COMPONENT(UIViewFriends_RequestList)

// --- UIViewFriends_RemoveList ---------------------------------------------------------------------------

base::Task<> UIViewFriends_RemoveList::Refresh() {
    co_await _friendsManager->GetMyList();
}
std::vector<UIViewFriends_BaseList::Entry> UIViewFriends_RemoveList::Known() const {
    // The order is the manager's; unlike the other two lists, this one does not put the village
    // first itself.
    return EntriesOf(_friendsManager->MyFriends());
}

void UIViewFriends_RemoveList::OnShown() {
    const auto villagers = _friendsManager->Book().GetFakeFriends(FakeFriendStatus::Friend).size();
    // Built by the same Count as the counter in TextMyFriends, so here too villagers raise the
    // limit once the total has passed it.
    GameUtils::LocFormat(
        *Text_MyFriends, "UINameKey_RemoveFriends",
        {TextMyFriends::Count(*_friendsManager, FriendCount(), static_cast<int>(villagers))});
}

void UIViewFriends_RemoveList::Members(base::MembersOf<UIViewFriends_RemoveList>& list) {
    list.Add("TextTitle", &UIViewFriends_RemoveList::Text_MyFriends).Inherit<UIViewFriends_BaseList>();
}
ENGINE_COMPONENT(UIViewFriends_RemoveList)

}  // namespace QX
