/*
 * Computes DJB2 hashes over UTF-16 units or over bytes with one shared loop, in 64 bits that wrap
 * on overflow.
 */
#include "Base/Types/Hashing.h"

#include "Base/Types/Fwd.h"
#include "Engine/Core/Text.h"

namespace Nimb::Base {

namespace {

template <class Units>
std::uint64_t HashUnits(const Units& units) {
    // An empty text gives 5381; "a" gives 5381 * 33 + 97 = 177670.
    std::uint64_t hash = 5381;
    for (const auto unit : units) hash = hash * 33 + unit;
    return hash;
}

}

std::uint64_t Djb2::Hash(std::string_view text) { return HashUnits(ToUtf16(text)); }

std::uint32_t Djb2::HashUint(std::string_view text) {
    const std::uint64_t hash = Hash(text);
    // Folds the upper half into the lower, so both affect the result.
    return static_cast<std::uint32_t>(hash) ^ static_cast<std::uint32_t>(hash >> 32);
}

int Djb2::HashInt(std::string_view text) { return static_cast<int>(HashUint(text)); }

std::uint64_t NimbCommon::Djb2::Hash(std::span<const std::uint8_t> bytes) { return HashUnits(bytes); }

std::uint64_t NimbCommon::Djb2::Hash(std::string_view text) {
    return Hash(std::span(reinterpret_cast<const std::uint8_t*>(text.data()), text.size()));
}

}
