/*
 * Fetches friends, requests, gifts and suggestions from the server and builds the lists the
 * screens show, with villagers mixed in. The Get methods first ask for news, which outside a
 * search is skipped while the last question is too recent, and then return what is known, so a
 * failed answer still yields the earlier people. Stamps are set before a request goes out, so that
 * calls during the wait do not send it again. Suggestions are kept in recommendList_, the other
 * lists in the book.
 */
#include "game/community/friends_manager.h"

#include <algorithm>

#include "base/message_broker.h"
#include "game/community/friends/interactions.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/user_id_manager.h"
#include "game/data/tables/shop_rows.h"
#include "game/reports/app_event_manager.h"
#include "game/server/net_manager.h"
#include "game/server/requests.h"
#include "game/server/save_at_once.h"
#include "game/server/server_login.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"
#include "game/util/reactive_extensions.h"

namespace QX {

static constexpr double ListPause = 10;  // seconds between two questions

// The result points into the given object and must not outlive it. The lambda names its return
// type so that both kinds of record come back as the same base reference, without a copy.
const FriendRecord& RecordOf(const ListedFriend& listed) {
    return std::visit([](const auto& record) -> const FriendRecord& { return record; }, listed);
}

std::string ShownName(const ListedFriend& listed) {
    const auto* const villager = std::get_if<DataFakeFriend>(&listed);
    return villager ? FakeFriends::ShownName(*villager) : GameUtils::ForeignName(RecordOf(listed).Name);
}

static int Limit(const char* key) {
    const Game_BaseRow* const row = GameTables::Get<Game_BaseRow>(key);
    // A table without this row gives a limit of 20.
    return row ? row->Var_1 : 20;
}

FriendsManager::FriendsManager(UserData& userData, const UserIdManager& account)
    : account_(account),
      book_(userData, account),
      fakes_(userData, book_),
      maxFriendCount_(Limit("Friends_MaxFriendCount")),
      maxFriendRequestCount_(Limit("Friends_MaxFriendRequestCount")) {
    Instance = this;
    const FriendsDataLocal& data = book_.Data();
    // Several changes within one frame are gathered into a single Count.
    subscriptions_ += Merge(WithoutValue(data.ReceivedList.ObserveCountChanged(true)),
                            WithoutValue(data.PresentList.ObserveCountChanged()),
                            FakeFriendsUpdate::Receive(FakeFriendStatus::Received),
                            FakeFriendsUpdate::Receive(FakeFriendStatus::Friend))
                          .BatchFrame()
                          .Subscribe([this](base::Unit) { Count(); });
    // The manager is a parameter and not a capture, because captures live in the lambda object,
    // which may be gone while the coroutine waits. Parameters are kept in the coroutine itself.
    const auto refresh = [](FriendsManager& self) -> base::Task<> { co_await self.GetMyPresentList(); };
    if (data.CurrentTutorialIndex.Value() > 1) base::Start(life_, refresh(*this));
    subscriptions_ += base::Receive<LoggedIn>().Subscribe([this, refresh](const LoggedIn&) {
        // A login asks again only if the latest answer failed or none has come yet.
        if (!isConnected_) base::Start(life_, refresh(*this));
    });
}
FriendsManager::~FriendsManager() {
    // Another manager may have taken the place since, and must not be cleared away with this one.
    if (Instance == this) Instance = nullptr;
}

void FriendsManager::Count() {
    const int requests = book_.Data().ReceivedList.Count() +
                         static_cast<int>(book_.GetFakeFriends(FakeFriendStatus::Received).size());
    requestCount_.SetValue(requests);
    // Two requests and three gifts make 5; the requests of players and villagers count alike.
    totalCount_.SetValue(requests + book_.GetPresentCount());
}

bool FriendsManager::IsConnected() const {
    // Without a server there is nothing to lose contact with, so the lists do not claim to be
    // unconnected.
    return isConnected_ || !NetManager::HasServer();
}

void FriendsManager::Init_Fake() {
    fakes_.StartAppear();
    fakes_.SendGifts();
    fakes_.AcceptRequests();
}

// --- Asking the server ----------------------------------------------------------------------------------

// A clock that was set back must not keep the lists as they are.
static bool HasPassed(const base::DateTime& stamp, double seconds) {
    const base::TimeSpan span = GameUtils::GetGameTime() - stamp;
    // With a stamp of 12:00:00 and 10 seconds, 12:00:10 is still too early, 12:00:11 has passed,
    // and so has 11:59:00.
    return span > base::TimeSpan::FromSeconds(seconds) || span < base::TimeSpan();
}

double FriendsManager::GetCoolTimeSec(FriendsViewType view) const {
    // Views other than these three share the stamp of the friends list.
    const base::DateTime& stamp = view == FriendsViewType::Recommended ? reloadRecommend_
                                  : view == FriendsViewType::Received || view == FriendsViewType::Request
                                      ? reloadRequests_
                                      : reloadMyList_;
    return (GameUtils::GetGameTime() - stamp).TotalSeconds();
}

// One answer fills all three lists.
base::Task<> FriendsManager::Refresh(base::DateTime& stamp) {
    if (!HasPassed(stamp, ListPause)) co_return;
    // Both stamps are set whichever was passed in, so asking for requests right after friends
    // sends nothing.
    reloadMyList_ = reloadRequests_ = GameUtils::GetGameTime();
    const auto reply = co_await NetManager::AsyncPost<RecvGetFriendsList>(ReqGetFriendsList());
    isConnected_ = reply.result;
    // The lists stay as they were after a failure, but the stamps stay too, so the next attempt
    // also waits out the pause.
    if (!reply.result) co_return;
    SetMyList(reply.friends);
    SetReceivedList(reply.frequest);
    SetRequestList(reply.request);
}

base::Task<> FriendsManager::RefreshPresents(std::vector<int> friends) {
    // A new day overrides the pause, even when the last question was only seconds ago.
    const bool isNewDay = GameUtils::GetFlooredDiffDays(reloadPresents_) >= 1;
    if (!isNewDay && !HasPassed(reloadPresents_, ListPause)) co_return;
    reloadPresents_ = GameUtils::GetGameTime();
    auto reply = co_await NetManager::AsyncPost<RecvGetPresentList>(ReqGetPresentList());
    if (!reply.result || !reply.giftList) co_return;
    // Has to come before the filter and SetPresentList. It looks up senders in the old list, and a
    // gift filtered out because its sender is no friend would look as if it had been taken.
    Settle(*reply.giftList);
    std::erase_if(*reply.giftList, [&friends](const PresentData& gift) {
        return gift.isDelete != 0 || std::ranges::find(friends, gift.sender) == friends.end();
    });
    book_.SetPresentList(*reply.giftList);
}

// A gift that was asked for and is no longer there was given to the player, though he never heard of it.
void FriendsManager::Settle(const std::vector<PresentData>& waiting) {
    FriendsDataLocal& data = book_.Data();
    // Starts as a copy of all gifts asked for and loses those still waiting. Asked 5, 6, 7 with
    // only 6 waiting leaves 5 and 7, so the count rises by 2. A gift marked as deleted counts as
    // gone.
    std::vector<int> settled = data.Asked;
    std::erase_if(settled, [&waiting](int gift) {
        const auto found = std::ranges::find(waiting, gift, &PresentData::ugid);
        return found != waiting.end() && found->isDelete == 0;
    });
    if (settled.empty()) return;
    for (const int gift : settled) {
        std::erase(data.Asked, gift);
        const auto known = std::ranges::find_if(
            data.PresentList, [gift](const auto& entry) { return entry.second.uniqueId == gift; });
        // The sender is noted only if the old list still has the gift; the gift itself is counted
        // either way.
        if (known != data.PresentList.end()) book_.NoteTakenWhenAsked(known->first);
    }
    Add(data.CurrentPresentCount, static_cast<std::int64_t>(settled.size()));
    // Comes after both Asked and the count have changed, so that this save holds them together.
    SaveAtOnce();
}

void FriendsManager::SetMyList(const List<FriendInfo>& incoming) {
    // A missing list leaves the earlier one in place, here and in the three setters below.
    if (!incoming) return;
    int& isFull = book_.Data().AppEventData.FullOfFriendsType;
    // The flag is kept in the book's data, so reaching the limit is reported the first time only.
    if (std::ssize(*incoming) >= maxFriendCount_ && isFull == 0) {
        isFull = 1;
        AppEventManager::LogEvent_FRIENDS_FIRST_20_PEOPLE();
    }
    book_.SetMyList(Pkt_FriendExtension::ConvertData(incoming));
}
void FriendsManager::SetReceivedList(const List<FriendInfo>& incoming) {
    if (incoming) book_.SetReceivedList(Pkt_FriendExtension::ConvertData(incoming));
}
void FriendsManager::SetRequestList(const List<FriendInfo>& incoming) {
    if (incoming) book_.SetRequestList(Pkt_FriendExtension::ConvertData(incoming));
}
void FriendsManager::SetRecommendList(const List<FriendInfo>& incoming) {
    if (incoming) recommendList_ = Pkt_FriendExtension::ConvertData(incoming);
}
void FriendsManager::RemoveRecommend(int id) {
    std::erase_if(recommendList_, [id](const DataFriend& record) { return record.UniqueID == id; });
}

// --- Lists for the screens ------------------------------------------------------------------------------

void FriendsManager::AddFakes(Friends& list, FakeFriendStatus status) const {
    for (const int id : book_.GetFakeFriends(status))
        list.emplace_back(book_.Data().FakeFriendSaveDatas.At(id));
}

bool FriendsManager::IsKnown(int id) const {
    return id == account_.Id || book_.Data().MyList.ContainsKey(id);
}

FriendsManager::Friends FriendsManager::Requests(const FriendsBook::Friends& real,
                                                 FakeFriendStatus status) const {
    Friends list;
    for (const auto& [id, record] : real) list.emplace_back(record);
    AddFakes(list, status);
    // Leaves out the player himself, people who are friends already and records of level 0.
    std::erase_if(list, [this](const ListedFriend& listed) {
        return IsKnown(RecordOf(listed).UniqueID) || RecordOf(listed).Level == 0;
    });
    return list;
}

FriendsManager::Friends FriendsManager::MyFriends() const {
    Friends list;
    for (const auto& [id, record] : book_.Data().MyList) list.emplace_back(record);
    AddFakes(list, FakeFriendStatus::Friend);
    return list;
}

// Two who asked each other: the player can say yes, so there is nothing for him to wait for.
FriendsManager::Friends FriendsManager::Sent() const {
    Friends list = Requests(book_.Data().RequestList, FakeFriendStatus::Request);
    std::erase_if(list, [this](const ListedFriend& listed) {
        return book_.Data().ReceivedList.ContainsKey(RecordOf(listed).UniqueID);
    });
    return list;
}

FriendsManager::Friends FriendsManager::Recommended(const std::vector<DataFriend>& players) const {
    constexpr std::size_t most = 5;
    Friends list;
    for (const DataFriend& record : players) list.emplace_back(record);
    AddFakes(list, FakeFriendStatus::Recommended);
    // Filtering comes before the cut to five, so that people left out take up no places. Four
    // players, two of them friends already, and six villagers who pass give two players and three
    // villagers, since players stand first.
    std::erase_if(list, [this](const ListedFriend& listed) {
        const FriendRecord& record = RecordOf(listed);
        const FriendsDataLocal& data = book_.Data();
        return IsKnown(record.UniqueID) || record.Level == 0 ||
               data.RequestList.ContainsKey(record.UniqueID) ||
               data.ReceivedList.ContainsKey(record.UniqueID);
    });
    if (list.size() > most) list.erase(list.begin() + most, list.end());
    return list;
}

base::Task<FriendsManager::Friends> FriendsManager::GetMyList() {
    co_await Refresh(reloadMyList_);
    co_return MyFriends();
}

base::Task<FriendsManager::Friends> FriendsManager::GetMyPresentList() {
    std::vector<int> ids;
    // The ids come from the refreshed friends, because RefreshPresents drops gifts whose sender is
    // not among them.
    for (const ListedFriend& listed : co_await GetMyList()) ids.push_back(RecordOf(listed).UniqueID);
    co_await RefreshPresents(std::move(ids));
    co_return MyFriends();
}

base::Task<FriendsManager::Friends> FriendsManager::GetReceivedList() {
    co_await Refresh(reloadRequests_);
    co_return Received();
}

base::Task<FriendsManager::Friends> FriendsManager::GetRequestList() {
    co_await Refresh(reloadRequests_);
    co_return Sent();
}

base::Task<FriendsManager::Friends> FriendsManager::GetRecommendedList(std::string search) {
    // Noted now, because the text is moved into the question below. A search is neither held back
    // by the pause nor starts it.
    const bool isSearch = !search.empty();
    if (!isSearch && !HasPassed(reloadRecommend_, RecommendPause)) co_return Recommended();
    if (!isSearch) reloadRecommend_ = GameUtils::GetGameTime();
    const ReqGetRecommendFriendsList question(isSearch ? std::optional(std::move(search)) : std::nullopt);
    const auto reply = co_await NetManager::AsyncPost<RecvGetRecommendFriendsList>(question);
    isConnected_ = reply.result;
    // What a search found is returned without being kept, so the suggestions are still there when
    // the search is over.
    if (reply.result && reply.data && isSearch)
        co_return Recommended(Pkt_FriendExtension::ConvertData(reply.data));
    if (reply.result && !isSearch) SetRecommendList(reply.data);
    co_return Recommended();
}

}  // namespace QX
