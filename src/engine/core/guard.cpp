#include "engine/core/guard.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

#include "base/log.h"
#include "engine/core/object.h"

namespace engine {

std::string TypeName(const std::type_info& type) {
    int status = 0;
    const std::unique_ptr<char, decltype(&std::free)> text{
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), &std::free};
    const std::string name = status == 0 ? text.get() : type.name();
    const size_t colon = name.rfind("::");
    return colon == std::string::npos ? name : name.substr(colon + 2);
}

void LogHookFailure(const Object& object, const char* hook) {
    base::LogException(std::string(hook) + " of '" + object.Path() + "'");
}

}  // namespace engine
