#pragma once

#include <map>
#include <string>
#include <vector>

#include <nlohmann/json.hpp>

#include "tests/server/http_server.h"

// What the server of the earlier game does with a message: logs devices in, and takes each message that must
// not be lost once, whatever number of times it arrives before the next login.
class EarlierServer {
  public:
    // What makes no sense gets the status 400.
    HttpServer::Response Answer(const std::string& path, const nlohmann::ordered_json& message);
    // The next answer to a message is this refusal: 442, for example.
    void RefuseNext(int error) { refusal_ = error; }

    // "15235 coins/get 500", in the order in which they were taken.
    const std::vector<std::string>& Taken() const { return taken_; }

  private:
    HttpServer::Response Take(const std::string& path, const nlohmann::ordered_json& message);

    static constexpr int FirstIndex = 15235;  // below it are messages that may be lost

    std::vector<std::string> taken_;
    std::map<std::string, std::string> users_;  // by device
    std::map<std::string, int> lastIndex_;      // by user
    int refusal_ = 0;
};
