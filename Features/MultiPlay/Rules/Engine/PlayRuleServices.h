#pragma once

#include <cstdint>

#include "Engine/Injection/Container.h"
#include "Features/MultiPlay/Model/Constants/PlayRuleConstantRepo.h"
#include "Features/MultiPlay/Rules/Fwd.h"

namespace Nimb::Game {

// The room, as all of its rules see it.
struct PlayRuleServices {
    Later<MultiPlayManager> Room;
    MultiPlayEventBus& EventBus;
    PlayMapStorageCollection& Storages;
    Later<PlayMapCreatorService> Creator;
    // For things that rules make.
    IRuleAttacher& Rules;

    // Loops within loops could keep a room busy for ever. False when rules have done enough for this frame.
    bool TryDoMore();

    std::int64_t LastFrame = 0;
    int CountInFrame = 0;
};

// What the rules of one set have in common.
struct PlayRuleScope {
    PlayRuleServices& Services;
    PlayRuleConstantRepo Constants;
    int SceneIndex = 0;
    // Whose rules they are. Null for those of a scene, and once it is gone.
    Handle<StockInstance> Owner;
    std::shared_ptr<const PlayRuleContext> Context;
};

}
