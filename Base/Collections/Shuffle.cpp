/*
 * Turns a seed into a repeatable stream of numbers below a given count.
 */
#include "Base/Collections/Shuffle.h"

namespace Nimb::Base {

SeededDraws::SeededDraws(std::uint32_t seed) {
    // Neighbouring seeds have to lead far apart.
    std::uint32_t hash = seed + 62;
    hash = (hash ^ hash >> 16 ^ 61) * 9;
    hash ^= hash >> 4;
    hash *= 0x27D4EB2D;
    _state = hash ^ hash >> 15;
    Advance();
}

std::uint32_t SeededDraws::Next(std::uint32_t count) {
    // Scales the state by keeping the product's upper half: 0x80000000 with a count of 5 gives 2.
    const auto drawn = static_cast<std::uint32_t>(std::uint64_t{_state} * count >> 32);
    Advance();
    return drawn;
}

void SeededDraws::Advance() {
    _state ^= _state << 13;
    _state ^= _state >> 17;
    _state ^= _state << 5;
}

}
