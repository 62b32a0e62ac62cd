#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/text.h"
#include "game/community/mailbox/data_mail_box.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class GetEffectManager;
class MailBoxManager;

// One of the gifts that lie in a letter.
class UIItem_DetailedMail final : public engine::Component {
  public:
    void SetView(const Gift& gift);
    void GetEffect(GetEffectManager& effects);  // it flies to where it belongs

    static void Members(base::MembersOf<UIItem_DetailedMail>& list);

  private:
    engine::Ref<engine::Image> Img_Item;
    engine::Ref<engine::Text> Text_Count;
    Gift gift_;
};

// An open letter. The button under it takes what lies in it.
class UIViewDetailedMail final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewDetailedMail> Instance;

    void SetView(const DataMailBox& mail);
    // The same for a reward that came with no letter. It can be left only by taking it.
    void SetView(std::string_view titleTerm, std::string_view descriptionTerm, std::string_view buttonTerm,
                 const std::vector<std::pair<std::string, int>>& rewards);

    static void Members(base::MembersOf<UIViewDetailedMail>& list);
    void Construct(base::Container& scene) override;

  private:
    void SetItems();
    void FitSheet();
    void OnGetButtonClicked();
    base::Task<> Claim(DataMailBox mail);
    void TakeAll();

    engine::Ref<engine::Button> Btn_Click;
    engine::Ref<engine::Text> Text_Title, Text_Description, Text_Button;
    engine::Ref<engine::Object> BG, BG_Items, Panel_Items;
    engine::Ref<engine::ScrollArea> sheet_;
    engine::Ref<engine::Object> buttonClose_;
    std::vector<engine::Ref<UIItem_DetailedMail>> uiItem_DetailedMails;
    bool _fromMailBox = true;
    DataMailBox _data;
    MailBoxManager* manager_ = nullptr;
    const GiftGiver* giver_ = nullptr;
    GetEffectManager* effects_ = nullptr;
};

}  // namespace QX
