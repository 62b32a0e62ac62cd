#pragma once

#include <nlohmann/json.hpp>
#include <set>
#include <string>

namespace sound {

// The fields of one object of a recipe. Every complaint names the place; a misspelt field would silently
// change nothing, so whoever has read all he knows calls RefuseOthers.
class Fields {
  public:
    Fields(const nlohmann::json& object, std::string place);

    double Number(const std::string& name, double standard);
    std::string Text(const std::string& name, const std::string& standard);
    // An empty object when missing.
    Fields Object(const std::string& name);
    std::vector<std::string> Texts(const std::string& name);
    // Names of fields not read yet, for objects whose fields are names of the author's choice.
    std::vector<std::string> OtherNames() const;
    void RefuseOthers() const;

    bool Has(const std::string& name) const { return object_.contains(name); }
    const std::string& Place() const { return place_; }
    [[noreturn]] void Fail(const std::string& complaint) const;

  private:
    nlohmann::json object_;
    std::string place_;
    std::set<std::string> read_;
};

}  // namespace sound
