#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// How the edit changes what is seen of the player's buildings. Those given by their GUID must be among his records.
struct ISegmentRenderSystem {
    virtual ~ISegmentRenderSystem() = default;
    virtual void Spawn(SegmentGuid guid, const ScenePlacement& placement) = 0;
    virtual void Spawn(const SegmentRecord& segment, const PipoMannequinRecord* mannequins,
                       const ScenePlacement& placement) = 0;
    // Builds it anew. One that is hidden stays so.
    virtual void Move(SegmentGuid guid, const ScenePlacement& placement) = 0;
    virtual void Move(const SegmentRecord& segment, const PipoMannequinRecord* mannequins,
                      const ScenePlacement& placement) = 0;
    // Each call needs its own UnsetHide.
    virtual void SetHide(SegmentGuid guid) = 0;
    virtual void UnsetHide(SegmentGuid guid) = 0;
};

}
