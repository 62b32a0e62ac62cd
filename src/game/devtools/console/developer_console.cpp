/*
 * Keeps the named actions and checks what is typed for the variables. Actions are registered and
 * withdrawn by owner but run by name, so a name stands for one action at a time.
 */
#include "game/devtools/console/developer_console.h"

#include <algorithm>
#include <charconv>

#include "base/log.h"

namespace QX {

bool ConsoleVariable::Set(const std::string& text) {
    if (isNumber_) {
        int number = 0;
        const char* const end = text.data() + text.size();
        // The whole text must be a number that fits an int, which AsInteger relies on: "12a" stops
        // at the a, while "" and "99999999999" give an error code.
        if (std::from_chars(text.data(), end, number) != std::from_chars_result{end, {}}) return false;
    }
    text_ = text;
    return true;
}

void DeveloperConsole::Register(const void* owner, std::string name, std::function<void()> run) {
    const auto known = std::ranges::find(actions_, name, &Action::name);
    // The entry keeps its place but gets the new owner, so the former owner's Withdraw no longer
    // removes it.
    if (known != actions_.end())
        *known = {owner, std::move(name), std::move(run)};
    else
        actions_.push_back({owner, std::move(name), std::move(run)});
}

void DeveloperConsole::Withdraw(const void* owner) {
    std::erase_if(actions_, [owner](const Action& action) { return action.owner == owner; });
}

bool DeveloperConsole::Run(std::string_view name) {
    const auto found = std::ranges::find(actions_, name, &Action::name);
    if (found == actions_.end()) return false;
    const auto run = found->run;  // it may withdraw itself
    base::RunGuarded("A developer's action", run);
    return true;
}

}  // namespace QX
