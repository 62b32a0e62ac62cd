#include "base/type_name.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace base {

std::string TypeName(const std::type_info& type) {
    const std::unique_ptr<char, void (*)(void*)> readable(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    const std::string name = readable ? readable.get() : type.name();
    // Only up to a template's arguments, which have namespaces of their own.
    const std::size_t colon = name.substr(0, name.find('<')).rfind("::");
    return colon == std::string::npos ? name : name.substr(colon + 2);
}

}  // namespace base
