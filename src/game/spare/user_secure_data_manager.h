#pragma once

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>

#include "base/members.h"
#include "engine/core/component.h"
#include "platform/key_value_store.h"

namespace QX {

// A small store of texts in a file of its own, for scenes that carry one. What is set can be read at once,
// and goes to the device on Commit and whenever the game is left. Numbers are texts that read the same in
// every country.
class UserSecureDataManager : public engine::Component {
  public:
    void Init();  // opens the file; nothing can be read before
    bool IsAvailable() const { return file_ != nullptr; }

    std::optional<std::string> GetData(const std::string& key);
    int GetData_Int(const std::string& key, int defaultValue);
    std::int64_t GetData_Long(const std::string& key, std::int64_t defaultValue);
    double GetData_Double(const std::string& key, double defaultValue);
    float GetData_Float(const std::string& key, float defaultValue);

    void SetData(const std::string& key, const std::string& data);
    void SetData(const std::string& key, const char* data) { SetData(key, std::string(data)); }
    void SetData(const std::string& key, std::int64_t data);
    void SetData(const std::string& key, int data) { SetData(key, std::int64_t{data}); }
    void SetData(const std::string& key, double data);
    void SetData(const std::string& key, float data);

    void Commit();

    void OnCreated() override;

  private:
    std::string savePath_;  // may change; a file that is open stays the same
    std::unique_ptr<platform::KeyValueStore> file_;
    std::map<std::string, std::string> bufferData_;  // read or set since Init
    std::set<std::string> unsaved_;
};

}  // namespace QX
