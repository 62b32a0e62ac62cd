/*
 * Declares the letter list and its rows. UIViewMailBox owns the filtered copy of the letters and
 * serves it to the scroller as its list source; a row gets its own copy of one letter and a
 * pointer back, through which its button reaches TryGet. Rows are handed out again for other
 * letters, so what a row holds lasts until the next SetView.
 */
#pragma once

#include <vector>

#include "base/date_time.h"
#include "engine/core/template.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/list_view.h"
#include "engine/ui/text.h"
#include "game/community/mailbox/data_mail_box.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

struct UserData;
class GetEffectManager;
class MailBoxManager;
class MailList;
class ServerLogin;
class UIViewMailBox;

// A letter in the list.
class UIItem_MailBox final : public engine::ListCell {
  public:
    void SetView(UIViewMailBox& view, const DataMailBox& mail);
    void RefreshCellView() override;

    static void Members(base::MembersOf<UIItem_MailBox>& list);
    void Construct(base::Container& scene) override;

  private:
    void SetItemInfos();
    void SetDurations();
    void ShowTimeLeft(int seconds);

    engine::Ref<engine::Image> Img_Mail, Img_ShopMail, Img_DefaultMail;  // one of them is shown
    engine::Ref<engine::Text> Text_MailTitle, Text_Duration, Text_ItemCount;
    engine::Ref<engine::Button> Btn_TryGet;
    // Not owned; null until the first SetView, and the button and RefreshCellView use it
    // unchecked.
    UIViewMailBox* uiViewMailBox_ = nullptr;
    DataMailBox data_;
    // Ended at each SetView; its callbacks hold the row, so it must not outlive it.
    base::Subscription durationTimer_;
};

// The letters that can still be opened.
class UIViewMailBox final : public UIViewBase, public engine::IListSource {
  public:
    static constexpr double reloadCooltime_Sec = 10;
    static constexpr int maxMailCount = 50;  // only told, never enforced
    static inline engine::Ref<UIViewMailBox> Instance;

    void ReloadData();
    // Back to the initial value, as before the first reload, so the ten seconds of the last one no
    // longer count.
    void ResetCoolTime() { ReloadCooltime = {}; }
    void RefreshActiveCellViews() { _scroller->RefreshActiveCellViews(); }
    void TryGet(const DataMailBox& mail, engine::Vec2 button, engine::Vec2 picture);
    bool IsClaiming(const DataMailBox& mail) const;

    int GetNumberOfCells(engine::ListView&) override { return static_cast<int>(_datas.size()); }
    // One height for both templates, whatever the index.
    float GetCellViewSize(engine::ListView&, int) override { return 180; }
    engine::ListCell* GetCellView(engine::ListView& list, int index) override;

    static void Members(base::MembersOf<UIViewMailBox>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;

  private:
    void SetText();
    base::Task<> Claim(DataMailBox mail, engine::Vec2 button, engine::Vec2 picture);

    const engine::Template* rowTemplate_ = nullptr;
    const engine::Template* mainRowTemplate_ = nullptr;  // of letters that are read first
    engine::Ref<engine::ListView> _scroller;
    engine::Ref<engine::Text> Text_MailDescription, Text_NonMail;
    engine::Ref<engine::Object> Obj_NonMail;  // when there is none
    std::vector<DataMailBox> _datas;
    // Time of the last reload made by OnStartShow, not an end time.
    base::DateTime ReloadCooltime;
    MailBoxManager* manager_ = nullptr;
    MailList* list_ = nullptr;
    GetEffectManager* effects_ = nullptr;
    const ServerLogin* login_ = nullptr;
};

}  // namespace QX
