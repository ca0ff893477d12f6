#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"

namespace Nimb::Game {

// Blocks may only stand where the plan wants them.
class BuildTutorialValidityChecker : public Object, public IAdditionalValidityChecker {
public:
    using Interfaces = Types<IAdditionalValidityChecker>;

    BuildTutorialValidityChecker(const BlockGroupSystem& blockGroup, const BlockPropertyGetter& getter,
                                 const BuildTutorialProgress& progress, const BlueprintBlockMatcher& matcher,
                                 CollisionStateSystem& collisionState);
    ~BuildTutorialValidityChecker() override;

    bool CheckValid() override;

private:
    // Whether a turn is all that the block needs.
    bool IsRotationNeeded(const BlockNode& block) const;

    const BlockGroupSystem& _blockGroup;
    const BlockPropertyGetter& _getter;
    const BuildTutorialProgress& _progress;
    const BlueprintBlockMatcher& _matcher;
    const Handle<CollisionStateSystem> _collisionState;
};

// A block with its place in the form of plans.
BlockNode NodeOf(const BlockPropertyGetter& getter, Entity block);

}
