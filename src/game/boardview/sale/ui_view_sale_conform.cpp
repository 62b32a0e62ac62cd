/*
 * Puts a yes-or-no question about one item on the screen and hands a yes back through a callback.
 * Show stores the item and the callback and rearms the log; then the sale button, the close button
 * or OnClosed gives the answer. The callback and the log flag are each used up by the first
 * answer, so one that arrives by two paths counts once.
 */
#include "game/boardview/sale/ui_view_sale_conform.h"

#include <stdexcept>

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/boardview/info/item_widgets.h"
#include "game/data/tables/data_item.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

void UIViewSaleConform::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    boards_ = &scene.Resolve<MergeBoardManager>();
    Subscriptions() += OnClickSoundAsObservable(*buttonSale_).Subscribe([this](base::Unit) { OnSale(); });
    Subscriptions() +=
        OnClickSoundAsObservable(*buttonClose_).ThrottleFirst(0.5).Subscribe([this](base::Unit) {
            // Logged before Hide, so the no is recorded here; an OnClosed that follows finds the
            // flag set and logs nothing more.
            LogAnswer(false);
            Hide(false);
        });
}

// Show calls this before it changes anything, so a conform other than 1 or 2 throws and leaves the
// earlier item, callback and texts as they were.
static const char* Question(int conform) {
    if (conform == 1) return "Popup_itemsellcheck_lowlevel";
    if (conform == 2) return "Popup_itemsellcheck_highlevel";
    throw std::out_of_range("아이탬 판매 확인 타입");
}

void UIViewSaleConform::Show(ItemType type, int conform, std::function<void()> sale) {
    textDesc_->SetTerm(Question(conform), {DataItem::GetNameLoc(type)});
    textDescBottom_->SetEnabled(EnumExtensions::IsMainBoard(boards_->BoardIdent().Value()));
    for (const auto& widget : items_) widget->SetItem(type);
    item_ = type;
    sale_ = std::move(sale);
    checkAppEvent_ = false;
    Show(false);
}

void UIViewSaleConform::OnSale() {
    if (!sale_) return;
    // Moved out first: a second click finds sale_ empty and returns, and OnClosed may clear the
    // member while the local one is still to be run.
    const std::function<void()> sale = std::exchange(sale_, nullptr);
    LogAnswer(true);
    Hide(false);
    sale();
}

void UIViewSaleConform::OnClosed() {
    LogAnswer(false);
    sale_ = nullptr;
}

void UIViewSaleConform::LogAnswer(bool yes) {
    // The exchange returns the old value, so the first call after Show finds false and logs, and
    // later ones leave. The flag starts as true: a close before the first Show logs nothing.
    if (std::exchange(checkAppEvent_, true)) return;
    AppEventManager::LogEvent_Ingame_ButtonClicked(yes ? IngameButtonCategory::AlertPopupYes
                                                       : IngameButtonCategory::AlertPopupNo);
    AppEventManager::LogEvent_InGame_SaleConform(DataItem::GetName(item_), yes);
}

void UIViewSaleConform::Members(base::MembersOf<UIViewSaleConform>& list) {
    list.Add("ButtonSale", &UIViewSaleConform::buttonSale_)
        .Add("ButtonClose", &UIViewSaleConform::buttonClose_)
        .Add("TextDesc", &UIViewSaleConform::textDesc_)
        .Add("TextDescBottom", &UIViewSaleConform::textDescBottom_)
        .AddArray("Items", &UIViewSaleConform::items_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewSaleConform)

}  // namespace QX
