/*
 * Shows one needed item with its count and follows whether there is enough of it. SetData fills
 * the view and subscribes to the quests' stream, whose values go to Complete. That swaps the tick
 * objects for the info button, and the button's active state is the only record of completeness,
 * which IsComplete reads back.
 */
#include "game/progress/customers/event_need_item.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/boardview/info/item_picture.h"
#include "game/boardview/info/ui_view_item_info.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

void EventNeedItem::Construct(base::Container&) {
    Subscriptions() += OnClickSoundAsObservable(*buttonInfo_).Subscribe([this](base::Unit) { ShowInfo(); });
}

void EventNeedItem::ShowInfo() const {
    if (UIViewItemInfo::Instance) UIViewItemInfo::Instance->Show(type_);
}

void EventNeedItem::SetData(const ICustomerQuests& quests, QX::ItemType type, int count) {
    type_ = type;
    ItemPicture::Set(imageIcon_.Get(), type);
    textCount_->GetObject().SetActive(count > 1);
    textCount_->SetText(std::to_string(count));
    // Assigning ends the subscription of an earlier SetData, so a reused view follows one item
    // only.
    following_ = quests.ObservableHasQuestItem(type, count).Subscribe([this](bool has) { Complete(has); });
}

void EventNeedItem::Complete(bool complete) {
    for (const auto& object : goComplete_) object->SetActive(complete);
    buttonInfo_->GetObject().SetActive(!complete);
}

void EventNeedItem::Members(base::MembersOf<EventNeedItem>& list) {
    list.Add("GoComplete", &EventNeedItem::goComplete_)
        .Add("ImageIcon", &EventNeedItem::imageIcon_)
        .Add("ButtonInfo", &EventNeedItem::buttonInfo_)
        .Add("TextCount", &EventNeedItem::textCount_);
}
ENGINE_COMPONENT(EventNeedItem)

}  // namespace QX
