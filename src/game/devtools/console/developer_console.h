#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace QX {

// A value that developers edit and actions read.
class ConsoleVariable {
  public:
    ConsoleVariable(std::string name, int value)
        : name_(std::move(name)), isNumber_(true), text_(std::to_string(value)) {}
    ConsoleVariable(std::string name, std::string value) : name_(std::move(name)), text_(std::move(value)) {}

    const std::string& Name() const { return name_; }
    bool Set(const std::string& text);  // false, and nothing changes: a number was expected
    int AsInteger() const { return std::stoi(text_); }
    const std::string& AsText() const { return text_; }

  private:
    std::string name_;
    bool isNumber_ = false;
    std::string text_;
};

struct ConsoleVariables {
    ConsoleVariable questVar{"해당 퀘스트까지 모두 클리어", 1000};
    ConsoleVariable questAreaVar{"해당 구역 Before/After", "FrontGate"};
    ConsoleVariable timeHourVar{"시간값(시간)", 0};
    ConsoleVariable timeMinuteVar{"시간값(분)", 0};

    std::vector<ConsoleVariable*> All() { return {&questVar, &questAreaVar, &timeHourVar, &timeMinuteVar}; }
};

// Named actions that developers run while they play. It exists only after a start with --developer, and lives
// as long as the program; the actions go with those who registered them.
class DeveloperConsole final {
  public:
    static inline DeveloperConsole* Instance = nullptr;
    DeveloperConsole() { Instance = this; }
    ~DeveloperConsole() { Instance = nullptr; }

    struct Action {
        const void* owner;
        std::string name;
        std::function<void()> run;
    };
    // Replaces one of that name.
    void Register(const void* owner, std::string name, std::function<void()> run);
    void Withdraw(const void* owner);
    const std::vector<Action>& Actions() const { return actions_; }
    bool Run(std::string_view name);  // false: there is none

    ConsoleVariables Variables;

  private:
    std::vector<Action> actions_;
};

}  // namespace QX
