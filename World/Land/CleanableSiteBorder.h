#pragma once

#include <span>
#include <vector>

#include "Base/Geometry/Site.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// A part of the dirty border: one side of a chunk, or a corner where sides meet.
struct CleanableSitePiece {
    // The first one to which it belongs.
    VillageSiteIndex Site;
    CleanableSiteType Type;
    RotationCW4 Rotation;
    CMeter2 Position;
};

// The borders of the cleanable sites, those that two of them share only once, and none along the player's own land.
std::vector<CleanableSitePiece> FindCleanableSiteBorder(std::span<const SiteLayout> cleanableSites,
                                                        std::span<const SiteLayout> ownedSites);

}
