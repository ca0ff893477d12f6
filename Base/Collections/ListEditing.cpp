/*
 * Shuffles the numbers from 0 to length - 1 by swaps from the last place down, so that a given
 * seed yields the same order again.
 */
#include "Base/Collections/ListEditing.h"

#include <numeric>

namespace Nimb::Base {

namespace {

std::uint32_t Advance(std::uint32_t state) {
    state ^= state << 13;
    state ^= state >> 17;
    return state ^ state << 5;
}

}

std::vector<int> CreateShuffledIndex(int length, std::uint32_t seed) {
    std::vector<int> order(static_cast<std::size_t>(length));
    std::iota(order.begin(), order.end(), 0);
    std::uint32_t state = Advance(seed);
    for (std::size_t i = order.size(); i-- > 0;) {
        // Scales the 32 bits to a place from 0 to i without a division. For i = 3, a state of
        // 0x80000000 gives 2.
        const std::uint64_t other = state * std::uint64_t{i + 1} >> 32;
        std::swap(order[i], order[other]);
        state = Advance(state);
    }
    return order;
}

std::vector<int> CreateShuffledIndex(int length) {
    return CreateShuffledIndex(length, static_cast<std::uint32_t>(Engine::Random::Range(0, 32767)));
}

}
