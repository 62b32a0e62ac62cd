/*
 * Holds the rows of a list of friends, feeds them to the scroller and carries out what the player
 * asks of a row. SetViewAsync lets the subclass refresh its data and then rebuilds _datas from
 * Known. A deed goes to FriendActions, and when it succeeds the row is dropped by the person's id,
 * because positions may have shifted during the wait. Cancelling, accepting, rejecting and
 * removing end with the list being shown again. Construct has to run first, as it finds the
 * manager and the actions and gives the scroller its source.
 */
#include "game/community/friends/views/ui_view_friends_base_list.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/community/friends/views/friend_rows.h"
#include "game/community/friends/views/ui_view_friends.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/indicator.h"
#include "game/util/loc_format.h"

namespace QX {

static constexpr float RowHeight = 172, HeaderHeight = 66, GapHeight = 24;

void UIViewFriends_BaseList::Construct(base::Container& scene) {
    _friendsManager = &scene.Resolve<FriendsManager>();
    actions_ = &scene.Resolve<FriendActions>();
    _scroller->SetSource(this);
}

// --- Showing --------------------------------------------------------------------------------------------

base::Task<> UIViewFriends_BaseList::SetViewAsync() {
    // Refresh may be done at once, for instance when the last answer is too recent to ask again;
    // then the list is drawn only once.
    base::Task<> refresh = Refresh();
    if (!refresh.IsDone()) {
        ShowKnown();
        if (textEmpty_) textEmpty_->GetObject().SetActive(false);  // nobody can tell yet
    }
    co_await std::move(refresh);
    ShowKnown();
}

// Headers and gaps have no person and get id 0, so their text tells them apart. A changed name or
// gift state leaves the key as it was.
static auto KeyOf(const UIViewFriends_BaseList::Entry& entry) {
    return std::pair(entry.Friend ? RecordOf(*entry.Friend).UniqueID : 0, entry.Header);
}

// The same people stay where they are, under the player's finger.
void UIViewFriends_BaseList::ShowKnown() {
    std::vector<Entry> entries = Known();
    // Has to be compared before _datas is replaced. Ids 4, 7 followed by 4, 7 only refresh the
    // visible cells, while 7, 4 or an additional row reloads the scroller.
    const bool areSame = std::ranges::equal(_datas, entries, {}, KeyOf, KeyOf);
    _datas = std::move(entries);
    if (areSame)
        _scroller->RefreshActiveCellViews();
    else
        _scroller->ReloadData();
    if (textEmpty_) {
        const bool isConnected = _friendsManager->IsConnected();
        // Counts people and not rows, so a list with nothing but headers still shows the text.
        textEmpty_->GetObject().SetActive(FriendCount() == 0);
        GameUtils::LocFormat(*textEmpty_, isConnected ? EmptyTerm() : "UIFriends_Unconnected");
    }
    OnShown();
}

std::vector<UIViewFriends_BaseList::Entry> UIViewFriends_BaseList::EntriesOf(
    const FriendsManager::Friends& friends) {
    std::vector<Entry> entries;
    for (const ListedFriend& listed : friends) entries.push_back({listed, {}});
    return entries;
}

void UIViewFriends_BaseList::VillageFirst(FriendsManager::Friends& friends) {
    // Stable, so that villagers and players each keep their order among themselves.
    std::ranges::stable_partition(
        friends, [](const ListedFriend& listed) { return std::holds_alternative<DataFakeFriend>(listed); });
}

int UIViewFriends_BaseList::FriendCount() const {
    return static_cast<int>(
        std::ranges::count_if(_datas, [](const Entry& entry) { return entry.Friend.has_value(); }));
}

static auto Find(std::vector<UIViewFriends_BaseList::Entry>& entries, int id) {
    return std::ranges::find_if(entries, [id](const UIViewFriends_BaseList::Entry& entry) {
        return entry.Friend && RecordOf(*entry.Friend).UniqueID == id;
    });
}

void UIViewFriends_BaseList::RemoveData(int id) {
    const auto found = Find(_datas, id);
    if (found == _datas.end()) return;
    const auto index = static_cast<float>(found - _datas.begin());
    _datas.erase(found);
    // The old index becomes a share of the rows that remain: index 3 of 10 rows gives 3 / 9, and
    // the last row gives 9 / 9 = 1. An empty list passes 0 instead of dividing by zero.
    _scroller->ReloadData(_datas.empty() ? 0 : index / static_cast<float>(_datas.size()));
}

void UIViewFriends_BaseList::Renew(int id) {
    const auto found = Find(_datas, id);
    const FriendRecord* const record = actions_->Friend(id);
    if (found == _datas.end() || !record) return;
    // Villagers have negative ids and players the others, so the sign tells which type the record
    // really is. The casts are unchecked and rely on this.
    if (id < 0)
        found->Friend = static_cast<const DataFakeFriend&>(*record);
    else
        found->Friend = static_cast<const DataFriend&>(*record);
    // Only cells in view are redrawn; a row out of sight reads the renewed entry when GetCellView
    // is next called for it.
    for (engine::ListCell* const cell : _scroller->ActiveCells())
        if (cell->DataIndex() == found - _datas.begin()) cell->RefreshCellView();
}

// --- Rows -----------------------------------------------------------------------------------------------

const UIViewFriends_BaseList::Entry* UIViewFriends_BaseList::At(int index) const {
    return index >= 0 && index < std::ssize(_datas) ? &_datas[static_cast<std::size_t>(index)] : nullptr;
}

float UIViewFriends_BaseList::GetCellViewSize(engine::ListView&, int index) {
    // The index must be within _datas, because At returns null for any other and the result is
    // dereferenced here and in GetCellView.
    const Entry& entry = *At(index);
    return entry.Friend ? RowHeight : entry.Header.empty() ? GapHeight : HeaderHeight;
}

engine::ListCell* UIViewFriends_BaseList::GetCellView(engine::ListView& list, int index) {
    const Entry& entry = *At(index);
    if (!entry.Friend) {
        auto* const header = dynamic_cast<UIItem_FriendSeparator*>(list.GetCell(*headerTemplate_));
        if (header) header->SetView(entry.Header);
        return header;
    }
    auto* const row = dynamic_cast<UIItem_Friends*>(list.GetCell(*rowTemplate_));
    // The row gets a reference to this list along with the person, so that its buttons can call
    // back into it.
    if (row) row->SetView(*this, *entry.Friend);
    return row;
}

// --- Becoming friends -----------------------------------------------------------------------------------

void UIViewFriends_BaseList::RequestFriend(const ListedFriend& listed) {
    base::Start(GetLife(), Ask(listed, IsSearch()));
}

// The person is taken by value, since the row that passed him may show somebody else before the
// answer arrives. Players are asked with their whole record, villagers by id alone.
base::Task<> UIViewFriends_BaseList::Ask(ListedFriend listed, bool fromSearch) {
    const int id = RecordOf(listed).UniqueID;
    const auto* const player = std::get_if<DataFriend>(&listed);
    if (player ? co_await actions_->Ask(*player, fromSearch) : co_await actions_->Ask(id)) RemoveData(id);
}

void UIViewFriends_BaseList::CancelRequest(int id) {
    base::Start(GetLife(), Do(Deed::Cancel, id));
}
void UIViewFriends_BaseList::AcceptFriend(int id) {
    base::Start(GetLife(), Do(Deed::Accept, id));
}
void UIViewFriends_BaseList::RejectFriend(int id) {
    base::Start(GetLife(), Do(Deed::Reject, id));
}

void UIViewFriends_BaseList::RemoveFriend(const ListedFriend& listed) {
    const FriendRecord& record = RecordOf(listed);
    // The id is copied for the callback below, which may run when the row's record is gone.
    const int id = record.UniqueID;
    // No question appears when the actions find nobody under this id.
    if (!actions_->Friend(id)) return;
    if (id >= 0) AppEventManager::LogEvent_FRIENDS_DELETE(record.LatestAccessTime);
    const std::string question = GameUtils::LocFormat("UIDescKey_RemoveFriend", {ShownName(listed)});
    UIViewRequest::Instance->DialogForget(question, "UIFriends_DeleteFriend", "Dialog_OK", "Text_Cancel",
                                          [this, id] { base::Start(GetLife(), Do(Deed::Remove, id)); });
}

// Even what was not done may show that the list is out of date.
base::Task<> UIViewFriends_BaseList::Do(Deed deed, int id) {
    // Only the chosen branch is awaited; whatever is not Cancel, Accept or Reject ends in Remove.
    const bool isDone = deed == Deed::Cancel   ? co_await actions_->CancelAsking(id)
                        : deed == Deed::Accept ? co_await actions_->Accept(id)
                        : deed == Deed::Reject ? co_await actions_->Reject(id)
                                               : co_await actions_->Remove(id);
    if (isDone) RemoveData(id);
    // These two deeds change who is a friend, so the list in the friends window is reloaded as
    // well.
    if (isDone && (deed == Deed::Accept || deed == Deed::Remove)) UIViewFriends::Instance->ReloadData();
    co_await SetViewAsync();
}

void UIViewFriends_BaseList::Members(base::MembersOf<UIViewFriends_BaseList>& list) {
    list.Add("Scroller", &UIViewFriends_BaseList::_scroller)
        .Add("RowTemplate", &UIViewFriends_BaseList::rowTemplate_)
        .Add("HeaderTemplate", &UIViewFriends_BaseList::headerTemplate_)
        .Add("TextEmpty", &UIViewFriends_BaseList::textEmpty_)
        .Add("EmptyTerm", &UIViewFriends_BaseList::emptyTerm_);
}

}  // namespace QX
