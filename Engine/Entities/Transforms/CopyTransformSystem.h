/*
 * Declares the system that hands finished places to scene objects. It must run after the placing
 * system, whose results it reads.
 */
#pragma once

#include "Engine/Entities/Transforms/LocalToParentSystem.h"

namespace Nimb::Engine {

// Moves scene objects to where their entities stand.
class CopyTransformToSceneObjectSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    using UpdateAfter = Types<EndFrameLocalToParentSystem>;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    EntityQuery _transforms;
};

}
