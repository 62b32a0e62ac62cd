/*
 * Signs a player in with one HTTP request. SignIn puts the permission into a JSON body, starts Ask
 * as a task and returns at once with a completion, which Ask sets when the reply has been read. An
 * unsuccessful reply, a missing field and unreadable JSON end alike, with an empty user.
 */
#include "platform/sign_in.h"

#include "base/json.h"
#include "base/task.h"
#include "platform/http.h"

namespace platform {

// Takes its arguments by value: the coroutine keeps them while it waits, after SignIn has
// returned.
static base::Task<> Ask(HttpRequest question, base::Completion<std::string> answer) {
    std::string user;
    try {
        const HttpReply reply = co_await SendHttp(std::move(question));
        if (reply.IsSuccess()) {
            const base::JsonDocument document(reply.Body);  // its values live as long as it does
            if (const auto field = document.Root().Find("user")) user = field->AsText();
        }
    } catch (const base::JsonError&) {
        base::LogException("Reading who signed in");
    }
    answer.Set(user);
}

base::Completion<std::string> ServerSignIn::SignIn(const std::string& permission) {
    const base::Completion<std::string> answer;
    base::JsonWriter question;
    question.BeginObject();
    question.Key("permission");
    question.Text(permission);
    question.EndObject();
    base::Start(base::Life::Process(), Ask({.Address = address_ + "/sign_in",
                                            .Body = question.Take(),
                                            .Headers = {"Content-Type: application/json"}},
                                           answer));
    return answer;
}

}  // namespace platform
