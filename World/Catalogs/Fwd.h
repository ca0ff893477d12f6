/*
 * Declares the types around the catalogs by name alone. That is enough for headers that hold
 * pointers or references to them; whoever needs their members or size has to include the header
 * with the definition.
 */
#pragma once

#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

class CellGroundRepo;
class CleanableSiteCatalog;
class IndexPicker;
class ModelPropertyRepo;
class PipoStreetAnimation;
class PipoStreetCatalog;
class PipoStreetDetailBuilder;
class PrimitiveMeshCatalog;
class RoadCatalogRepo;
class RoamingWorldMaterialCatalog;
class SegmentSkinCatalog;
class SegmentSkinCatalogRepo;
class SegmentSkinRenderer;
class SidewalkCatalog;
class SiteDecoBlueprint;
class SiteDecoBlueprintRepo;
class SiteEdgeCatalog;
class SiteTileCatalogRepo;
class TerrainMap;
class TerrainMapLoader;
class TrainRailCatalog;
class VehicleCatalog;
class VillageRoamingObjectCatalog;
struct CellGroundPlacement;
struct ModelProperty;
struct PedestrianAppearanceComponent;
struct StreetSimplePipoModelRepo;
struct TerrainModel;

}
