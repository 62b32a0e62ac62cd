/*
 * Hashes bytes with OpenSSL's one-shot digest and writes half of it as text.
 */
#include "platform/content_hash.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <stdexcept>

namespace platform {

std::string ContentHash(std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    if (EVP_Digest(bytes.data(), bytes.size(), digest, nullptr, EVP_sha256(), nullptr) != 1)
        throw std::runtime_error("SHA-256 is not available");
    std::string text;
    // The width of two keeps leading zeros: a byte of 10 becomes 0a.
    for (int i = 0; i < 16; ++i) text += fmt::format("{:02x}", digest[i]);
    return text;
}

}  // namespace platform
