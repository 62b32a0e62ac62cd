#pragma once

#include <string>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

struct UserData;
class ILocalization;
class UIViewManager;
class UserDataSaveManager;

// One language of the list.
class UIItemLanguage final : public engine::Component {
  public:
    void SetLanguage(const std::string& language);  // its name: "korean"
    void SetOnOff(bool onOff);                      // whether it can be chosen; the one in use cannot
    base::Observable<base::Unit> Clicks() const { return Btn_Language->Clicks(); }

    static void Members(base::MembersOf<UIItemLanguage>& list);

  private:
    engine::Ref<engine::Button> Btn_Language;
    engine::Ref<engine::Object> Btn_LanguageOff;
    engine::Ref<engine::Text> Text_Name, Text_NameOff;
};

// The languages of the game. Choosing another one begins the game anew, so that every text is built in it.
class UIViewLanguage final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewLanguage>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;

  private:
    void FillList();
    void Ask(const std::string& language);
    void OnButtonClicked(const std::string& language);

    engine::Ref<engine::Object> ItemParent;
    std::vector<engine::Ref<UIItemLanguage>> Btn_Languages;
    bool initialized_ = false;
    UserData* userData_ = nullptr;
    UserDataSaveManager* saves_ = nullptr;
    UIViewManager* views_ = nullptr;
    ILocalization* texts_ = nullptr;
};

}  // namespace QX
