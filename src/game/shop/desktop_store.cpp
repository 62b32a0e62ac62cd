/*
 * Sells by asking the player in a dialog and noting each accepted order as text in the key-value
 * store of the device. Purchase writes the order down before it announces it through Paid, and
 * Close strikes it out by its id. OpenOrders reads the same text back, so an order that was not
 * closed is found again.
 */
#include "game/shop/desktop_store.h"

#include <fmt/format.h>

#include "game/shop/data_shop.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/util/random.h"
#include "platform/key_value_store.h"

namespace QX {

// One order a line: its id, a space, its product.
static constexpr const char* OpenOrdersKey = "OpenStoreOrders";

// Replaces the whole list. An id must hold no space and no line break, or OpenOrders would split
// it wrongly.
static void Write(const std::vector<platform::StoreOrder>& orders) {
    std::string text;
    for (const platform::StoreOrder& order : orders) text += order.Id + ' ' + order.ProductId + '\n';
    platform::KeyValueStore::Device()->Set(OpenOrdersKey, text);
}

std::vector<platform::StoreOrder> DesktopStore::OpenOrders() const {
    const platform::KeyValueStore* const device = platform::KeyValueStore::Device();
    std::string text = device ? device->FindText(OpenOrdersKey).value_or("") : "";
    std::vector<platform::StoreOrder> orders;
    // Each round reads the first line and cuts it off. "a1 gems" has its space at 2 and its end at
    // 7, which gives "a1" and the 4 letters "gems". A line without a space is skipped, since the
    // next space then lies behind end.
    for (std::size_t end; (end = text.find('\n')) != std::string::npos; text.erase(0, end + 1))
        if (const std::size_t space = text.find(' '); space < end)
            orders.push_back({text.substr(0, space), text.substr(space + 1, end - space - 1)});
    return orders;
}

void DesktopStore::Close(const platform::StoreOrder& order) {
    std::vector<platform::StoreOrder> orders = OpenOrders();
    std::erase_if(orders, [&](const platform::StoreOrder& open) { return open.Id == order.Id; });
    Write(orders);
}

base::Observable<std::string> DesktopStore::Price(const std::string& productId) {
    // An InAppUSD of 4.9 reads "$4.90"; an unknown product has an empty price.
    const Shop_InAppRow* const row = DataShop::GetDataByProductId(productId);
    return base::Observable<std::string>().StartWith(row ? fmt::format("${:.2f}", row->InAppUSD) : "");
}

base::Task<bool> DesktopStore::Purchase(std::string productId) {
    // Refuses before asking when the order could not be written down afterwards.
    if (!UIViewRequest::Instance || !platform::KeyValueStore::Device()) co_return false;
    const base::Completion<bool> answer;
    const auto asking =
        UIViewRequest::Instance
            ->DialogObservable("DesktopStore_Message", "DesktopStore_Title", "DesktopStore_Take",
                               "Text_Cancel")
            .Subscribe([answer](base::Unit) { answer.Set(true); }, [answer] { answer.Set(false); });
    if (!co_await answer) co_return false;
    const platform::StoreOrder order{GameUtils::GenerateUniqueID(), std::move(productId)};
    std::vector<platform::StoreOrder> orders = OpenOrders();
    orders.push_back(order);
    // Written before Emit, so that a listener which closes the order at once finds it in the list;
    // the other way round, this line would bring it back.
    Write(orders);
    paid_.Emit(order);
    co_return true;
}

}  // namespace QX
