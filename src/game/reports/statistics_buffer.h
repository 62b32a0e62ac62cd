#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

namespace QX {

// Collects what the game server counts in a file, a line each, and sends all of it when the file has grown.
// It is lost when the server does not get it: nobody waits for statistics.
class StatisticsBuffer {
  public:
    static constexpr std::uintmax_t BufferSize = 3072;  // bytes
    static constexpr const char* Api = "tracker/statistics_bundle";
    static std::filesystem::path Path();

    static void Add(const std::string& type, int value);
    static void SendToServer();
    static void Delete();
};

}  // namespace QX
