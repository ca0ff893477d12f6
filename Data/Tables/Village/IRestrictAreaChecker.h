#pragma once

#include <optional>
#include <unordered_set>

#include "Base/Geometry/Ground.h"
#include "Base/Types/VillageKeys.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// Knows which sites of the player's village lie in restricted areas.
class IRestrictAreaChecker {
public:
    using Sites = std::unordered_set<VillageSiteIndex>;
    using Chunks = std::unordered_set<CChunk2>;
    virtual ~IRestrictAreaChecker() = default;

    virtual std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex site) const = 0;
    virtual ResourcePropKey GetCorePropKey(RestrictAreaKey area) const = 0;
    virtual VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey area) const = 0;

    // What all areas cover. Nothing in a village without any.
    virtual const Chunks& RestrictAreaChunks() const {
        static const Chunks none;
        return none;
    }
    // The restricted sites that are not among the owned ones.
    virtual Sites ExceptWith(const Sites& /*ownedSites*/) const { return {}; }
};

}
