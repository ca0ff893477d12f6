/*
 * Declares the streaming types by name, so that headers holding just references or pointers to
 * them need not include their definitions.
 */
#pragma once

#include "Model/Events/Fwd.h"
#include "Network/World/Fwd.h"
#include "World/Buildings/Fwd.h"
#include "World/Catalogs/Fwd.h"
#include "World/Land/Fwd.h"

// Brings the part of the map to the screen that the camera sees, village by village.
namespace Nimb::Game {

using namespace Model;
using namespace Network;

class CameraArm;
class CellDispatcher;

class CellStorage;
class CellStreamer;
class GlobalStreamerState;
class HouseWatch;
class MyVillageDecoratorCollection;
class PlateMeshRepo;
class TerrainMapProvider;
class VehicleSpawnService;
class VillageEntityFactory;
class VillageExploreStreamer;
class VillageScaffold;
class VillageScaffoldFactory;
class VillageScaffoldManager;
class WorldManager;
struct CellStreamerEventBus;
struct ICellGroundSpawner;
struct IFocusedCellProvider;
struct IMyVillageDecorator;
struct IVillageFactory;
struct IVillageScaffoldDecorator;
struct VillageScaffoldDecorateContext;
// Without a stated base the underlying type is int, so the enum can already be passed by value.
// Its definition must not choose another type.
enum class WorldType;

}
