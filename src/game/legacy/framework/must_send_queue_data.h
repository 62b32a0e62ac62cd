#pragma once

#include <string>
#include <vector>

#include "game/legacy/framework/network_core.h"

namespace Legacy {

// How both files of the must-send queue are written: one holds the messages, the other their types.
struct TestJSon {
    std::vector<std::string> eventList;
    static void Members(base::MembersOf<TestJSon>& list);
};

namespace MustSendQueueData {

// What can be read up to the first fault.
NetworkCore::MustSendQueue ToDic(const std::string& messages, const std::string& typeNames);
std::string GetJSonString(const NetworkCore::MustSendQueue& queue, std::vector<std::string>& typeList);

}  // namespace MustSendQueueData

// The two files belong together. Whenever the program is killed, the next run finds both as they were or both
// anew.
struct MustSendFiles {
    std::string Messages, Types;

    static MustSendFiles Load();  // empty texts when nothing was kept
    void Save() const;            // throws when it cannot
};

}  // namespace Legacy
