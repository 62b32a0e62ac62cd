/*
 * Reads typed values out of one JSON object and remembers which names were asked for. The reading
 * methods put the name into read_ first; OtherNames subtracts that set from the fields present, so
 * RefuseOthers must come after the last read. Complaints go through Fail, which throws with the
 * place in front.
 */
#include "fields.h"

#include <stdexcept>

namespace sound {

using nlohmann::json;

Fields::Fields(const json& object, std::string place) : object_(object), place_(std::move(place)) {
    if (!object_.is_object()) {
        Fail("is not an object");
    }
}

double Fields::Number(const std::string& name, double standard) {
    read_.insert(name);
    if (!Has(name)) {
        return standard;
    }
    if (!object_[name].is_number()) {
        Fail("\"" + name + "\" is not a number");
    }
    return object_[name].get<double>();
}

std::string Fields::Text(const std::string& name, const std::string& standard) {
    read_.insert(name);
    if (!Has(name)) {
        return standard;
    }
    if (!object_[name].is_string()) {
        Fail("\"" + name + "\" is not a text");
    }
    return object_[name].get<std::string>();
}

Fields Fields::Object(const std::string& name) {
    read_.insert(name);
    // The child keeps a read_ of its own, so its leftovers need their own RefuseOthers. A missing
    // field gives an empty child that answers with the standards; one that is not an object makes
    // the constructor throw.
    return {Has(name) ? object_[name] : json::object(), place_ + ": " + name};
}

std::vector<std::string> Fields::Texts(const std::string& name) {
    read_.insert(name);
    std::vector<std::string> texts;
    // A bare text iterates as one element and so counts as a list of one; null gives an empty
    // list.
    for (const json& text : object_.value(name, json::array())) {
        if (!text.is_string()) {
            Fail("\"" + name + "\" is not a list of texts");
        }
        texts.push_back(text.get<std::string>());
    }
    return texts;
}

std::vector<std::string> Fields::OtherNames() const {
    std::vector<std::string> names;
    for (const auto& [name, value] : object_.items()) {
        if (!read_.contains(name)) {
            names.push_back(name);
        }
    }
    return names;
}

void Fields::RefuseOthers() const {
    for (const std::string& name : OtherNames()) {
        Fail("unknown field \"" + name + "\"");
    }
}

void Fields::Fail(const std::string& complaint) const {
    throw std::runtime_error(place_ + ": " + complaint);
}

}  // namespace sound
