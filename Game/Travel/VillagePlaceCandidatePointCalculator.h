#pragma once

#include <unordered_set>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Base/Types/Flags.h"
#include "Game/Travel/Fwd.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Game {

enum class VillagePlaceCandidateType {
    None = 0,
    SiteTileCenter = 1,
    SegmentAreaEdge = 2,
    // Where roads do not go on.
    SideWalkCenter = 4,
    SignatureBuildingTopPoint = 8,
    SpacePortTopRightPoint = 16,
};

// Finds places in a village for what moves or waits there.
class VillagePlaceCandidatePointCalculator {
public:
    using Points = std::vector<CMeter2>;
    // Sides of a building, as its front looks.
    enum class SegmentCornerPointType { Top, TopRight };

    VillagePlaceCandidatePointCalculator(const SiteTileCatalogRepo& tileCatalogs, const Data::SiteTileTable& tiles)
        : _tileCatalogs(tileCatalogs), _tiles(tiles) {}

    // Of all kinds together.
    std::unordered_set<CMeter2> Calculate(VillagePlaceCandidateType flags, const VillageRecord& village) const;
    // Of painted land without buildings.
    Points Calculate_SiteTileCenter(const SegmentRecordSet& segments, const SiteTileMap& tiles) const;
    // On the outline of all that is built.
    static Points Calculate_SegmentAreaEdge(const SegmentRecordSet& segments);
    static Points Calculate_SideWalkCenter(const RoadTileMap& roads);
    static CMeter2 Calculate_SegmentCornerPointType(const SegmentRecord& segment, SegmentCornerPointType type);

private:
    bool IsWalkable(const SiteTileModel& tile) const;

    const SiteTileCatalogRepo& _tileCatalogs;
    const Data::SiteTileTable& _tiles;
};

}

namespace Nimb::Base {
template <>
inline constexpr bool IsFlags<Game::VillagePlaceCandidateType> = true;
}
