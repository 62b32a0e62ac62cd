#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/task.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/ui/dialog/ui_view_notice.h"

namespace QX {

struct ProfileDataLocal;

// The player as others see him.
class UIViewProfile final : public UIViewNotice {
  public:
    static inline engine::Ref<UIViewProfile> Instance;

    using UIViewNotice::SetView;
    void SetView();
    void OnPortraitEditButtonClicked();
    void OnNicknameEditButtonClicked();
    // The player's own name; who has none yet sees where it will stand.
    static void ShowName(engine::Text& text, const std::string& name);

    static void Members(base::MembersOf<UIViewProfile>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Image> Img_Portrait;
    engine::Ref<engine::Text> Text_Nickname, Text_Level;
    engine::Ref<engine::Button> Btn_EditPortrait, Btn_EditNickname;
    ProfileDataLocal* _profileData = nullptr;
};

// One of the faces to choose from.
class UIItem_ProfileImage final : public engine::Component {
  public:
    const std::string& GetKey() const { return Key; }
    void SetSelected(bool selected);

    static void Members(base::MembersOf<UIItem_ProfileImage>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Object> Img_Selected;
    engine::Ref<engine::Image> portrait_;
    std::string Key;
};

// Lets the player choose his face. This device remembers it; nobody else knows.
class UIViewProfileImage final : public UIViewNotice {
  public:
    static inline engine::Ref<UIViewProfileImage> Instance;
    static inline std::string selectedKey, beforeKey;  // marked now; chosen
    static const engine::Sprite* Accepted();

    using UIViewNotice::SetView;
    void SetView(std::function<void()> onCloseAction);
    void SetSelected(const std::string& key);
    void OnCloseButtonClicked() override;

    static void Members(base::MembersOf<UIViewProfileImage>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnClosed() override;

  private:
    base::Task<> Accept(std::string key);
    static base::Task<bool> TrySetProfileImage(std::string key);

    std::vector<engine::Ref<UIItem_ProfileImage>> ProfileImageList;
};

}  // namespace QX
