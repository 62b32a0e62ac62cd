/*
 * Puts a tag in front of messages and hands them to the base log while the shared switch is on.
 * TLog and ZDLBehaviour each hold a tag, and their format overloads fill in the values and then go
 * through the plain ones.
 */
#include "game/legacy/framework/log.h"

#include "base/log.h"
#include "base/type_name.h"

namespace Legacy {

static std::string Line(std::string_view tag, std::string_view message) {
    return "[" + std::string(tag) + "] " + std::string(message);
}

void SharedLogger::Info(std::string_view tag, std::string_view message) {
    if (IsEnabled) base::LogInfo(Line(tag, message));
}
void SharedLogger::Error(std::string_view tag, std::string_view message) {
    if (IsEnabled) base::LogError(Line(tag, message));
}

TLog::TLog(std::string tag, bool isLogEnabled)
    : sTag_(tag.empty() ? base::TypeName(typeid(TLog)) : std::move(tag)) {
    SharedLogger::IsEnabled = isLogEnabled;
}

void TLog::LogError(std::string_view format, const std::vector<base::FormatValue>& values) const {
    // The values are formatted even while the log is off, because the switch is only looked at in
    // SharedLogger.
    LogError(base::Format(format, values));
}

void ZDLBehaviour::OnCreated() {
    // The dynamic type is named here, so a derived component logs under its own class.
    InitLog(base::TypeName(typeid(*this)), true);
}

void ZDLBehaviour::InitLog(std::string tag, bool isLogEnabled) {
    sTag_ = std::move(tag);
    SharedLogger::IsEnabled = isLogEnabled;
}

void ZDLBehaviour::Log(std::string_view format, const std::vector<base::FormatValue>& values) const {
    Log(base::Format(format, values));
}
void ZDLBehaviour::LogError(std::string_view format, const std::vector<base::FormatValue>& values) const {
    LogError(base::Format(format, values));
}

}  // namespace Legacy
