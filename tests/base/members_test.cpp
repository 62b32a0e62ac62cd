/*
 * Tests how records travel to and from JSON through their Members tables. Each record lists its
 * fields once, and that list gives the names, the order of writing and the places for reading.
 * Garden also has hooks before writing and after reading, and keeps names that no field claims in
 * Unknown, to be written back. Its defaults are mostly not empty, so a test can tell filled from
 * replaced. Errors carry the path to the value.
 */
#include "base/members.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "base/json.h"
#include "base/reactive.h"

namespace {

using namespace base;

#define FRUITS(X) \
    X(Apple, 1)   \
    X(Pear, 2)
// The list gives the values their names, which JSON uses for map keys; a plain member is written
// as its number: "Best":1 beside "Apple":5.
BASE_ENUM(Fruit, FRUITS)

struct Tree {
    int Height = 3;
    std::optional<int> Age;
    static void Members(MembersOf<Tree>& list);
};
void Tree::Members(MembersOf<Tree>& list) {
    list.Add("Height", &Tree::Height).Add("7", &Tree::Age);
}

struct Garden {
    float Width = 0;
    std::string Name = "here";
    Fruit Best = Fruit::Apple;
    DateTime Opened;
    std::vector<int> Days{1};
    std::vector<int> Slots{0, 0, 0};
    std::map<Fruit, int> Stock{{Fruit::Apple, 5}, {Fruit::Pear, 6}};
    std::unique_ptr<Tree> Old;
    Tree Young;
    Grid<std::unique_ptr<Tree>> Places;
    std::int64_t Serial = 0;
    int Reads = 0;
    int Writes = 0;
    UnknownMembers Unknown;

    // Copies from the inner record, which shows whether that was filled before the hook ran.
    void OnRead() { Reads = Young.Height; }
    void OnWrite() { ++Writes; }
    static void Members(MembersOf<Garden>& list);
};
void Garden::Members(MembersOf<Garden>& list) {
    list.Add("Width", &Garden::Width)
        .Add("Name", &Garden::Name)
        .Add("Best", &Garden::Best)
        .Add("Opened", &Garden::Opened)
        .Add("Days", &Garden::Days)
        .AddArray("Slots", &Garden::Slots)
        .Add("Stock", &Garden::Stock)
        .Add("Old", &Garden::Old)
        .Add("Young", &Garden::Young)
        .Add("Places", &Garden::Places)
        .AddReadOnly("Serial", &Garden::Serial)
        .BeforeWrite(&Garden::OnWrite)
        .AfterRead(&Garden::OnRead)
        .KeepUnknown(&Garden::Unknown);
}

struct Orchard : Garden {
    int Owner = 9;
    static void Members(MembersOf<Orchard>& list);
};
void Orchard::Members(MembersOf<Orchard>& list) {
    // Owner is written before the inherited fields because it is added first; the base's hooks and
    // Unknown come along with Inherit.
    list.Add("Owner", &Orchard::Owner).Inherit<Garden>();
}

TEST(Members, WritesEveryMemberInOrderButNothingThatIsMissing) {
    Garden garden;
    garden.Width = 0.1f;
    garden.Places = Grid<std::unique_ptr<Tree>>(2, 1);
    garden.Places.At(1, 0) = std::make_unique<Tree>(Tree{4, 8});
    // Old is null and Young has no Age, so both are left out, but an empty place in a Grid is
    // written as null to keep positions. The outer list follows the first index: At(1, 0) lies in
    // its second element.
    EXPECT_EQ(
        ToJson(garden),
        R"({"Width":0.1,"Name":"here","Best":1,"Opened":"0001-01-01T00:00:00","Days":[1],"Slots":[0,0,0],)"
        R"("Stock":{"Apple":5,"Pear":6},"Young":{"Height":3},"Places":[[null],[{"Height":4,"7":8}]],"Serial":0})");
    EXPECT_EQ(garden.Writes, 1);
}

TEST(Members, FillsWhatTheConstructorMadeAndReplacesArrays) {
    const Garden garden = FromJson<Garden>(
        R"({"Young":{"7":2,"Height":11},"Name":null,"Days":[2],"Slots":[4],"Stock":{"Pear":1,"3":7},
            "Old":{},"Best":"Pear","Serial":5})");
    EXPECT_EQ(garden.Young.Height, 11);
    EXPECT_EQ(garden.Young.Age, 2);
    EXPECT_EQ(garden.Name, "here");
    // Days was listed with Add and grows from {1} to {1, 2}; Slots was listed with AddArray and is
    // replaced.
    EXPECT_THAT(garden.Days, testing::ElementsAre(1, 2));
    EXPECT_THAT(garden.Slots, testing::ElementsAre(4));
    // Apple keeps the constructor's 5, and the key "3", which names no Fruit, is read as a number.
    EXPECT_EQ(garden.Stock, (std::map<Fruit, int>{{Fruit::Apple, 5}, {Fruit::Pear, 1}, {Fruit(3), 7}}));
    ASSERT_NE(garden.Old, nullptr);
    EXPECT_EQ(garden.Best, Fruit::Pear);
    EXPECT_EQ(garden.Serial, 0) << "only its record sets it";
    EXPECT_EQ(garden.Reads, 11) << "the hook sees the inner records complete";
    EXPECT_EQ(FromJson<Garden>(R"({"Serial":5})", {.SetReadOnly = true}).Serial, 5);
}

