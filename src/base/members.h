#pragma once

#include <bit>
#include <cstddef>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "base/json_codec.h"
#include "base/json_value.h"

namespace base {

// How a value of one type is written and read, whatever record it stands in: compiled once for all members
// of its type.
struct ValueKind {
    bool (*IsNull)(const void* value);
    void (*Write)(JsonWriter& writer, const void* value);
    void (*Read)(const JsonValue& value, void* target);
};

template <class Value>
struct KindFunctions {
    static bool IsNull(const void* value) { return HoldsNothing(*static_cast<const Value*>(value)); }
    static bool IsEmpty(const void* value) { return static_cast<const Value*>(value)->empty(); }
    static void Write(JsonWriter& writer, const void* value) {
        // Some authored fields are only ever read.
        if constexpr (requires(const Value& known) { JsonCodec<Value>::Write(writer, known); })
            JsonCodec<Value>::Write(writer, *static_cast<const Value*>(value));
        else
            writer.Null();
    }
    static void Read(const JsonValue& value, void* target) {
        JsonCodec<Value>::Read(value, *static_cast<Value*>(target));
    }
    static void ReadAnew(const JsonValue& value, void* target) {
        Value fresh{};
        JsonCodec<Value>::Read(value, fresh);
        *static_cast<Value*>(target) = std::move(fresh);
    }
    static void ReadWhereAllowed(const JsonValue& value, void* target) {
        if (value.Options().SetReadOnly || HoldsFillable(*static_cast<Value*>(target))) Read(value, target);
    }
};

template <class Value>
const ValueKind& KindOf() {
    using Functions = KindFunctions<Value>;
    static constexpr ValueKind kind{Functions::IsNull, Functions::Write, Functions::Read};
    return kind;
}
// The commonest ones need not be compiled again in every file.
template <>
const ValueKind& KindOf<bool>();
template <>
const ValueKind& KindOf<int>();
template <>
const ValueKind& KindOf<float>();
template <>
const ValueKind& KindOf<std::string>();
template <>
const ValueKind& KindOf<std::vector<int>>();
template <>
const ValueKind& KindOf<std::vector<std::string>>();

// The members of a record, in the order in which they are written. One such list serves the saved document,
// the rows of the game-data tables and the authored fields of components. It knows its record as an address
// only, so that a record's header needs no more than a declaration:
//
//   struct MailDataLocal {
//       int Mid = 0;
//       ReactiveProperty<int> Count;
//       static void Members(base::MembersOf<MailDataLocal>& list);
//   };
//   void MailDataLocal::Members(base::MembersOf<MailDataLocal>& list) {          // in the .cpp
//       list.Add("Mid", &MailDataLocal::Mid)
//           .Add("Count", &MailDataLocal::Count)
//           .AfterRead(&MailDataLocal::OnAfterRead);
//   }
//
// Reading: keys in any order; a missing key or a null leaves the member as the constructor made it; lists and
// maps that the constructor filled are added to. Writing: members that hold nothing are left out.
class MemberTable {
  public:
    struct Member {
        std::string Name;
        std::ptrdiff_t Place;  // from the record's address to its value
        const ValueKind* Kind;

        bool IsNull(const void* record) const { return Kind->IsNull(At(record)); }
        void Write(const void* record, JsonWriter& writer) const { Kind->Write(writer, At(record)); }
        void Read(void* record, const JsonValue& value) const {
            Kind->Read(value, static_cast<char*>(record) + Place);
        }

      private:
        const void* At(const void* record) const { return static_cast<const char*>(record) + Place; }
    };
    using Hook = std::function<void(void* record)>;

    MemberTable();
    MemberTable(MemberTable&&) noexcept;
    ~MemberTable();

    const Member* Find(std::string_view name) const;
    const std::vector<Member>& All() const;  // in their order

    // The address must be that of the record type for which the table was made, not of a base of it.
    void Read(const JsonValue& value, void* record) const;
    void Write(const void* record, JsonWriter& writer) const;

  private:
    template <class Record>
    friend class MembersOf;
    struct Lists;

