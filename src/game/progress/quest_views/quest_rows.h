#pragma once

#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/boardview/info/item_widgets.h"
#include "game/ui/quest_progress.h"

namespace QX {

// The title of a quest of the grounds on its own text. The wishes of the main board have none: there the
// authored text stays.
class TextQuestTitle final : public engine::Component {
  public:
    void SetQuestId(int questId);
    void SetCustomQuestId(int questId);
};

// The same for what it is about.
class TextQuestDesc final : public engine::Component {
  public:
    void SetQuestId(int questId);
    void SetCustomQuestId(int questId);
};

// One thing that a quest asks for, with how much of it is there. A tap tells about it.
class QuestScrollerRowCellViewItem final : public engine::Component {
  public:
    void SetData(const QuestProgressItem::Item& item);

    static void Members(base::MembersOf<QuestScrollerRowCellViewItem>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnClickInfo();

    engine::Ref<engine::Button> buttonInfo_;
    std::vector<engine::Ref<ItemBase>> items_;
    engine::Ref<engine::Text> textCount_;
    engine::Ref<engine::Object> objInfo_, goComplete_;  // shown while it is lacking, and when it is not
    QuestProgressItem::Item item_;
};

// Fills as many of the authored rows as there are items and switches the others off.
void FillRows(const std::vector<engine::Ref<QuestScrollerRowCellViewItem>>& rows,
              const std::vector<QuestProgressItem::Item>& items);

}  // namespace QX
