#pragma once

#include <optional>

#include "Base/Types/VillageKeys.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// Knows which sites of the player's village lie in restricted areas.
class IRestrictAreaChecker {
public:
    virtual ~IRestrictAreaChecker() = default;

    virtual std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex site) const = 0;
    virtual ResourcePropKey GetCorePropKey(RestrictAreaKey area) const = 0;
    virtual VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey area) const = 0;
};

}
