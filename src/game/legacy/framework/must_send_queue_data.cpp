/*
 * Turns the must-send queue into two parallel JSON lists, message texts and type names, and back,
 * and stores both as files. Position ties the lists together: entry i of one describes entry i of
 * the other. Save goes through .new files, so that Load can finish or drop a save that was cut
 * short.
 */
#include "game/legacy/framework/must_send_queue_data.h"

#include <filesystem>
#include <stdexcept>

#include "base/log.h"
#include "base/write_file.h"
#include "game/legacy/framework/file_logger.h"
#include "platform/data_folder.h"

namespace Legacy {

namespace fs = std::filesystem;

void TestJSon::Members(base::MembersOf<TestJSon>& list) {
    list.Add("eventList", &TestJSon::eventList);
}

static void ReadInto(NetworkCore::MustSendQueue& queue, const std::string& messages,
                     const std::string& typeNames) {
    const auto types = base::FromJson<TestJSon>(typeNames).eventList;
    const auto texts = base::FromJson<TestJSon>(messages).eventList;
    // Entries are paired by position, so lists of different length cannot be matched at all.
    if (types.size() != texts.size()) throw std::invalid_argument("the files do not belong together");
    for (std::size_t i = 0; i < types.size(); ++i) {
        const NetEventPtr message = NetEventKinds::FromJson(types[i], texts[i]);
        // Marks it as a member of the queue, so a success removes it from there and
        // IfNeedSetAsMustSend leaves it alone.
        message->isFromFailedCache = true;
        if (!queue.emplace(message->messageIdx, message).second)
            throw std::invalid_argument("an index is there twice");
    }
}

NetworkCore::MustSendQueue MustSendQueueData::ToDic(const std::string& messages,
                                                    const std::string& typeNames) {
    NetworkCore::MustSendQueue queue;
    try {
        if (!typeNames.empty()) ReadInto(queue, messages, typeNames);
    } catch (const std::exception& fault) {
        base::LogError(base::Format("Decryption error : {0}", {fault.what()}));
    }
    // The queue was filled by reference, so entries before a fault survive: if the third of five
    // is unreadable, the first two are returned.
    return queue;
}

std::string MustSendQueueData::GetJSonString(const NetworkCore::MustSendQueue& queue,
                                             std::vector<std::string>& typeList) {
    TestJSon messages;
    for (const auto& [index, message] : queue) {
        messages.eventList.push_back(message->ToJson());
        // Names are appended, so the caller must pass an empty list for the positions to match.
        typeList.push_back(message->TypeName());
    }
    return base::ToJson(messages);
}

static constexpr const char *MessagesFile = "MustSendMessages.dat", *TypesFile = "MustSendMessagesType.dat";

static fs::path PathOf(const char* file) {
    return platform::DataFolder::Path / file;
}
static fs::path Fresh(const char* file) {
    return PathOf(std::string(file).append(".new").c_str());
}

// First both are written aside, then the types take their place, then the messages. So fresh messages without
// fresh types mean that only the last step is missing.
void MustSendFiles::Save() const {
    // The types are written first here, too: a kill between the two writes must not leave fresh
    // messages alone, which Load takes for a nearly finished save. A failed write throws before
    // either former file is replaced.
    if (!base::WriteFile(Fresh(TypesFile), Types) || !base::WriteFile(Fresh(MessagesFile), Messages))
        throw std::runtime_error("the messages for the server cannot be kept");
    fs::rename(Fresh(TypesFile), PathOf(TypesFile));
    fs::rename(Fresh(MessagesFile), PathOf(MessagesFile));
}

MustSendFiles MustSendFiles::Load() {
    if (!fs::exists(Fresh(TypesFile)) && fs::exists(Fresh(MessagesFile)))
        fs::rename(Fresh(MessagesFile), PathOf(MessagesFile));
    fs::remove(Fresh(TypesFile));
    fs::remove(Fresh(MessagesFile));
    return {.Messages = Filelogger::LoadFileFromDocument(MessagesFile),
            .Types = Filelogger::LoadFileFromDocument(TypesFile)};
}

}  // namespace Legacy
