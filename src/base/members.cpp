#include "base/members.h"

#include <tuple>

#include "base/json_node.h"

namespace base {

const MemberTable::Member* MemberTable::Find(std::string_view name) const {
    const auto found = positions_.find(name);
    return found == positions_.end() ? nullptr : &members_[found->second];
}

void MemberTable::Read(const JsonValue& value, void* record) const {
    value.ExpectObject();
    UnknownMembers* keeper = unknown_ ? unknown_(record) : nullptr;
    JsonReading& reading = *value.reading_;
    const auto outer = std::pair(reading.Member, reading.Keeper);
    for (const JsonNode& child : value.node_->Children) {
        const JsonValue entry(&child, &reading);
        if (const Member* member = Find(child.Key)) {
            reading.Member = &child;
            reading.Keeper = keeper;
            if (!entry.IsNull()) member->Read(record, entry);
        } else if (value.Options().Strict) {
            entry.Fail("unknown member");
        } else if (keeper != nullptr && child.Key != "$type") {
            keeper->Entries.push_back({"", child.Key, entry.ToText()});
        }
    }
    std::tie(reading.Member, reading.Keeper) = outer;
    for (const auto& hook : afterRead_) hook(record);
}

void MemberTable::Write(const void* record, JsonWriter& writer) const {
    // The hook brings the record up to date before it is looked at; no record is ever a constant object.
    void* changeable = const_cast<void*>(record);
    for (const auto& hook : beforeWrite_) hook(changeable);
    const UnknownMembers* kept = unknown_ ? unknown_(changeable) : nullptr;
    writer.BeginObject();
    for (const Member& member : members_) {
        if (member.IsNull(record)) continue;
        writer.Key(member.Name);
        writer.pending_ = {kept, member.Name};
        member.Write(record, writer);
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
