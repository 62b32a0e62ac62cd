/*
 * Keeps the values of an event under unique keys and renders them either as one JSON object or as
 * pairs of text. The Add overloads turn their argument into one of the variant's types and end in
 * Put. Both renderings walk the same vector and so share its order.
 */
#include "game/reports/event_parameters.h"

#include <algorithm>

namespace QX {

// A repeated key keeps its first place: A=1, B=2, A=3 reads A=3, B=2.
EventParameters& EventParameters::Put(std::string_view key, Value value) {
    const auto known = std::ranges::find(values_, key, &std::pair<std::string, Value>::first);
    if (known == values_.end())
        values_.emplace_back(key, std::move(value));
    else
        known->second = std::move(value);
    return *this;
}

std::string EventParameters::ToJson() const {
    base::JsonWriter writer;
    writer.BeginObject();
    for (const auto& [key, value] : values_) {
        writer.Key(key);
        if (const auto* member = std::get_if<Member>(&value))
            writer.Integer(member->Number);
        else
            std::visit(
                [&writer]<class T>(const T& plain) {
                    // The visit instantiates this for each type of the variant. Member is handled
                    // above, and the check spares it a JsonCodec.
                    if constexpr (!std::is_same_v<T, Member>) base::JsonCodec<T>::Write(writer, plain);
                },
                value);
    }
    writer.EndObject();
    return writer.Take();
}

std::vector<std::pair<std::string, std::string>> EventParameters::ToTexts() const {
    struct Text {
        std::string operator()(std::int64_t number) const { return std::to_string(number); }
        // std::to_string would turn 0.5 into 0.500000.
        std::string operator()(float number) const { return base::ToJson(number); }
        std::string operator()(const std::string& text) const { return text; }
        std::string operator()(const base::DateTime& time) const { return time.ToIsoText(); }
        std::string operator()(const Member& member) const { return member.Name; }
    };
    std::vector<std::pair<std::string, std::string>> texts;
    for (const auto& [key, value] : values_) texts.emplace_back(key, std::visit(Text(), value));
    return texts;
}

}  // namespace QX
