#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/BuildMode/Editing/Saving/BlockPurchaseContext.h"

namespace Nimb::Game {

// New blocks are turned as the next place for their kind wants them.
class BuildTutorialDefaultRotationProvider : public Object, public IDefaultRotationProvider {
public:
    using Interfaces = Types<IDefaultRotationProvider>;

    explicit BuildTutorialDefaultRotationProvider(const BuildTutorialProgress& tutorialProgress)
        : _tutorialProgress(tutorialProgress) {}
    FixedAngle GetDefaultRotation(BlockKey key) const override;

private:
    const BuildTutorialProgress& _tutorialProgress;
};

}
