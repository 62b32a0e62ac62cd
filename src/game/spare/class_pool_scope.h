#pragma once

#include <memory>
#include <utility>
#include <vector>

namespace QX {

// Lends a record for the length of a scope, so that making an item allocates nothing. A record comes back as
// its last user left it: fill every field, and copy what outlives the scope.
template <class T>
class ClassPoolScope {
  public:
    static ClassPoolScope Spawn() {
        if (Stack().empty()) return ClassPoolScope(std::make_unique<T>());
        ClassPoolScope scope(std::move(Stack().back()));
        Stack().pop_back();
        return scope;
    }
    ClassPoolScope(ClassPoolScope&&) noexcept = default;
    ClassPoolScope& operator=(ClassPoolScope&&) = delete;
    ~ClassPoolScope() {
        if (value_) Stack().push_back(std::move(value_));
    }

    T& Value() const { return *value_; }

  private:
    explicit ClassPoolScope(std::unique_ptr<T> value) : value_(std::move(value)) {}
    static std::vector<std::unique_ptr<T>>& Stack() {
        static std::vector<std::unique_ptr<T>> stack;
        return stack;
    }

    std::unique_ptr<T> value_;
};

}  // namespace QX
