#pragma once

#include "World/Core/Fwd.h"

namespace Nimb::Base {
struct SegmentConstraint;
}

// The building that the player is working on, block by block: where blocks snap, what holds them and where they fit.
namespace Nimb::Game {

class BlockGroup;
class BlockGroupSystem;
class BlockPropertyGetter;
class BlockTransformSystem;
class BlockVertexCountSystem;
class BuildingPackagePlacementFinderSystem;
class BuildingPlacementFinderSystem;
class CollisionStateSystem;
class DecoPackagePlacementFinderSystem;
class DecoPlacementFinderSystem;
class MagnetOccupancySystem;
class SpaceOccupancySystem;
class StructureManagerSystem;
enum class BuildActionType;
enum class MagnetRenderMode;
struct BuildModeFlagCollection;
struct IAdditionalValidityChecker;
struct IBuildArea;
struct IBuildModeBlockInventory;
struct IPlacementFinder;
struct IRaycaster;
struct IStructureRootProvider;

}
