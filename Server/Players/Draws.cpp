/*
 * Draws an index by weight, from a random generator that each thread makes once and keeps, so no
 * lock is needed.
 */
#include "Server/Players/Draws.h"

#include <numeric>

#include "Server/Calls/CallTable.h"

namespace Nimb::Server {

std::mt19937& Luck() {
    thread_local std::mt19937 luck(std::random_device{}());
    return luck;
}

std::size_t Draw(const std::vector<int>& weights) {
    // An empty list sums to zero and is refused here as well, before the distribution sees it.
    if (std::accumulate(weights.begin(), weights.end(), 0) <= 0) throw Refusal();
    return static_cast<std::size_t>(std::discrete_distribution<int>(weights.begin(), weights.end())(Luck()));
}

}
