#pragma once

#include "Engine/Tasks/Task.h"

namespace Nimb::Game {

// What the player opens himself, and what the rules put on his screen.
enum class LeaderboardView { Everything, RankingAlone };

struct ILeaderboardPanelOpener {
    virtual ~ILeaderboardPanelOpener() = default;
    virtual Task<> OpenAsync(LeaderboardView view) = 0;
};

}
