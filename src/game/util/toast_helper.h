#pragma once

#include <string>

#include "base/observable.h"

namespace QX {

// Short notices that pass by themselves. Whoever draws them subscribes to Shown.
class ToastHelper {
  public:
    static void Show(const std::string& toastText) { Texts().Emit(toastText); }
    // Why something that the player tried cannot be. It is heard, too.
    static void Refuse(const std::string& reason) {
        Refusals().Emit();
        Show(reason);
    }
    static base::Observable<std::string> Shown() { return Texts().AsObservable(); }

    static base::Observable<base::Unit> Refused() { return Refusals().AsObservable(); }

  private:
    static base::Subject<std::string>& Texts() {
        static base::Subject<std::string> texts;
        return texts;
    }
    static base::Subject<base::Unit>& Refusals() {
        static base::Subject<base::Unit> refusals;
        return refusals;
    }
};

}  // namespace QX
