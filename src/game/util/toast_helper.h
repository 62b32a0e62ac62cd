#pragma once

#include <string>

#include "base/observable.h"

namespace QX {

// Short notices that pass by themselves. Whoever draws them subscribes to Shown.
class ToastHelper {
  public:
    static void Show(const std::string& toastText) { Texts().Emit(toastText); }
    static base::Observable<std::string> Shown() { return Texts().AsObservable(); }

  private:
    static base::Subject<std::string>& Texts() {
        static base::Subject<std::string> texts;
        return texts;
    }
};

}  // namespace QX
