#include "Server/Players/Draws.h"

#include <numeric>
#include <random>

#include "Server/Calls/CallTable.h"

namespace Nimb::Server {

std::size_t Draw(const std::vector<int>& weights) {
    if (std::accumulate(weights.begin(), weights.end(), 0) <= 0) throw Refusal();
    // Each of the server's threads has its own luck.
    thread_local std::mt19937 luck(std::random_device{}());
    return static_cast<std::size_t>(std::discrete_distribution<int>(weights.begin(), weights.end())(luck));
}

}
