#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "base/json_codec.h"
#include "base/json_value.h"

namespace base {

// The members of a record, in the order in which they are written. One such list serves the saved document,
// the rows of the game-data tables and the authored fields of components. It knows its record as an address
// only, so that a record's header needs no more than a declaration:
//
//   struct MailDataLocal {
//       int Mid = 0;
//       ReactiveProperty<int> Count;
//       static const base::MemberTable& Members();
//   };
//   const base::MemberTable& MailDataLocal::Members() {          // in the .cpp
//       static const base::MemberTable table = base::MembersOf<MailDataLocal>()
//           .Add("Mid", &MailDataLocal::Mid)
//           .Add("Count", &MailDataLocal::Count)
//           .AfterRead(&MailDataLocal::OnAfterRead)
//           .Table();
//       return table;
//   }
//
// Reading: keys in any order; a missing key or a null leaves the member as the constructor made it; lists and
// maps that the constructor filled are added to. Writing: members that hold nothing are left out.
class MemberTable {
  public:
    struct Member {
        std::string Name;
        std::function<bool(const void* record)> IsNull;
        std::function<void(const void* record, JsonWriter& writer)> Write;
        std::function<void(void* record, const JsonValue& value)> Read;
    };

    const std::vector<Member>& Members() const { return members_; }
    const Member* Find(std::string_view name) const;

    // The address must be that of the record type for which the table was made, not of a base of it.
    void Read(const JsonValue& value, void* record) const;
    void Write(const void* record, JsonWriter& writer) const;

  private:
    template <class Record>
    friend class MembersOf;

    std::vector<Member> members_;
    std::unordered_map<std::string_view, std::size_t> positions_;
    std::vector<std::function<void(void*)>> beforeWrite_;
    std::vector<std::function<void(void*)>> afterRead_;
    std::function<UnknownMembers*(void*)> unknown_;
};

// Collects the members of a record type. A name is the key in the text, whatever the member is called.
template <class Record>
class MembersOf {
  public:
    template <class Value, class Owner>
    MembersOf& Add(std::string name, Value Owner::* member) {
        return AddMember(std::move(name), member, [member](void* record, const JsonValue& value) {
            JsonCodec<Value>::Read(value, static_cast<Record*>(record)->*member);
        });
    }

    // A list of fixed places: what is read replaces it instead of being added behind its elements.
    template <class Value, class Owner>
    MembersOf& AddArray(std::string name, Value Owner::* member) {
        return AddMember(std::move(name), member, [member](void* record, const JsonValue& value) {
            Value fresh{};
            JsonCodec<Value>::Read(value, fresh);
            static_cast<Record*>(record)->*member = std::move(fresh);
        });
    }

    // A text or collection that is left out while it is empty.
    template <class Value, class Owner>
    MembersOf& AddUnlessEmpty(std::string name, Value Owner::* member) {
        Add(std::move(name), member);
        table_.members_.back().IsNull = [member](const void* record) {
            return (static_cast<const Record*>(record)->*member).empty();
        };
        return *this;
    }

    // A property that only its record sets: written; set on reading only when the reader's options say so.
    // What it holds already is filled all the same.
    template <class Value, class Owner>
    MembersOf& AddReadOnly(std::string name, Value Owner::* member) {
        return AddMember(std::move(name), member, [member](void* record, const JsonValue& value) {
            Value& target = static_cast<Record*>(record)->*member;
            if (value.Options().SetReadOnly || HoldsFillable(target)) JsonCodec<Value>::Read(value, target);
        });
    }

    // Written only: the result of a method.
    template <class Value, class Owner>
    MembersOf& AddComputed(std::string name, Value (Owner::*getter)() const) {
        using Plain = std::remove_cvref_t<Value>;
        return AddErased({std::move(name), [](const void*) { return false; },
                          [getter](const void* record, JsonWriter& writer) {
                              JsonCodec<Plain>::Write(writer,
                                                      (static_cast<const Record*>(record)->*getter)());
                          },
                          [](void*, const JsonValue&) {}});
    }

    // The members and hooks of a base record, at this place: usually last, behind the record's own.
    template <class Base>
    MembersOf& Inherit() {
        const MemberTable& inherited = Base::Members();
        for (const MemberTable::Member& member : inherited.members_) AddErased(Adapt<Base>(member));
        for (const auto& hook : inherited.beforeWrite_)
            table_.beforeWrite_.push_back([hook](void* record) { hook(Up<Base>(record)); });
        for (const auto& hook : inherited.afterRead_)
            table_.afterRead_.push_back([hook](void* record) { hook(Up<Base>(record)); });
        if (const auto& unknown = inherited.unknown_)
            table_.unknown_ = [unknown](void* record) { return unknown(Up<Base>(record)); };
        return *this;
    }

    template <class Owner>
    MembersOf& BeforeWrite(void (Owner::*hook)()) {
        table_.beforeWrite_.push_back([hook](void* record) { (static_cast<Record*>(record)->*hook)(); });
        return *this;
    }

    // Runs when the record is complete; records inside it have run theirs by then.
    template <class Owner>
    MembersOf& AfterRead(void (Owner::*hook)()) {
        table_.afterRead_.push_back([hook](void* record) { (static_cast<Record*>(record)->*hook)(); });
        return *this;
    }

    template <class Owner>
    MembersOf& KeepUnknown(UnknownMembers Owner::* member) {
        table_.unknown_ = [member](void* record) { return &(static_cast<Record*>(record)->*member); };
        return *this;
    }

    // Ends the list.
    MemberTable Table() {
        for (std::size_t i = 0; i < table_.members_.size(); ++i)
            table_.positions_.try_emplace(table_.members_[i].Name, i);
        return std::move(table_);
    }

  private:
    template <class Base>
    static Base* Up(void* record) {
        return static_cast<Record*>(record);
    }

    // Some authored fields are only ever read.
    template <class Value>
    static void WriteWhereWritable(JsonWriter& writer, const Value& value) {
        if constexpr (requires { JsonCodec<Value>::Write(writer, value); })
            JsonCodec<Value>::Write(writer, value);
        else
            writer.Null();
    }

    template <class Value, class Owner, class Reader>
    MembersOf& AddMember(std::string name, Value Owner::* member, Reader read) {
        return AddErased({std::move(name),
                          [member](const void* record) {
                              return HoldsNothing(static_cast<const Record*>(record)->*member);
                          },
                          [member](const void* record, JsonWriter& writer) {
                              WriteWhereWritable(writer, static_cast<const Record*>(record)->*member);
                          },
                          std::move(read)});
    }

    template <class Base>
    static MemberTable::Member Adapt(const MemberTable::Member& member) {
        const auto constUp = [](const void* record) -> const Base* {
            return static_cast<const Record*>(record);
        };
        return {
            member.Name,
            [isNull = member.IsNull, constUp](const void* record) { return isNull(constUp(record)); },
            [write = member.Write, constUp](const void* record, JsonWriter& writer) {
                write(constUp(record), writer);
            },
            [read = member.Read](void* record, const JsonValue& value) { read(Up<Base>(record), value); }};
    }

    MembersOf& AddErased(MemberTable::Member member) {
        table_.members_.push_back(std::move(member));
        return *this;
    }

    MemberTable table_;
};

}  // namespace base
