/*
 * Declares the classes of the land code and names the containers they share, so that headers can
 * refer to each other without including full definitions. The sets and the map are keyed by site
 * index or chunk, so they keep no order, and code that loops over them must not rely on one.
 */
#pragma once

#include <unordered_map>
#include <unordered_set>

#include "Base/Geometry/Ground.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Entities/Entity.h"
#include "Model/Events/Fwd.h"
#include "Model/Records/Fwd.h"
#include "Model/Transactions/Fwd.h"
#include "World/Catalogs/Fwd.h"
#include "World/Core/Fwd.h"

namespace Nimb::Base {
class VillageLayout;
}
namespace Nimb::Data {
class IRestrictAreaChecker;
class ResourcePropRichTable;
}
namespace Nimb::Framework {
class SiteGroupMeshCatalog;
struct GlobalShaderCatalog;
}

namespace Nimb::Game {

using namespace Model;

// From here on these are incomplete types: references and pointers to them compile, but creating
// one or calling its methods needs its own header.
class CellGroundFactory;
class CellVisibilitySetter;
class CleanableSiteFactory;
class CleanableSiteStorage;
class ColliderFactory;
class GridTileFactory;
class MyVillageSiteFactory;
class RestrictAreaVisibleService;
class RoadEntityFactory;
class RoadTileEntityDestroySystem;
class SiteCleanConditionChecker;
class SiteCloudCatalog;
class SiteCloudFactory;
class SiteDecoVisibleService;
class SiteEdgeFactory;
class SiteFactory;
class SiteGroupLineFactory;
class SitePropFactory;
class SitePropTransparencyService;
class SiteSkinFactory;
class SiteTileFactory;
class TileGridCatalog;
class WorldAnimationPauseFlag;
class WorldRenderingSettings;

using SiteSet = std::unordered_set<VillageSiteIndex>;
using ChunkSet = std::unordered_set<CChunk2>;
// The render group of each site.
using SiteEntities = std::unordered_map<VillageSiteIndex, Entity>;

}