    void Add(std::string_view name, std::ptrdiff_t place, const ValueKind& kind);
    void Inherit(const MemberTable& base, std::ptrdiff_t place);
    void AddBeforeWrite(Hook hook);
    void AddAfterRead(Hook hook);
    void KeepUnknown(std::ptrdiff_t place);

    std::unique_ptr<Lists> lists_;
};

// Collects the members of a record type. A name is the key in the text, whatever the member is called.
template <class Record>
class MembersOf {
  public:
    explicit MembersOf(MemberTable& table) : table_(table) {}

    template <class Value, class Owner>
    MembersOf& Add(std::string_view name, Value Owner::* member) {
        return AddKind(name, member, KindOf<Value>());
    }

    // A list of fixed places: what is read replaces it instead of being added behind its elements.
    template <class Value, class Owner>
    MembersOf& AddArray(std::string_view name, Value Owner::* member) {
        using Functions = KindFunctions<Value>;
        static constexpr ValueKind kind{Functions::IsNull, Functions::Write, Functions::ReadAnew};
        return AddKind(name, member, kind);
    }

    // A text or collection that is left out while it is empty.
    template <class Value, class Owner>
    MembersOf& AddUnlessEmpty(std::string_view name, Value Owner::* member) {
        using Functions = KindFunctions<Value>;
        static constexpr ValueKind kind{Functions::IsEmpty, Functions::Write, Functions::Read};
        return AddKind(name, member, kind);
    }

    // A property that only its record sets: written; set on reading only when the reader's options say so.
    // What it holds already is filled all the same.
    template <class Value, class Owner>
    MembersOf& AddReadOnly(std::string_view name, Value Owner::* member) {
        using Functions = KindFunctions<Value>;
        static constexpr ValueKind kind{Functions::IsNull, Functions::Write, Functions::ReadWhereAllowed};
        return AddKind(name, member, kind);
    }

    // Written only: the result of a method.
    template <auto Getter>
    MembersOf& AddComputed(std::string_view name) {
        static constexpr ValueKind kind{
            [](const void*) { return false; },
            [](JsonWriter& writer, const void* record) {
                const auto& value = (static_cast<const Record*>(record)->*Getter)();
                JsonCodec<std::remove_cvref_t<decltype(value)>>::Write(writer, value);
            },
            [](const JsonValue&, void*) {}};
        table_.Add(name, 0, kind);
        return *this;
    }

    // The members and hooks of a base record, at this place: usually last, behind the record's own.
    template <class Base>
    MembersOf& Inherit() {
        const auto start = std::bit_cast<char Base::*>(std::ptrdiff_t{0});
        table_.Inherit(TableOf(Base::Members), PlaceOf(start));
        return *this;
    }

    template <class Owner>
    MembersOf& BeforeWrite(void (Owner::*hook)()) {
        table_.AddBeforeWrite([hook](void* record) { (static_cast<Record*>(record)->*hook)(); });
        return *this;
    }

    // Runs when the record is complete; records inside it have run theirs by then.
    template <class Owner>
    MembersOf& AfterRead(void (Owner::*hook)()) {
        table_.AddAfterRead([hook](void* record) { (static_cast<Record*>(record)->*hook)(); });
        return *this;
    }

    template <class Owner>
    MembersOf& KeepUnknown(UnknownMembers Owner::* member) {
        table_.KeepUnknown(PlaceOf(member));
        return *this;
    }

  private:
    // A pointer to a member is, on this platform, its distance from the start of the record. The conversion
    // adds the distance of the base that declares it.
    template <class Value, class Owner>
    static std::ptrdiff_t PlaceOf(Value Owner::* member) {
        Value Record::* const own = member;
        return std::bit_cast<std::ptrdiff_t>(own);
    }

    template <class Value, class Owner>
    MembersOf& AddKind(std::string_view name, Value Owner::* member, const ValueKind& kind) {
        table_.Add(name, PlaceOf(member), kind);
        return *this;
    }

    MemberTable& table_;
};

template <class T>
const MemberTable& TableOf(void (*listMembers)(MembersOf<T>&)) {
    static const MemberTable table = [listMembers] {
        MemberTable made;
        MembersOf<T> list(made);
        listMembers(list);
        return made;
    }();
    return table;
}

}  // namespace base
