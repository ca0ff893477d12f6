#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/BuildMode/Editing/Saving/BlockPurchaseContext.h"

namespace Nimb::Game {

// New blocks are turned as the next place for their kind wants them.
class BuildTutorialDefaultRotationProvider : public Object, public IDefaultRotationProvider {
public:
    using Interfaces = Types<IDefaultRotationProvider>;

    explicit BuildTutorialDefaultRotationProvider(Later<BuildTutorialProgress> tutorialProgress)
        : _tutorialProgress(tutorialProgress) {}
    FixedAngle GetDefaultRotation(BlockKey key) const override;

private:
    // Which needs the one that makes new blocks.
    const Later<BuildTutorialProgress> _tutorialProgress;
};

}
