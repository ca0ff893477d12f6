#pragma once

#include <functional>
#include <vector>

#include "Base/Records/PlayCondition.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Game {

// How players get to where they can do what some kinds of conditions ask for.
struct Way {
    enum class Guide { None, Kind };

    std::vector<Base::PlayEventType> Kinds;
    // Whether it leads anywhere now.
    std::function<bool(const Base::PlayCondition& condition)> IsOpen;
    // Everything else is closed by then.
    std::function<Engine::Task<>(Base::PlayCondition condition)> GoAsync;
    // Points at what to tap next, by the row of touch guides that is called as the kind.
    Guide AtItsEnd = Guide::None;
    // What it points at, where that depends on the condition. Otherwise the row names it.
    std::function<std::string(const Base::PlayCondition& condition)> GuideTarget = {};
    // The player goes home first.
    bool IsAtHome = false;
};

// Knows the ways to one part of the game. Whoever owns that part binds it.
struct IWayProvider {
    virtual ~IWayProvider() = default;
    virtual std::vector<Way> GetWays() = 0;
};

}
