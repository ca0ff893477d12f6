#pragma once

#include "Base/Geometry/CellAddress.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// The ways between the villages and the island as it is seen from high above.
namespace Nimb::Game {

struct IExploreWorldEnterFlow {
    virtual ~IExploreWorldEnterFlow() = default;
    // Above the cell that the camera looks at.
    virtual Task<> EnterAsync() = 0;
};

struct IRoamingWorldEnterFlow {
    virtual ~IRoamingWorldEnterFlow() = default;
    // The camera arrives at the place in the cell.
    virtual Task<> EnterAsync(CellAddress cellAddress, CMeter2 signatureCenter) = 0;
    virtual Task<> EnterMyVillageToSignatureBuildingAsync() = 0;
};

}
