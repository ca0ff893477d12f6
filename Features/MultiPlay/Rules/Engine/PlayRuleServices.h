#pragma once

#include <cstdint>
#include <memory>
#include <utility>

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
    // To all players of the room, which takes as long as many other actions.
    void Tell(std::shared_ptr<BaseNetworkMessage> message);
    void CountTelling();
    // For what players say of a thing. All of its rules hear the message by which the first of them takes it away, and
    // none hears what was already on its way to the room.
    bool IsThere(const StockInstance& thing);

    std::int64_t LastFrame = 0;
    int CountInFrame = 0;
    // With the number of the message that found it.
    std::pair<const StockInstance*, std::int64_t> LastFound = {};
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
