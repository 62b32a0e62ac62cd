#pragma once

#include <functional>
#include <string_view>
#include <utility>

#include "engine/core/ref.h"

namespace QX {

// A call that can be recognised again: by whose it is, and by its name. It does nothing once its owner is
// gone.
template <class... Args>
class NamedCall {
  public:
    NamedCall() = default;
    NamedCall(const engine::Referable& owner, std::string_view name, std::function<void(Args...)> call)
        : id_(&owner), owner_(const_cast<engine::Referable*>(&owner)), name_(name), call_(std::move(call)) {}

    explicit operator bool() const { return call_ != nullptr; }
    bool operator==(const NamedCall& other) const { return id_ == other.id_ && name_ == other.name_; }
    bool HasOwnerOf(const NamedCall& other) const { return id_ == other.id_; }
    void operator()(Args... args) const {
        if (call_ && owner_) call_(std::forward<Args>(args)...);
    }

  private:
    const void* id_ = nullptr;
    engine::Ref<engine::Referable> owner_;
    std::string_view name_;  // a literal
    std::function<void(Args...)> call_;
};

}  // namespace QX
