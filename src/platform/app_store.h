#pragma once

#include <string>
#include <vector>

#include "base/observable.h"
#include "base/reactive.h"
#include "base/task.h"

namespace platform {

// Something that was paid for. The id tells it apart from every other purchase, also of the same product.
struct StoreOrder {
    std::string Id;
    std::string ProductId;
};

// The app store. Paying and giving are two steps, and the program may end between them: so an order stays
// open until whoever gave the goods has saved that and closes it.
class AppStore {
  public:
    static inline AppStore* Instance = nullptr;  // null: nothing is sold for money
    virtual ~AppStore() = default;

    virtual bool TakesMoney() const { return true; }  // false: what it hands out are presents
    // As the store writes it for this player; empty while it is not known.
    virtual base::Observable<std::string> Price(const std::string& productId) = 0;
    // Ends when the store has answered: whether the product was paid.
    virtual base::Task<bool> Purchase(std::string productId) = 0;
    // Each paid order, before its Purchase ends. It may come late, or more than once.
    virtual base::Observable<StoreOrder> Paid() const = 0;
    virtual std::vector<StoreOrder> OpenOrders() const = 0;
    virtual void Close(const StoreOrder& order) = 0;
};

}  // namespace platform