TEST(Members, GivesBackWhatANewerBuildWrote) {
    const std::string text =
        R"({"Later":{"a":[1.50,null]},"Stock":{"Mango":[3],"Pear":1},"Best":77,"$type":"Garden"})";
    const std::string written = ToJson(FromJson<Garden>(text));
    EXPECT_THAT(written, testing::HasSubstr(R"("Best":77)"));
    EXPECT_THAT(written, testing::HasSubstr(R"("Stock":{"Apple":5,"Pear":1,"Mango":[3]})"));
    // The text ends with Later, so "$type", which followed it, is not written after it; 1.50 keeps
    // its last zero, which a parsed number would lose.
    EXPECT_THAT(written, testing::EndsWith(R"("Later":{"a":[1.50,null]}})"));
    EXPECT_THAT(ToJson(FromJson<Garden>(written)), testing::EndsWith(R"("Later":{"a":[1.50,null]}})"));
}

TEST(Members, OneBrokenCharacterSpoilsNothingElse) {
    const std::pair<std::string, std::string> cases[] = {
        {"Ada \\ud83c", "Ada \uFFFD"},
        {"\\udf3b Ada", "\uFFFD Ada"},
        {"\\ud83c\\ud83c\\udf3b", "\uFFFD\U0001F33B"},
        {"\xff\xfe \xf0\x9f\x8c", "\uFFFD\uFFFD \uFFFD"},
        {"\t\\\\ud83c \\\"\n", "\uFFFD\\ud83c \"\uFFFD"},
    };
    for (const auto& [written, read] : cases) {
        // Width follows the broken text, so reading it shows that the end of the string was found.
        const Garden garden = FromJson<Garden>("{\n\"Name\":\"" + written + "\",\n\"Width\":2}");
        EXPECT_EQ(garden.Name, read);
        EXPECT_EQ(garden.Width, 2);
        EXPECT_EQ(FromJson<Garden>(ToJson(garden)).Name, read);
    }
    EXPECT_THROW(FromJson<Garden>("{\"Name\":\"\xff"), JsonError);
}

TEST(Members, InheritedMembersFollowTheOwnOnes) {
    const Orchard orchard = FromJson<Orchard>(R"({"Owner":2,"Name":"x","Young":{"Height":6},"New":1})");
    EXPECT_EQ(orchard.Reads, 6);
    EXPECT_THAT(ToJson(orchard), testing::StartsWith(R"({"Owner":2,"Width":0,"Name":"x")"));
    EXPECT_THAT(ToJson(orchard), testing::EndsWith(R"("New":1})"));
}

struct Purse {
    ReactiveProperty<int> Gold{5};
    ReactiveProperty<Fruit> Best{Fruit::Pear};
    std::unique_ptr<ReactiveProperty<int>> Later;
    ReactiveCollection<std::shared_ptr<Tree>> Trees;
    ReactiveDictionary<Fruit, int> Seen;
    static void Members(MembersOf<Purse>& list);
};
void Purse::Members(MembersOf<Purse>& list) {
    list.Add("Gold", &Purse::Gold)
        .Add("Best", &Purse::Best)
        .Add("Later", &Purse::Later)
        .Add("Trees", &Purse::Trees)
        .Add("Seen", &Purse::Seen);
}

