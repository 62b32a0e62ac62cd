#pragma once

#include <vector>

#include "base/coroutine_frame.h"

namespace base {

template <class T>
class Task;

// The time in which tasks may run that nobody awaits. Its end destroys those that wait, in the order of their
// start, and with them their locals: locks held in a scope are released. Make it the last member of its
// owner, so that the tasks end while the members they use still exist. Later starts run up to their first
// wait at most.
class Life {
  public:
    Life() = default;
    ~Life() { End(); }
    Life(const Life&) = delete;
    Life& operator=(const Life&) = delete;

    static Life& Process();  // for what outlives every scene

    void End();
    void CancelAll();  // ends what waits now, and stays usable
    int RunningTasks() const { return static_cast<int>(tasks_.size()); }

  private:
    friend void Start(Life& life, Task<void> task);
    friend struct TaskEnd;
    void Adopt(FrameOwner task);
    void OnTaskEnded(FrameState& state);

    std::vector<FrameOwner> tasks_;
    bool ended_ = false;
};

}  // namespace base
