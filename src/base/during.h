#pragma once

namespace base {

// Sets a flag for the length of a scope, however the scope ends.
class During {
  public:
    explicit During(bool& flag) : flag_(flag) { flag_ = true; }
    ~During() { flag_ = false; }
    During(const During&) = delete;
    During& operator=(const During&) = delete;

  private:
    bool& flag_;
};

}  // namespace base
