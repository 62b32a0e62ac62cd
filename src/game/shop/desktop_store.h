#pragma once

#include "platform/app_store.h"

namespace QX {

// A desktop has no app store, and this one takes no money: it says so, and asks whether the player wants the
// goods as a present. What he accepted stays noted on the device until it was given.
class DesktopStore final : public platform::AppStore {
  public:
    DesktopStore() { Instance = this; }
    ~DesktopStore() override {
        if (Instance == this) Instance = nullptr;
    }

    bool TakesMoney() const override { return false; }
    base::Observable<std::string> Price(const std::string& productId) override;
    base::Task<bool> Purchase(std::string productId) override;
    base::Observable<platform::StoreOrder> Paid() const override { return paid_.AsObservable(); }
    std::vector<platform::StoreOrder> OpenOrders() const override;
    void Close(const platform::StoreOrder& order) override;

  private:
    base::Subject<platform::StoreOrder> paid_;
};

}  // namespace QX
