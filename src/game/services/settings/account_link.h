#pragma once

#include <cstdint>
#include <string>

#include "base/task.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/server/platform_login.h"

namespace QX {

struct UserData;
class UIViewManager;
class UserIdManager;

// A button that links the player's game to an account of an outside service, so that he finds it on another
// device.
//
// The game server may hold a game of that account already: then he chooses which of the two goes on. The
// chosen one, its account and the link are stored in one piece, and the title begins anew with them; until
// then nothing on this device has changed.
class ButtonPlatform : public engine::Component {
  public:
    static void Members(base::MembersOf<ButtonPlatform>& list);
    void Construct(base::Container& scene) override;
    void OnCreated() override;
    void OnEnabled() override;

  protected:
    virtual bool HasService() const { return true; }  // the button stays away where there is none
    virtual PlatformLoginType GetPlatformType() const = 0;
    virtual bool IsLogin() const = 0;
    virtual base::Task<std::string> SignIn() = 0;               // an empty id: refused or failed
    virtual std::string& IdIn(PlatformLoginId& ids) const = 0;  // this service's place among them
    virtual void KeepId(const std::string& id) const = 0;
    PlatformLoginManager& Logins() const { return *logins_; }

  private:
    void OnClick();
    base::Task<> TryLogin();
    base::Task<bool> AsyncServer(PlatformLoginId ids);
    base::Task<bool> AsyncSave(const UserData& userData, std::int64_t uid, PlatformLoginId ids);
    base::Task<const UserData*> AskWhichGoesOn(const UserData& server);
    bool Store(const std::string& userData, std::int64_t uid, PlatformLoginId ids);
    void FailedLogin() const;
    void AsyncLoginSuccessMoveTitle() const;

    engine::Ref<engine::Button> button_;
    engine::Ref<engine::Text> textStatus_;
    std::string termLogin_, termAlreadyLogin_;
    base::Container* scene_ = nullptr;
    PlatformLoginManager* logins_ = nullptr;
    UserIdManager* account_ = nullptr;
    UIViewManager* views_ = nullptr;
    base::Subscription busy_;
};

class ButtonGoogle final : public ButtonPlatform {
  public:
    static void Members(base::MembersOf<ButtonGoogle>& list);

  private:
    PlatformLoginType GetPlatformType() const override { return PlatformLoginType::Google; }
    bool IsLogin() const override { return !Logins().GoogleId().empty(); }
    base::Task<std::string> SignIn() override { return Logins().LoginGoogle(); }
    std::string& IdIn(PlatformLoginId& ids) const override { return ids.Google; }
    void KeepId(const std::string& id) const override { Logins().SetGoogleId(id); }
};

// Only on that maker's devices.
class ButtonApple final : public ButtonPlatform {
  public:
    static void Members(base::MembersOf<ButtonApple>& list);

  private:
    bool HasService() const override { return false; }
    PlatformLoginType GetPlatformType() const override { return PlatformLoginType::Apple; }
    bool IsLogin() const override { return false; }
    base::Task<std::string> SignIn() override { return Logins().LoginApple(); }
    std::string& IdIn(PlatformLoginId& ids) const override { return ids.Apple; }
    void KeepId(const std::string& id) const override { Logins().SetAppleId(id); }
};

class ButtonFacebook final : public ButtonPlatform {
  public:
    static void Members(base::MembersOf<ButtonFacebook>& list);

  private:
    bool HasService() const override;
    PlatformLoginType GetPlatformType() const override { return PlatformLoginType::Facebook; }
    bool IsLogin() const override { return !Logins().FacebookId().empty(); }
    base::Task<std::string> SignIn() override { return Logins().LoginFacebook(); }
    std::string& IdIn(PlatformLoginId& ids) const override { return ids.Facebook; }
    void KeepId(const std::string& id) const override { Logins().SetFacebookId(id); }
};

// Takes entries away that belong to the game's other kind of device.
class UIItemPlatform final : public engine::Component {
  public:
    enum class PlatformTarget { Android = 0, iOS = 1 };

    static void Members(base::MembersOf<UIItemPlatform>& list);
    void OnCreated() override;

  private:
    PlatformTarget platformTarget_ = PlatformTarget::Android;
};

}  // namespace QX
