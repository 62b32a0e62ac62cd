#pragma once

#include <memory>
#include <vector>

#include "game/progress/quest_views/quest_rows.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class QuestManager;
class ScreenManager;

// What the views in which a quest is handed in have in common. They show a snapshot; whether the quest can be
// completed is asked anew at the button.
class QuestInfoView : public UIViewBase {
  public:
    static void Members(base::MembersOf<QuestInfoView>& list);
    void Construct(base::Container& scene) override;

  protected:
    using Quest = std::shared_ptr<const IQuestProgress>;

    void Open(Quest quest);
    void OnClickComplete();
    ICustomQuests& CustomQuests() const { return *customQuests_; }
    virtual void OnCompleting(const IQuestProgress& /*quest*/) {}
    virtual void OnCompleted() {}
    // The entry that can still be acted on. None after it was handed in, until another one is shown.
    const IQuestProgress* Current() const { return quest_.get(); }

  private:
    bool CompleteQuest(const IQuestProgress& quest) const;

    engine::Ref<engine::Button> buttonComplete_;
    Quest quest_;
    QuestManager* questManager_ = nullptr;
    ICustomQuests* customQuests_ = nullptr;
};

// Items to hand in, or the way to where they are made.
class UIViewQuestInfoItem final : public QuestInfoView {
  public:
    static inline engine::Ref<UIViewQuestInfoItem> Instance;
    using UIViewBase::Show;
    void Show(std::shared_ptr<const QuestProgressItem> quest);

    static void Members(base::MembersOf<UIViewQuestInfoItem>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnCompleting(const IQuestProgress& quest) override;
    void OnCompleted() override;
    void OnClickNotComplete();
    void OnClickNotComplete_Event();
    bool IsLacking() const;
    void Leave();
    void FillRewards(int questId, bool isCustom);

    std::vector<engine::Ref<QuestScrollerRowCellViewItem>> items_;
    std::vector<engine::Ref<ItemReward>> rewards_;
    engine::Ref<TextQuestTitle> textTitle_;
    engine::Ref<TextQuestDesc> textDesc_;
    engine::Ref<engine::Button> buttonNotComplete_, buttonNotComplete_Event_;
    engine::Ref<engine::Object> eventCoinInfo_;
    base::Container* scene_ = nullptr;
};

// A level to reach.
class UIViewQuestInfoLevel final : public QuestInfoView {
  public:
    static inline engine::Ref<UIViewQuestInfoLevel> Instance;
    using UIViewBase::Show;
    void Show(std::shared_ptr<const QuestProgressLevel> quest);

    static void Members(base::MembersOf<UIViewQuestInfoLevel>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Text> textDescription_, textLevel_;
    engine::Ref<engine::Button> buttonNotComplete_;
};

// A level that opens a timed event.
class UIViewEventQuestInfoLevel final : public QuestInfoView {
  public:
    static inline engine::Ref<UIViewEventQuestInfoLevel> Instance;
    using UIViewBase::Show;
    void Show(std::shared_ptr<const QuestProgressLevel> quest);

    static void Members(base::MembersOf<UIViewEventQuestInfoLevel>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Text> textTitle_, textDescription_, textLevel_;
    engine::Ref<engine::Button> buttonNotComplete_;
};

// Finds the view for an entry.
class QuestInfo final : public IQuestInfo {
  public:
    void Show(std::shared_ptr<const IQuestProgress> quest) override;
};

}  // namespace QX
