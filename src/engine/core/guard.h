#pragma once

namespace engine {

class Object;

void LogHookFailure(const Object& object, const char* hook);  // only inside a catch block

// Runs one hook of one component: its exception is logged and stops nobody else.
template <class Hook>
void Guard(const Object& object, const char* name, Hook&& hook) {
    try {
        hook();
    } catch (...) {
        LogHookFailure(object, name);
    }
}

}  // namespace engine
