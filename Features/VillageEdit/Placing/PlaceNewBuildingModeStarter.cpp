/*
 * Starts the mode in which a new building is placed. The public methods choose the name, an
 * optional custom structure and the result applier that fits the kind of building, and PlaceAsync
 * does the rest: it creates the mode's environment, fills its container, creates the segment at a
 * proposed place, starts the mode and moves the camera there. The order of the bindings matters,
 * because the segment's place is calculated with objects resolved from that same container.
 */
#include "Features/VillageEdit/Placing/PlaceNewBuildingModeStarter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/Await.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Placing/HeldSegmentInstaller.h"
#include "Features/VillageEdit/Placing/PlaceNewBuildingResultApplier.h"
#include "Features/VillageEdit/Tiles/OverlappedRoadTileDeleteDaemon.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Roaming/ExitHandlers.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

// To the place that the game proposes, in seconds.
constexpr float glideDuration = 0.6f;

}

Task<> PlaceNewBuildingModeStarter::StartAsync(BuildingKey buildingKey,
                                               std::shared_ptr<BlueprintItemRecord> blueprintItemRecord) {
    // Buildings that are not attractions take this path whatever blueprint record was passed; the
    // record is not looked at.
    if (!BuildingKeyUtils::IsAttraction(buildingKey)) {
        co_return co_await PlaceAsync(
            buildingKey, _textRepo[_buildingTable[buildingKey].Name], {},
            [](Container& mode) { mode.BindInterfacesSingle<PlaceNewBuildingResultApplier>(); });
    }
    const auto bindAttraction = [](Container& mode) { mode.BindInterfacesSingle<PlaceNewAttractionResultApplier>(); };
    if (!blueprintItemRecord) {
        co_return co_await PlaceAsync(buildingKey, _textRepo[_buildingTable[buildingKey].Name], {}, bindAttraction);
    }
    // Fetched before the environment is created, so a blueprint that cannot be found throws while
    // no mode has been started yet.
    const StructureModel structure = co_await GetStructureAsync(blueprintItemRecord);
    co_await PlaceAsync(buildingKey, blueprintItemRecord->Name, structure, [=](Container& mode) {
        // PlaceNewAttractionResultApplier and PlaceNewBuildingManager both take this GUID as an
        // optional dependency. On the other paths it stays unbound.
        mode.BindValue(blueprintItemRecord->ItemGuid);
        bindAttraction(mode);
    });
}

// Not a coroutine itself: PlaceAsync takes its arguments by value, so nothing refers to this call
// after it has returned.
Task<> PlaceNewBuildingModeStarter::StartCreatorChallengeAsync(BuildingKey buildingKey) {
    return PlaceAsync(buildingKey, _textRepo[_buildingTable[buildingKey].Name], {}, [](Container& mode) {
        mode.BindInterfacesSingle<PlaceNewAttractionForCreatorChallengeResultApplier>();
    });
}

Task<StructureModel> PlaceNewBuildingModeStarter::GetStructureAsync(std::shared_ptr<BlueprintItemRecord> blueprint) {
    if (const auto known = _structures.TryGetStructure(*blueprint)) co_return known->StructureModel;
    // The answer is not used directly. The request is expected to fill the repo, which is why the
    // same lookup follows once more.
    co_await _structures.GetBlueprintAsync({blueprint->Guid});
    if (const auto known = _structures.TryGetStructure(*blueprint)) co_return known->StructureModel;
    throw KeyNotFoundException("Nobody knows the blueprint " + blueprint->Guid.ToString());
}

Task<> PlaceNewBuildingModeStarter::PlaceAsync(BuildingKey buildingKey, std::string name,
                                               std::optional<StructureModel> structure, Bind bind) {
    const auto environment = _modes.Manager.CreateEnvironment(
        GameModeKeys::PlaceNewBuilding, std::make_shared<StartMyVillageGameModeExitHandler>(_modes.Roaming));
    Container& mode = environment->DiContainer();
    // Must precede CreateSegment, which resolves the SegmentOccupancyModel that is bound here.
    BindEdit(mode);
    bind(mode);
    const auto segment = CreateSegment(mode, buildingKey, std::move(structure));
    // The segment and its name have to be bound before the mode starts, since
    // PlaceNewBuildingManager uses both in OnStart.
    mode.BindValue(segment);
    mode.BindValue(std::move(name)).WithId("NewBuildingName");
    co_await _modes.Manager.StartAsync(environment);
    // The buttons glide along with the building, and presses would miss them.
    const Framework::InputIgnoreFlagScope gliding(_modes.InputIgnoreFlag, *this);
    // The tween is not awaited. The delay of the same 0.6 seconds keeps this coroutine, and with
    // it the input scope, alive until the glide is over.
    _modes.Cameras.TweenAsync(segment->Center(), glideDuration);
    co_await Delay(glideDuration);
}

void PlaceNewBuildingModeStarter::BindEdit(Container& mode) const {
    const VillageRecord& village = _village.Record;
    // The model gets the village's smallest chunk in floating coordinates, the same conversion
    // that the result applier uses to get back to places within the village.
    mode.BindSingle(std::make_shared<SegmentOccupancyModel>(
        _village.Coords.ToFloating(village.ChunkMin()), village.SegmentRecordSet,
        village.SiteCleanRecordSet.GetOwnedChunks(_village.Layout)));
    HeldSegmentInstaller::InstallBindings(mode);
    GameModePlugin_CameraOwnershipScope::Bind(mode, _modes.Cameras.CameraHandler());
}

// Its GUID comes from the server.
std::shared_ptr<SegmentProxy> PlaceNewBuildingModeStarter::CreateSegment(
    Container& mode, const BuildingKey& buildingKey, std::optional<StructureModel> structure) const {
    const BuildingInfo& building = _buildingTable[buildingKey];
    // A new building is shown at level one. Without a custom structure the optional stays empty.
    SegmentAppearanceDef appearance = SegmentAppearanceUtils::Create(_buildingTable, {buildingKey, Level::One});
    appearance.CustomStructure = std::move(structure);
    appearance.IsClosed = true;
    // The search starts at the chunk nearest to the camera's root, and avoids the player's tiles
    // as long as some place without them is in range.
    const ScenePlacement place = _calculator.CalculateBesideTiles(
        FChunk2::Round(_modes.Camera.RootPosition()), building.Size(), mode.Resolve<SegmentOccupancyModel>(),
        mode.Resolve<OverlappedRoadTileDeleteDaemon>());
    // The empty GUID is never replaced here; the built segment is spawned under the one that the
    // server has sent.
    return std::make_shared<SegmentProxy>(SegmentGuid(), std::move(appearance), place, building, Level::One,
                                          SegmentState::UnderConstruction);
}

namespace {

void BindStarter(Container& container) {
    // Both bundles are bound as types of their own, so that the starter's constructor can take
    // each as one argument.
    container.BindSingle<PlaceNewBuildingModeStarter::Modes>();
    container.BindSingle<PlaceNewBuildingModeStarter::Village>();
    container.BindInterfacesSingle<PlaceNewBuildingModeStarter>();
}

// Constructed during static initialization, which registers BindStarter under this name without
// any call from elsewhere in the file.
const Framework::RegisterMainScenePart registeredStarter("VillageEdit.PlaceNewBuilding", &BindStarter);

}

}
