#pragma once

#include "Base/Records/PlayConditionProgress.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// How far the player has come with a condition, whatever it asks for.
struct IAccountConditionChecker {
    virtual ~IAccountConditionChecker() = default;
    virtual PlayConditionProgress GetProgress(const PlayCondition& condition) const = 0;
    // Of a mission of an event.
    virtual PlayConditionProgress GetProgress(const EventMissionKey& mission) const = 0;

    bool IsFulfilled(const auto& condition) const { return GetProgress(condition).IsFulfilled(); }
};

}
