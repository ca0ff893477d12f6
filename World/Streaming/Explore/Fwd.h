/*
 * Forward declarations for the globe view, so that headers can hold pointers and references to
 * these types without including their definitions; a source file that uses their members includes
 * the full header.
 */
#pragma once

#include "World/Streaming/Fwd.h"

namespace Nimb::Data {

class CameraConfigTable;
struct BuildingTemplate;
struct VillageExploreSettings;

}

// The island from high above, bent over a globe.
namespace Nimb::Game {

class CellOutlineDrawService;
class DayNightFogColor;
class SphericalDistortion;
class StreamingZoneAreaProvider;
class StreamingZoneAreaRasterizer;
class StructureMeshCombiner;
class TerrainFactory;
class VillageExploreAssetCatalog;
class VillageExploreObjectFactory;
class VillageExploreStorage;
class VillageExploreStreamer;
struct VillageExploreStreamerEventBus;

}
