#pragma once

#include "Base/Records/TriggerBehaviour.h"
#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Fwd.h"
#include "Game/Openers/Guides.h"

namespace Nimb::Game {

// Does one of the things that triggers lead to, such as a guide.
struct ITriggerBehaviourExecutor {
    using IsNeeded = ITouchGuideOpener::IsNeeded;

    virtual ~ITriggerBehaviourExecutor() = default;
    // Ends when the player is through with it.
    virtual Task<> ExecuteAsync(TriggerBehaviour behaviour, IsNeeded isNeeded = {}) = 0;
};

}
