/*
 * Counts values for the game server in a file on disk, so that they outlive the run that made
 * them. Add appends one JSON object per line and, once the file has grown enough, has SendToServer
 * bundle the lines into a single event and then calls Delete. The file is the one state they
 * share; an exception on the way also ends with its removal.
 */
#include "game/reports/statistics_buffer.h"

#include <fstream>
#include <sstream>

#include "base/json.h"
#include "base/read_file.h"
#include "game/reports/app_event_manager.h"
#include "game/util/debug.h"
#include "game/util/static_set.h"
#include "platform/data_folder.h"
#include "platform/device_id.h"

namespace QX {

std::filesystem::path StatisticsBuffer::Path() {
    return platform::DataFolder::Path / "Statistics.dat";
}

static std::string LineOf(const std::string& type, int value) {
    base::JsonWriter writer;
    writer.BeginObject();
    writer.Key(type);
    writer.Integer(value);
    writer.Key("AppVersion");
    writer.Text(StaticSet::Version);
    writer.EndObject();
    return writer.Take();
}

void StatisticsBuffer::Add(const std::string& type, int value) {
    if (platform::DataFolder::Path.empty()) return;
    try {
        std::ofstream file(Path(), std::ios::app | std::ios::binary);
        // Throws at once if the file did not open, and later if writing or closing fails.
        file.exceptions(std::ios::failbit | std::ios::badbit);
        // Measured after opening, which creates a missing file, and before writing: at 3071 bytes
        // the new line just stays, at 3072 it goes out with the rest.
        const auto sizeBefore = std::filesystem::file_size(Path());
        file << LineOf(type, value) << '\n';
        // Flushes the new line, so that SendToServer can read it back.
        file.close();
        if (sizeBefore < BufferSize) return;
        SendToServer();
        Delete();
    } catch (const std::exception&) {
        GameUtils::LogException("Counting for the game server");
        Delete();
    }
}

void StatisticsBuffer::SendToServer() {
    base::JsonWriter writer;
    writer.BeginObject();
    writer.Key("device_id");
    writer.Text(platform::DeviceId());
    writer.Key("data");
    writer.BeginArray();
    bool isEmpty = true;
    std::istringstream lines(base::ReadFile(Path()).value_or(""));
    for (std::string line; std::getline(lines, line);) {
        try {
            const base::JsonDocument entry(line);
            if (!entry.Root().IsObject()) continue;
            writer.Raw(entry.Root().ToText());
            isEmpty = false;
        } catch (const base::JsonError&) {  // half a line: the others still count
        }
    }
    writer.EndArray();
    writer.EndObject();
    if (!isEmpty) AppEventManager::PostEvent(writer.Take(), Api);
}

void StatisticsBuffer::Delete() {
    std::error_code ignored;
    std::filesystem::remove(Path(), ignored);
}

}  // namespace QX
