#pragma once

#include "Features/BuildMode/Editing/Effects/BlockVfxPool.h"

namespace Nimb::Game {

// Shows each block of a structure that appears at once.
class BlockAutoPlaceEffectDaemon : public Object {
public:
    BlockAutoPlaceEffectDaemon(BuildModeModel& model, const BlockPropertyGetter& getter,
                               const IStructureRootProvider& root);

private:
    const BlockVfxPool _addBlockVfx{"AutoAddBlockVfx"};
    Subscription _subscription;
};

}
