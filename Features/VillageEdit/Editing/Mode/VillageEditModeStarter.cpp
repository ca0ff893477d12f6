/*
 * Builds the mode in which the player edits the village, and starts it. The StartAsync overloads
 * go through one shared flow to Internal_StartAsync, which holds back input, waits for the count
 * of archived attractions, creates an environment, fills its container in Bind and hands it to the
 * game mode manager. Bind turns the village's records into proxies and derives the occupancy model
 * from them, so placements change in the proxies and not in the records.
 */
#include "Features/VillageEdit/Editing/Mode/VillageEditModeStarter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Features/VillageEdit/Editing/Buildings/VillageSegmentEditor.h"
#include "Features/VillageEdit/Editing/Mode/GameModePlugIn_VillageEdit.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Storage/VillageEditModeArchiveAttractionRecordRepo.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

Task<> VillageEditModeStarter::StartAsync() {
    return _start.Run([this]() -> Task<> { co_await Internal_StartAsync({}); });
}
Task<> VillageEditModeStarter::StartAsync(VillageEditType villageEditType) {
    return _start.Run([=, this]() -> Task<> { co_await Internal_StartAsync(villageEditType); });
}
Task<> VillageEditModeStarter::StartAsync(SegmentGuid segmentGuid) {
    return _start.Run([=, this]() -> Task<> {
        const Activity activity = co_await Internal_StartAsync({});
        // The editor is looked up below the started mode's object, so this has to follow the
        // await. It is still part of the flow.
        activity->GetComponentInChildren<VillageSegmentEditor>()->BeginEditSegment(
            segmentGuid, VillageSegmentEditor::Hints::Disabled);
    });
}

Task<VillageEditModeStarter::Activity> VillageEditModeStarter::Internal_StartAsync(
    std::optional<VillageEditType> villageEditType) {
    // Lives in the coroutine's frame, so input comes back when the start ends, by an exception
    // too.
    const Framework::InputIgnoreFlagScope ignored(_inputIgnoreFlag, *this);
    co_await _archivedAttractions.GetTotalArchivedAttractionCountAsync();
    const auto environment = _gameModeManager.CreateEnvironment(GameModeKeys::VillageEdit);
    Bind(environment->DiContainer());
    // Without a type nothing is bound, and VillageEditorManager falls back to RoadTile.
    if (villageEditType) environment->DiContainer().BindValue(*villageEditType);
    co_return co_await _gameModeManager.StartAsync(environment);
}

void VillageEditModeStarter::Bind(Container& mode) const {
    const auto proxies = CreateProxies();
    mode.BindInterfacesAndSelfSingle(proxies);
    // Copies the footprints as they are now. A proxy that moves later must be reported to the
    // model.
    mode.BindSingle(std::make_shared<SegmentOccupancyModel>(
        CellMin(), *proxies, _village.Record.SiteCleanRecordSet.GetOwnedChunks(_village.Layout)));
    // A page of it may still be on its way when the edit ends.
    mode.BindInterfacesAndSelfSingle(std::shared_ptr<VillageEditModeArchiveAttractionRecordRepo>(
        MakeOwned<VillageEditModeArchiveAttractionRecordRepo>(_archivedAttractions,
                                                              mode.Resolve<int>("AttractionStorageMaxCount"))));
    mode.BindInterfacesSingle<GameModePlugIn_VillageEditLog>();
    mode.BindInterfacesSingle<GameModePlugIn_VillageEdit>();
    GameModePlugin_CameraOwnershipScope::Bind(mode, _cameras.CameraHandler());
    // Beyond the border another mode would begin, and end the edit.
    GameModePlugin_CellBoundCamera::Bind(mode, _village.Record.CellCoord(), BeyondBorder::IsHeldBack);
}

FChunk2 VillageEditModeStarter::CellMin() const { return _village.Coords.ToFloating(_village.Record.ChunkMin()); }

std::shared_ptr<SegmentProxyProvider> VillageEditModeStarter::CreateProxies() const {
    std::vector<std::shared_ptr<SegmentProxy>> proxies;
    for (const auto& segment : _village.Record.SegmentRecordSet) proxies.push_back(CreateProxy(*segment));
    return std::make_shared<SegmentProxyProvider>(std::move(proxies));
}

std::shared_ptr<SegmentProxy> VillageEditModeStarter::CreateProxy(const SegmentRecord& segment) const {
    // One that is yet to be built has no level, and no looks of its own.
    const Level level = std::max(segment.Level, Level::One);
    // Create gets just the key and the level, so the structure and the closed state of this one
    // building are set afterwards.
    auto appearance = SegmentAppearanceUtils::Create(_village.Buildings, {segment.BuildingKey, level});
    appearance.CustomStructure = segment.Structure;
    appearance.IsClosed = segment.IsClosed();
    // The record's pivot counts from the village's corner: with CellMin at (100, 200) and a pivot
    // of (3, 4), the proxy stands at (103, 204).
    const ScenePlacement placement{CellMin() + segment.Pivot().ToScalar(), segment.RotationCW};
    // The raised level goes into the proxy as well, while the record's State passes through
    // unchanged.
    return std::make_shared<SegmentProxy>(segment.Guid, std::move(appearance), placement,
                                          _village.Buildings[segment.BuildingKey], level, segment.State);
}

}
