/*
 * Fills the texts and item rows of a quest cell from the quest tables and from its progress.
 * Quests of the main table keep their authored text, while custom quests take their terms from
 * CustomQuestRow. A row keeps a copy of its item, so that a later tap can tell which information
 * to open.
 */
#include "game/progress/quest_views/quest_rows.h"

#include "engine/core/object.h"
#include "engine/draw/hex_color.h"
#include "engine/ui/members.h"
#include "game/boardview/info/ui_view_item_info.h"
#include "game/data/tables/data_progress.h"
#include "game/data/tables/story_rows.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

// Touches the text only when the id has no row in DataQuest. For a known id the text is left
// exactly as it stands.
static void ClearUnknown(const engine::Component& place, int questId) {
    if (!DataQuest::GetData(questId)) place.GetObject().Need<engine::Text>().SetText("");
}
// The member pointer selects the column, so title and description share one lookup. An unknown id
// gives an empty text rather than a term left from before.
static void SetTermOf(const engine::Component& place, int questId, std::string CustomQuestRow::* term) {
    auto& text = place.GetObject().Need<engine::Text>();
    if (const CustomQuestRow* const row = GameTables::Get<CustomQuestRow>(questId))
        text.SetTerm(row->*term);
    else
        text.SetText("");
}

void TextQuestTitle::SetQuestId(int questId) {
    ClearUnknown(*this, questId);
}
void TextQuestTitle::SetCustomQuestId(int questId) {
    SetTermOf(*this, questId, &CustomQuestRow::Title);
}
ENGINE_COMPONENT(TextQuestTitle)

void TextQuestDesc::SetQuestId(int questId) {
    ClearUnknown(*this, questId);
}
void TextQuestDesc::SetCustomQuestId(int questId) {
    SetTermOf(*this, questId, &CustomQuestRow::Desc);
}
ENGINE_COMPONENT(TextQuestDesc)

void QuestScrollerRowCellViewItem::Construct(base::Container&) {
    Subscriptions() +=
        OnClickSoundAsObservable(*buttonInfo_).Subscribe([this](base::Unit) { OnClickInfo(); });
}

void QuestScrollerRowCellViewItem::SetData(const QuestProgressItem::Item& item) {
    // Parsed on the first call only and then shared by all rows.
    static const engine::Color lacking = *engine::ColorFromHex("#8B4725"),
                               enough = *engine::ColorFromHex("#298B25");
    item_ = item;
    for (const auto& widget : items_) {
        // A default ItemType marks an entry that asks for currency; it is then drawn from its
        // currencies and the goal amount instead of an item picture.
        if (item.Type != ItemType{})
            widget->SetItem(item.Type);
        else
            widget->SetItem(item.Currencies, item.Goal);
    }
    // The info object and the complete mark are opposites, both derived from IsComplete, so one of
    // them is on at any time.
    objInfo_->SetActive(!item.IsComplete());
    goComplete_->SetActive(item.IsComplete());
    textCount_->SetColor(item.IsComplete() ? enough : lacking);
    // With Cur 3 and Goal 5 this reads "3/5". Cur is not capped here, so 7 of 5 would read "7/5".
    textCount_->SetText(std::to_string(item.Cur) + "/" + std::to_string(item.Goal));
}

void QuestScrollerRowCellViewItem::OnClickInfo() {
    // Uses the same test as SetData: currency has no item page, so a general dialog opens instead.
    // For an item, nothing happens while there is no info view.
    if (item_.Type == ItemType{})
        UIViewDialog::Instance->DialogForget("Popup_Lemonevent_text", "Popup_Lemonevent_title");
    else if (UIViewItemInfo::Instance)
        UIViewItemInfo::Instance->Show(item_.Type);
}

void QuestScrollerRowCellViewItem::Members(base::MembersOf<QuestScrollerRowCellViewItem>& list) {
    list.Add("ButtonInfo", &QuestScrollerRowCellViewItem::buttonInfo_)
        .Add("Items", &QuestScrollerRowCellViewItem::items_)
        .Add("TextCount", &QuestScrollerRowCellViewItem::textCount_)
        .Add("ObjInfo", &QuestScrollerRowCellViewItem::objInfo_)
        .Add("GoComplete", &QuestScrollerRowCellViewItem::goComplete_);
}
ENGINE_COMPONENT(QuestScrollerRowCellViewItem)

void FillRows(const std::vector<engine::Ref<QuestScrollerRowCellViewItem>>& rows,
              const std::vector<QuestProgressItem::Item>& items) {
    // Runs over the rows, not the items. Three rows and two items leave the third row off; two
    // rows and five items show the first two items only.
    for (std::size_t i = 0; i < rows.size(); ++i) {
        rows[i]->GetObject().SetActive(i < items.size());
        if (i < items.size()) rows[i]->SetData(items[i]);
    }
}

}  // namespace QX
