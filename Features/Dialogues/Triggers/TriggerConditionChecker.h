#pragma once

#include "Base/Records/PlayCondition.h"
#include "Features/Dialogues/Fwd.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

struct IAccountConditionChecker;

// Passing events are judged by what they say, all others by the state of the player.
class TriggerConditionChecker : public Object {
public:
    explicit TriggerConditionChecker(const IAccountConditionChecker& accountConditionChecker)
        : _accountConditionChecker(accountConditionChecker) {}

    // For a condition on the event that has just been raised.
    bool Check(const PlayCondition& condition, const std::optional<Framework::PlayEventArgs>& args) const;
    // Never holds for a passing event.
    bool CheckNonVolatile(const PlayCondition& condition) const;

private:
    const IAccountConditionChecker& _accountConditionChecker;
};

}
