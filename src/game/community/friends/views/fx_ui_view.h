#pragma once

#include "base/subscription.h"
#include "base/task.h"
#include "engine/core/component.h"
#include "engine/core/object.h"

namespace QX {

// A picture that pops in as long as somebody holds a lock on it.
class FXUIView final : public engine::Component {
  public:
    void Inc() { SetCount(_count + 1); }
    void Dec() { SetCount(_count - 1); }
    void Clear() { SetCount(0); }
    base::Subscription ScopeLock();
    engine::Object& Picture() const { return *picture_; }

    static void Members(base::MembersOf<FXUIView>& list);
    void Construct(base::Container& scene) override;
    void OnDisabled() override;

  private:
    void SetCount(int count);
    base::Task<> Follow();
    base::Task<> StartFX(bool onOff);

    engine::Ref<engine::Object> picture_;
    int _count = 0;
    bool currentOnOff = false;  // reached by the last animation that ended
    bool isRunning_ = false;
};

}  // namespace QX
