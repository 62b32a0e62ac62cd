#pragma once

#include <string>
#include <string_view>

namespace QX {

// The gzip format. Failures are thrown as std::runtime_error.
namespace CompressUtil {
std::string CompressGZip(std::string_view bytes);
std::string DecompressGZip(std::string_view packed);
}  // namespace CompressUtil

}  // namespace QX
