#pragma once

#include <string>
#include <typeinfo>

namespace base {

std::string TypeName(const std::type_info& type);  // for messages: readable, without namespaces

}  // namespace base
