/*
 * Reads and writes records through tables that hold, for each member, a name, a distance in bytes
 * from the record's address and the functions for its type. A table is filled first, by Add,
 * Inherit and the hook functions, and is then used through Read and Write for records of its type.
 * Unknown members travel along: Read puts them into the record's keeper, and Write tells the
 * JsonWriter where to find them.
 */
#include "base/members.h"

#include <map>
#include <optional>
#include <tuple>

#include "base/json_node.h"

namespace base {

namespace {

template <class Value>
constexpr ValueKind Common{KindFunctions<Value>::IsNull, KindFunctions<Value>::Write,
                           KindFunctions<Value>::Read};

}  // namespace

template <>
const ValueKind& KindOf<bool>() {
    return Common<bool>;
}
template <>
const ValueKind& KindOf<int>() {
    return Common<int>;
}
template <>
const ValueKind& KindOf<float>() {
    return Common<float>;
}
template <>
const ValueKind& KindOf<std::string>() {
    return Common<std::string>;
}
template <>
const ValueKind& KindOf<std::vector<int>>() {
    return Common<std::vector<int>>;
}
template <>
const ValueKind& KindOf<std::vector<std::string>>() {
    return Common<std::vector<std::string>>;
}

// The vector holds the order of writing, the map finds a name's index in it. Indices stay right
// when the vector grows, where pointers would not. std::less<> lets Find search with a string_view
// without making a string.
struct MemberTable::Lists {
    struct PlacedHook {
        std::ptrdiff_t place;  // of the base record that it belongs to
        Hook call;
        void operator()(void* record) const { call(static_cast<char*>(record) + place); }
    };

    std::vector<Member> members;
    std::map<std::string, std::size_t, std::less<>> positions;
    std::vector<PlacedHook> beforeWrite, afterRead;
    std::optional<std::ptrdiff_t> unknown;

    UnknownMembers* Unknown(void* record) const {
        if (!unknown) return nullptr;
        return reinterpret_cast<UnknownMembers*>(static_cast<char*>(record) + *unknown);
    }
};

MemberTable::MemberTable() : lists_(std::make_unique<Lists>()) {}
// Defaulted here and not in the header, because unique_ptr can destroy Lists only where the type
// is complete.
MemberTable::MemberTable(MemberTable&&) noexcept = default;
MemberTable::~MemberTable() = default;

void MemberTable::Add(std::string_view name, std::ptrdiff_t place, const ValueKind& kind) {
    // Of two equal names the first keeps its position, so Find prefers a record's own member to an
    // inherited one that is listed later.
    lists_->positions.try_emplace(std::string(name), lists_->members.size());
    lists_->members.push_back({std::string(name), place, &kind});
}

void MemberTable::Inherit(const MemberTable& base, std::ptrdiff_t place) {
    const Lists& other = *base.lists_;
    // Places add up: a member at 8 in a base that starts at 16 gets 24 here. The hooks are shifted
    // alike, so each still receives the address of its own base.
    for (const Member& member : other.members) Add(member.Name, place + member.Place, *member.Kind);
    for (const auto& [own, call] : other.beforeWrite) lists_->beforeWrite.push_back({place + own, call});
    for (const auto& [own, call] : other.afterRead) lists_->afterRead.push_back({place + own, call});
    if (other.unknown) KeepUnknown(place + *other.unknown);
}

void MemberTable::AddBeforeWrite(Hook hook) {
    lists_->beforeWrite.push_back({0, std::move(hook)});
}
void MemberTable::AddAfterRead(Hook hook) {
    lists_->afterRead.push_back({0, std::move(hook)});
}
void MemberTable::KeepUnknown(std::ptrdiff_t place) {
    lists_->unknown = place;
}

const MemberTable::Member* MemberTable::Find(std::string_view name) const {
    const auto found = lists_->positions.find(name);
    return found == lists_->positions.end() ? nullptr : &lists_->members[found->second];
}

const std::vector<MemberTable::Member>& MemberTable::All() const {
    return lists_->members;
}

void MemberTable::Read(const JsonValue& value, void* record) const {
    value.ExpectObject();
    UnknownMembers* keeper = lists_->Unknown(record);
    JsonReading& reading = *value.reading_;
    // Reading a member may lead back into this function for a record inside it, so the caller's
    // values are put back after the loop.
    const auto outer = std::pair(reading.Member, reading.Keeper);
    for (const JsonNode& child : value.node_->Children) {
        const JsonValue entry(&child, &reading);
        if (const Member* member = Find(child.Key)) {
            reading.Member = &child;
            reading.Keeper = keeper;
            // A null leaves the member untouched, but its key counts as known: it neither fails in
            // strict mode nor goes to the keeper.
            if (!entry.IsNull()) member->Read(record, entry);
        } else if (value.Options().Strict) {
            entry.Fail("unknown member");
        } else if (keeper != nullptr && child.Key != "$type") {
            // The empty member name marks entries of the record itself; Write asks for them with
            // the same empty name.
            keeper->Entries.push_back({"", child.Key, entry.ToText()});
        }
    }
    std::tie(reading.Member, reading.Keeper) = outer;
    for (const auto& hook : lists_->afterRead) hook(record);
}

void MemberTable::Write(const void* record, JsonWriter& writer) const {
    // The hook brings the record up to date before it is looked at; no record is ever a constant object.
    void* changeable = const_cast<void*>(record);
    // Before everything else, so that IsNull and the keeper already show what the hooks changed.
    for (const auto& hook : lists_->beforeWrite) hook(changeable);
    const UnknownMembers* kept = lists_->Unknown(changeable);
    writer.BeginObject();
    for (const Member& member : lists_->members) {
        if (member.IsNull(record)) continue;
        writer.Key(member.Name);
        // The first bracket that the member opens takes this, and EndObject then adds the entries
        // kept under the member's name.
        writer.pending_ = {kept, member.Name};
        member.Write(record, writer);
        // A number or text opens no bracket and leaves pending_ set; without this a later,
        // unrelated bracket could take it.
        writer.pending_ = {};
    }
    // The writer adds the unknown members themselves when the object ends.
    if (kept != nullptr) writer.open_.back() = {kept, ""};
    writer.EndObject();
}

void ReadRecord(const MemberTable& table, const JsonValue& value, void* record) {
    table.Read(value, record);
}

void WriteRecord(const MemberTable& table, JsonWriter& writer, const void* record) {
    table.Write(record, writer);
}

}  // namespace base
