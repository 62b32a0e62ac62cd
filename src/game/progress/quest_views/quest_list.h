/*
 * Shows open quests and a local event together in one scrolling list with two kinds of cell. The
 * view owns no quest data: it asks its controller to reload, and the controller serves the
 * scroller as its source. Controller and cells share the progress objects, while the service
 * pointers are borrowed from the scene's container and stay null until Construct.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/core/template.h"
#include "engine/ui/image.h"
#include "engine/ui/list_view.h"
#include "game/progress/quest_views/quest_rows.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class IHomeMap;
class QuestManager;
class ScreenManager;

// An open quest in the list.
class QuestScrollerCellView final : public engine::ListCell {
  public:
    // Needs a progress that is not null. Sets every part of the cell that depends on the quest, so
    // it may be called again for another one.
    void SetData(std::shared_ptr<const IQuestProgress> quest);

    static void Members(base::MembersOf<QuestScrollerCellView>& list);
    void Construct(base::Container& scene) override;

  private:
    void SetCustomer(const IQuestProgress& quest);
    void OnClickShow();

    // The number of rows is fixed by what is bound here; items beyond it are not shown.
    std::vector<engine::Ref<QuestScrollerRowCellViewItem>> listItem_;
    engine::Ref<engine::Text> level_, eventLevel_;  // for quests of a level: which one
    engine::Ref<engine::Text> pay_;                 // in coins; the grounds pay in other ways
    engine::Ref<TextQuestDesc> dec_;
    engine::Ref<engine::Image> customer_;
    engine::Ref<engine::Button> buttonShow_;
    engine::Ref<engine::Object> goIsComplete_;
    // Kept for OnClickShow, which decides by its kind and completeness at the time of the tap.
    std::shared_ptr<const IQuestProgress> quest_;
    ICustomQuests* customQuests_ = nullptr;
    ScreenManager* screenManager_ = nullptr;
    IHomeMap* homeMap_ = nullptr;
};

// A timed event that has begun, or whose reward waits.
class OpenEventScrollerCellView final : public engine::ListCell {
  public:
    // Accepts any progress, but only an ILocalEventProgress fills the texts and makes the tap lead
    // somewhere.
    void SetData(std::shared_ptr<const IQuestProgress> event);

    static void Members(base::MembersOf<OpenEventScrollerCellView>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnClickShow();

    engine::Ref<engine::Text> textName_, textDesc_, textShow_;
    engine::Ref<engine::Button> buttonShow_;
    std::shared_ptr<const IQuestProgress> event_;
    ScreenManager* screenManager_ = nullptr;
    IHomeMap* homeMap_ = nullptr;
};

// Fills the list.
class QuestScrollerController final : public engine::Component, public engine::IListSource {
  public:
    void Reload();
    int GetNumberOfCells(engine::ListView&) override { return static_cast<int>(datas_.size()); }
    // One size for both kinds of cell, whatever the index.
    float GetCellViewSize(engine::ListView&, int) override { return cellViewSize_; }
    engine::ListCell* GetCellView(engine::ListView& list, int index) override;

    static void Members(base::MembersOf<QuestScrollerController>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::ListView> scroller_;
    engine::Ref<engine::Object> empty_;  // shown when nobody wishes for anything
    // The first is for QuestScrollerCellView, the second for OpenEventScrollerCellView; swapped
    // templates would make GetCellView return null.
    const engine::Template *eventTemplate_ = nullptr, *eventOpenTemplate_ = nullptr;
    float cellViewSize_ = 300;
    // The position here is the cell index. Only Reload changes it, and it tells the scroller
    // straight afterwards.
    std::vector<std::shared_ptr<const IQuestProgress>> datas_;
    QuestManager* questManager_ = nullptr;
    ICustomQuests* customQuests_ = nullptr;
    ILocalEvent* localEvent_ = nullptr;
};

// All open wishes of the main board, those that can be granted first.
class UIViewQuest final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewQuest>& list);

  protected:
    void OnStartShow() override;

  private:
    engine::Ref<QuestScrollerController> controller_;
};

}  // namespace QX
