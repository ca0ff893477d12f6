#pragma once

#include <string_view>

#include "Engine/Core/Vector.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// The tag of the village's own ground, below all that is built.
inline constexpr std::string_view GroundTag = "SiteGroupFloors";

// What that ground is made of.
struct IPositionOnWaterTileCheckService {
    virtual ~IPositionOnWaterTileCheckService() = default;
    virtual bool IsOnWater(Vector3 position) const = 0;
    // Steps are loud there.
    virtual bool IsOnHard(Vector3 position) const = 0;
    // Nobody is on water while it is set.
    virtual bool IsForceDisableWater() const = 0;
    virtual void SetForceDisableWater(bool isDisabled) = 0;
};

}
