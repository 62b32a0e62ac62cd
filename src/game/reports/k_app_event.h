#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "base/json.h"

namespace Vantreo::Analytics {

enum class AdType { rewarded, interstitial };

// Reports to the maker's own analytics: one request for each report, at once, never again. Whatever fails is
// lost. Usable between Initialize and DomainReload where the address of the service is set.
class KAppEvent {
  public:
    static bool HasService();  // whether it may ever become ready

    static void Initialize(const std::string& token, const std::string& uid);
    static bool IsIntialized() { return isInitialized_; }  // the service has answered
    static bool CheckUsable();
    static void DomainReload();

    static void Event(const std::string& eventName, const std::string& eventParam);  // an object as JSON
    static void LogAction(const std::string& actionName, const std::string& actionParam) {
        Event(actionName, actionParam);
    }
    static void ReportProgress(int step, std::int64_t second);
    static void ReportAdImpression(AdType type);
    static void ReportInAppPurchase(const std::string& order_id, const std::string& product_id,
                                    const std::string& currency_code, const std::string& currency_price,
                                    const std::string& receipt);

  private:
    using WriteParameters = std::function<void(base::JsonWriter&)>;
    static void Send(const std::string& eventName, const WriteParameters& parameters, bool isStart = false);

    static inline std::string token_, uid_;
    static inline bool isInitialized_ = false;
    static inline int run_ = 0;  // so that an answer to an earlier run is not taken for one to this
};

}  // namespace Vantreo::Analytics
