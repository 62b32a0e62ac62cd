#include "platform/sign_in.h"

#include "platform/settings.h"

namespace platform {

base::Completion<std::string> SettingSignIn::SignIn(const std::string&) {
    user_ = Settings::Get(setting_);
    base::Completion<std::string> answer;
    answer.Set(user_);
    return answer;
}

}  // namespace platform
