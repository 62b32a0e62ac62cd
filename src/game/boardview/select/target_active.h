#pragma once

#include "engine/core/object.h"

namespace QX {

// Shows an object, its own or another one, while what the class below watches for holds.
class TargetActive : public engine::Component {
  public:
    static void Members(base::MembersOf<TargetActive>& list);

  protected:
    void SetTargetActive(bool active) { (self_ || !target_ ? GetObject() : *target_).SetActive(active); }

  private:
    engine::Ref<engine::Object> target_;
    bool self_ = true;
};

}  // namespace QX
