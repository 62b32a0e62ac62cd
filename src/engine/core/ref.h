#pragma once

#include <memory>

namespace engine {

// What a Ref can point at. Dies for its refs either in its destructor or earlier, when the
// engine declares it dead (a destroyed object is dead for all logic at once; its memory goes
// at the end of the frame).
class Referable {
  public:
    Referable() = default;
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;
    virtual ~Referable() { DropRefs(); }

  protected:
    void DropRefs() {
        if (alive_) *alive_ = false;
    }

  private:
    template <class T>
    friend class Ref;
    const std::shared_ptr<bool>& Alive() const {
        if (!alive_) alive_ = std::make_shared<bool>(true);
        return alive_;
    }
    mutable std::shared_ptr<bool> alive_;
};

// A checked handle: reads as null from the moment its target is destroyed. The tool for every
// reference sideways or upwards whose target may go first.
template <class T>
class Ref {
  public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : target_(target) {
        if (target) alive_ = static_cast<const Referable*>(target)->Alive();
    }
    Ref(T& target) : Ref(&target) {}
    template <class Derived>
        requires std::is_convertible_v<Derived*, T*>
    Ref(const Ref<Derived>& other) : Ref(other.Get()) {}

    T* Get() const { return alive_ && *alive_ ? target_ : nullptr; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }
    bool operator==(const Ref& other) const { return Get() == other.Get(); }

  private:
    T* target_ = nullptr;
    std::shared_ptr<bool> alive_;
};

}  // namespace engine
