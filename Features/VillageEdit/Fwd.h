#pragma once

#include "Game/Openers/Fwd.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Data {
class BuildingInfo;
}

namespace Nimb::Game::WorldCoreModule {
struct SegmentPlacement;
}

// The player's own village while he changes it. All of this lasts as long as the mode does, and works on copies: the
// player's records change only when the edit is saved.
namespace Nimb::Game {

// A place in the scene, where Base::SegmentPlacement is one in the cell.
using ScenePlacement = WorldCoreModule::SegmentPlacement;

class CustomWorldTransparencyService;
class EditHistory;
class EditableTileChunks;
class EditingSegmentController;
class HeldSegment;
class OverlappedRoadTileDeleteDaemon;
class PaintedWorldTransparencyService;
class RoadTileEditMap;
class RoadTileEditor;
class SegmentHandle;
class SegmentHandleFactory;
class SegmentOccupancyModel;
class SegmentPlacementEditHistoryRecorder;
class SegmentProxy;
class SegmentPutDownVfxManager;
class SiteTileEditMap;
class SiteTileEditor;
class UIEditingSegmentInfoPresenter;
class UISegmentEditWidget;
class VillageEditModeArchiveAttractionRecordRepo;
class VillageEditModeConfig;
class VillageInsideChecker;
class VillageSegmentEditor;
enum class EditModeType;
struct IAttractionArchivePrepareService;
struct IRoadModifiedChecker;
struct ISegmentProxyProvider;
struct ISegmentRenderSystem;
struct IVillageEditModeStarter;
struct IVillageEditModifiedChecker;
struct IVillageEditRecoveryService;
struct IVillageEditResultApplier;
struct IVillageEditor;
struct TileEditResultStore;
struct VillageEditModeEventBus;
struct VillageEditResultStore;

}
