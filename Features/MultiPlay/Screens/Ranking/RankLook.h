#pragma once

#include <algorithm>

namespace Nimb::Game {

// The best have colours of their own. Ranks begin at 0.
enum class RankLook { First, Second, Third, Other };

constexpr RankLook LookOfRank(int rank) {
    return static_cast<RankLook>(std::min(rank, static_cast<int>(RankLook::Other)));
}

}
