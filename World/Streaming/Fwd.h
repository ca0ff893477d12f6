#pragma once

#include "Model/Events/Fwd.h"
#include "Network/World/Fwd.h"
#include "World/Buildings/Fwd.h"

// Brings the part of the map to the screen that the camera sees, village by village.
namespace Nimb::Game {

using namespace Model;
using namespace Network;
// Not that of drawing.
using Model::CommandList;

class CameraArm;
class CellDispatcher;
class CellGroundFactory;
class CellMarker;
class CellStorage;
class CellStreamer;
class CellVisibilitySetter;
class GlobalStreamerState;
class MyVillageDecoratorCollection;
class RenderMaskManager;
class TerrainMap;
class TerrainMapLoader;
class TerrainMapProvider;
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
enum class WorldType;

}
