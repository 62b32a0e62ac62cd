#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/component.h"

namespace engine {

// Components that want one of the frame's calls, in the order in which they were enabled. May change while
// it is walked: who leaves is skipped at once, who joins waits for the next walk.
class CallList {
  public:
    void Add(Component& component) { components_.push_back(&component); }

    void Remove(Component& component) {
        const auto found = std::find(components_.begin(), components_.end(), &component);
        if (found == components_.end()) return;
        *found = nullptr;
        hasGaps_ = true;
    }

    template <class Call>
    void Walk(Call&& call) {
        CloseGaps();
        const size_t count = components_.size();
        for (size_t i = 0; i < count; ++i)
            if (components_[i]) call(*components_[i]);
    }

    // Takes the components one by one until none is left, newcomers included.
    template <class Call>
    void Drain(Call&& call) {
        for (size_t i = 0; i < components_.size(); ++i)
            if (Component* component = std::exchange(components_[i], nullptr)) call(*component);
        components_.clear();
    }

  private:
    void CloseGaps() {
        if (!hasGaps_) return;
        std::erase(components_, nullptr);
        hasGaps_ = false;
    }

    std::vector<Component*> components_;
    bool hasGaps_ = false;
};

}  // namespace engine