TEST(Members, ReactiveValuesAreWrittenAsWhatTheyHold) {
    const std::string text = R"({"Gold":7,"Best":1,"Trees":[{"Height":2},null],"Seen":{"Pear":1,"Apple":0}})";
    // Pear stays before Apple, so the dictionary keeps the order of the text, not that of the
    // enum; Later is null and left out.
    EXPECT_EQ(ToJson(FromJson<Purse>(text)), text);
    EXPECT_EQ(FromJson<Purse>(R"({"Later":3,"Gold":null})").Later->Value(), 3);
}

TEST(Members, ASubscriberHearsNothingOfAReadValue) {
    Purse purse;
    int heard = 0;
    const Subscription subscription = purse.Gold.Subscribe([&](int value) { heard = value; });
    const JsonDocument document(R"({"Gold":9})");
    TableOf(Purse::Members).Read(document.Root(), &purse);
    EXPECT_EQ(purse.Gold.Value(), 9);
    // Subscribing reported the current 5; the 9 was stored without a notice.
    EXPECT_EQ(heard, 5);
}

TEST(Members, NamesThePlaceOfAnErrorAndLeavesTheTargetAlone) {
    // The path leads to the innermost value with its index; cut-off text or a wrong outermost
    // value leaves just the source. 99999999999 exceeds an int.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"Young":{"Height":"tall"}})", "f.json: Young.Height"},
        {R"({"Days":[1,2,99999999999]})", "f.json: Days[2]"},
        {R"({"Days":[null]})", "f.json: Days[0]"},
        {R"({"Places":[[null],[null,null]]})", "f.json: Places[1]"},
        {R"({"Opened":"2026-02-30T00:00:00"})", "f.json: Opened"},
        {R"({"Name":"x")", "f.json"},
        {"[]", "f.json"},
    };
    for (const auto& [text, path] : cases) {
        Garden garden;
        try {
            FromJson(text, garden, {.Source = "f.json"});
            FAIL() << text;
        } catch (const JsonError& error) {
            EXPECT_EQ(error.Path(), path) << error.what();
        }
        // Days[2] fails after two good numbers, yet neither may show in the garden.
        EXPECT_EQ(ToJson(garden), ToJson(Garden()));
    }
    // Deep nesting must end in an error before it exhausts the stack.
    EXPECT_THROW(FromJson<std::vector<int>>(std::string(100000, '[')), JsonError);
}

TEST(Members, AuthoredFilesMayHoldNothingUnknown) {
    const JsonReadOptions strict{.Strict = true};
    for (const char* text : {R"({"Nmae":"x"})", R"({"Stock":{"Mango":3}})", R"({"Days":["3"]})"})
        EXPECT_THROW(FromJson<Garden>(text, strict), JsonError) << text;
}

TEST(Members, BrokenBytesNeverStopASave) {
    EXPECT_EQ(ToJson(std::string("a\xff\"\n")), "\"a\xEF\xBF\xBD\\\"\\n\"");
    // JSON has no number for infinity, so it has to be written in a form that reads back.
    EXPECT_EQ(FromJson<float>(ToJson(std::numeric_limits<float>::infinity())),
              std::numeric_limits<float>::infinity());
}

TEST(Members, IndentedTextReadsTheSame) {
    EXPECT_EQ(ToJson(std::map<std::string, std::vector<int>>{{"a", {1, 2}}, {"b", {}}}, JsonStyle::Indented),
              "{\n  \"a\": [\n    1,\n    2\n  ],\n  \"b\": []\n}");
}

}  // namespace

// A value that only its own folder knows, read with help from outside.
struct Tint {
    int Value = 0;
};
// Must be declared before the first use with a Tint, as the language demands of a specialization.
template <>
struct base::JsonCodec<Tint> {
    static void Read(const JsonValue& value, Tint& tint) {
        // ContextAs has to name the type that .Context points to; with palette, "red" gives 7.
        tint.Value = value.ContextAs<std::map<std::string, int>>().at(value.AsText());
    }
};

TEST(Members, OtherFoldersAddKindsOfValues) {
    struct Lamp {
        Tint Shade;
        static void Members(base::MembersOf<Lamp>& list) { list.Add("Shade", &Lamp::Shade); }
    };
    std::map<std::string, int> palette{{"red", 7}};
    EXPECT_EQ(base::FromJson<Lamp>(R"({"Shade":"red"})", {.Context = &palette}).Shade.Value, 7);
}
