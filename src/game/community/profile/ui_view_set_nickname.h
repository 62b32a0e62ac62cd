#pragma once

#include <functional>
#include <string>

#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "game/ui/dialog/ui_view_notice.h"

namespace QX {

class FundManager;
class IIndicator;
struct ProfileDataLocal;

// The name under which other players know this one. The server may clean it; the player then sees what became
// of it and confirms. The first two are free.
class UIViewSetNickname final : public UIViewNotice {
  public:
    enum class State { Input = 0, Confirm = 1 };
    static constexpr int MinText = 2, MaxText = 15;  // UTF-16 units, as the server counts
    static inline engine::Ref<UIViewSetNickname> Instance;

    using UIViewNotice::SetView;
    void SetView(std::function<void()> onChange = {});  // which runs after a new name is stored
    void OnCloseButtonClicked() override;               // the button that leads on

    static void Members(base::MembersOf<UIViewSetNickname>& list);
    void Construct(base::Container& scene) override;

  private:
    void SetData(State state, const std::string& nickName);
    void SetDescription(const std::string& nickName);
    void Warn(const std::string& text);
    base::Task<> ShowWarning(std::string text);
    base::Task<> Check(std::string name);
    base::Task<> Store();
    bool CanPay() const;

    engine::Ref<engine::InputField> _inputField;
    engine::Ref<engine::Text> text_ConfirmName, text_NicknameTitle, text_NicknameBtn, text_NicknameCost;
    engine::Ref<engine::Text> text_SubDescription;
    engine::Ref<engine::Object> Obj_InputNickname, Obj_ConfirmNickname, cost_;
    engine::Ref<engine::Button> Btn_Back;
    std::function<void()> onChangeAction;
    ProfileDataLocal* _profileData = nullptr;
    IIndicator* _indicator = nullptr;
    FundManager* fund_ = nullptr;
    State state_ = State::Input;
    std::string _nickName;  // as the server would store it
    base::Life warning_;
};

// Opens it.
class UIButtonSetNickname final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

}  // namespace QX
