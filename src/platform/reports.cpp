/*
 * Writes each event as one JSON object on its own line, and reports at once that no dependency is
 * missing.
 */
#include "platform/reports.h"

#include <fstream>

#include "base/json_value.h"

namespace platform {

base::Completion<std::string> Analytics::CheckAndFixDependencies() {
    const base::Completion<std::string> allThere;
    allThere.Set("");
    return allThere;
}

void FileAnalytics::Write(const std::string& name, const Parameters& parameters) const {
    base::JsonWriter line;
    line.BeginObject();
    line.Key("event");
    line.Text(name);
    for (const auto& [key, value] : parameters) {
        line.Key(key);
        line.Text(value);
    }
    line.EndObject();
    // Opened and closed for each line, so earlier lines are already handed over if the program
    // crashes.
    std::ofstream(file_, std::ios::app) << line.Take() << '\n';
}

}  // namespace platform
