#pragma once

#include <memory>

#include "base/json_codec.h"

namespace base {

// A value whose type its owner's header only declares. Whoever uses the value includes its header; whoever
// only knows the owner isn't rebuilt when it changes. The owner's constructor and destructor stand in its
// .cpp.
template <class T>
class Part {
  public:
    Part() : value_(std::make_unique<T>()) {}

    T* operator->() { return value_.get(); }
    const T* operator->() const { return value_.get(); }
    T& operator*() { return *value_; }
    const T& operator*() const { return *value_; }

  private:
    std::unique_ptr<T> value_;
};

// Written as what it holds.
template <class T>
struct JsonCodec<Part<T>> {
    static bool IsFillable(const Part<T>& part) { return HoldsFillable(*part); }
    static void Read(const JsonValue& value, Part<T>& part) { JsonCodec<T>::Read(value, *part); }
    static void Write(JsonWriter& writer, const Part<T>& part) { JsonCodec<T>::Write(writer, *part); }
};

}  // namespace base
