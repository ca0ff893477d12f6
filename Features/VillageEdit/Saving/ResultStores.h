#pragma once

#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "Base/Geometry/TileMap.h"
#include "Engine/Core/Dictionary.h"
#include "Features/VillageEdit/Fwd.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "World/Core/SegmentPlacement.h"

namespace Nimb::Game {

// What the edit may have changed. Whether it has is found out when it is saved.
struct VillageEditResultStore : Object {
    using Attractions = std::vector<std::shared_ptr<ArchivedAttractionRecord>>;

    // The newest place of each building that was touched, in the order of the first touch.
    Dictionary<SegmentGuid, ScenePlacement> PossibleChanges;
    std::vector<SegmentGuid> PossibleArchiveSegmentGuids;
    Attractions PlaceArchivedSegments;
    Attractions DeleteArchivedSegments;

    void SetChange(SegmentGuid guid, const ScenePlacement& placement) { PossibleChanges[guid] = placement; }
};

// The maps as they were when the editors were last asked to write them down.
struct TileEditResultStore : Object {
    std::optional<Base::RoadTileMap> RoadTileMap;
    std::optional<Base::SiteTileMap> SiteTileMap;
};

}
