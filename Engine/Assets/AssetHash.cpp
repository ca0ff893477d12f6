#include "Engine/Assets/AssetHash.h"

#include <fmt/ranges.h>
#include <openssl/sha.h>

#include <array>

namespace Nimb::Engine {

std::string HashOf(std::string_view content) {
    std::array<std::uint8_t, SHA256_DIGEST_LENGTH> hash;
    SHA256(reinterpret_cast<const std::uint8_t*>(content.data()), content.size(), hash.data());
    return fmt::format("{:02x}", fmt::join(hash, ""));
}

bool IsHash(std::string_view text) {
    return text.size() == 2 * SHA256_DIGEST_LENGTH &&
           text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

}
