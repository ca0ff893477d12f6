/*
 * Opens the build editor on one building. The public Start methods choose a game mode key, a
 * result applier and a log plugin, and all go through StartAsync, which creates an environment,
 * fills its container and only then starts the mode. Camera, record, building key and signal bus
 * are bound into that container, so they belong to one session. The way out is
 * BuildModeExitHandler, which starts village roaming and then fires two train events.
 */
#include "Features/BuildMode/Entry/BuildModeStarter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Saving/AttractionNameInputPopupOpener.h"
#include "Features/BuildMode/Editing/Saving/AttractionResultApplier.h"
#include "Features/BuildMode/Editing/Saving/AttractionSaveQuestions.h"
#include "Features/BuildMode/Editing/Session/BuildModeQuestions.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

namespace {

constexpr float blendDuration = 0.6f;

// Where the player goes next, he sees from the same side.
std::optional<BlendTarget> KeepView(const CameraState& current, const CameraState& target) {
    // Only distance and elbow height come from the target. With a current distance of 20 and spin
    // of 90, and a target distance of 8 and spin of 0, the result has distance 8 and still spin
    // 90.
    CameraState state = current;
    state.CameraDistance = target.CameraDistance;
    state.ElbowHeight = target.ElbowHeight;
    return BlendTarget{state, blendDuration};
}

// Kept apart from StartAsync because only activation and renovation need it: BuildPlanStarter
// calls StartAsync directly and goes without these two.
void BindSaving(Container& container) {
    container.BindSingle<AttractionSaveQuestions>();
    container.BindInterfacesAndSelfSingle<AttractionNameInputPopupOpener>();
}

}

// The key is ignored, so each mode that gets this handler is left in the same way.
void BuildModeExitHandler::HandleExitRequest(const GameModeKey&) {
    _villageRoamingStartService.StartAsync_MyVillage(false);
    _gameEventBus.OnFireCreateTrainNode();
    _gameEventBus.OnFireResetTrain();
}

Task<> BuildModeStarter::StartAttractionActivationBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    return StartActivationAsync<BuildModeResultApplier_AttractionActivation>(GameModeKeys::BuildMode,
                                                                             std::move(segmentRecord));
}
Task<> BuildModeStarter::StartCreatorChallengeBuildAttractionAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    return StartActivationAsync<BuildModeResultApplier_CreatorChallenge>(GameModeKeys::CreatorChallengeBuildMode,
                                                                         std::move(segmentRecord));
}

template <class Applier>
Task<> BuildModeStarter::StartActivationAsync(const GameModeKey& gameModeKey,
                                              std::shared_ptr<SegmentRecord> segmentRecord) {
    // The record is copied and not moved, because the same call reads its structure and the lambda
    // its Guid.
    return StartAsync(
        gameModeKey, segmentRecord, segmentRecord->Structure.value_or(StructureModel()), [&](Container& mode) {
            BindSaving(mode);
            mode.BindInterfacesSingle<Applier>();
            mode.BindInterfacesSingle<GameModePlugIn_CreateBlueprintLog>().WithArguments(segmentRecord->Guid);
        });
}

Task<> BuildModeStarter::StartAttractionRenovationBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    return StartAsync(
        GameModeKeys::BuildMode, segmentRecord, segmentRecord->Structure.value_or(StructureModel()),
        [&](Container& mode) {
            BindSaving(mode);
            mode.BindInterfacesSingle<BuildModeResultApplier_AttractionRenovation>();
            mode.BindInterfacesSingle<GameModePlugIn_RenovateAttractionLog>().WithArguments(segmentRecord->Guid);
        });
}

Task<> BuildModeStarter::StartAsync(const GameModeKey& gameModeKey, std::shared_ptr<SegmentRecord> segmentRecord,
                                    const StructureModel& structure, const std::function<void(Container& mode)>& bind) {
    // Callers pass temporaries and lambdas that refer to their own locals, so structure and bind
    // may be used only before the co_await. The mode also has to find its container complete when
    // it starts.
    const auto environment = CreateGameModeEnvironment(gameModeKey, segmentRecord);
    bind(environment->DiContainer());
    SetInitGainGreenEssence(environment->DiContainer(), structure);
    co_await _gameModeManager.StartAsync(environment);
}

GameModeEnvironmentPointer BuildModeStarter::CreateGameModeEnvironment(
    const GameModeKey& gameModeKey, const std::shared_ptr<SegmentRecord>& segmentRecord) {
    const auto environment = _gameModeManager.CreateEnvironment(
        gameModeKey, std::make_shared<BuildModeExitHandler>(_villageRoamingStartService, _gameEventBus));
    Container& container = environment->DiContainer();
    GameModePlugin_CameraHandler::Bind(container, LookAt(*segmentRecord));
    container.BindInterfacesAndSelfSingle<BuildModeQuestions>();
    container.BindSingle(segmentRecord);
    container.BindValue(segmentRecord);
    container.BindValue(segmentRecord->BuildingKey);
    // What build mode tells itself, it tells each session alone.
    const auto signals = std::make_shared<SignalBus>(&_signalBus);
    // Declared on the new bus and not on _signalBus, so the signal stays within the session, and
    // before the bus is bound, so whoever takes it from the container finds the signal there.
    signals->Declare<BlockPurchaseClearSignal>();
    container.BindSingle(signals);
    return environment;
}

CameraHandlerOptions BuildModeStarter::LookAt(const SegmentRecord& segment) const {
    // Centre, rotation and area are taken as plain values, so the lambda does not need the segment
    // later. Through this it does need the starter, which must outlive the camera options.
    const auto see = [this, center = XZ(_coordTranslator.ToFloating(segment.Center())),
                      rotation = RotationCW4Utils::ToDeg(segment.RotationCW),
                      area = static_cast<float>(segment.Size().Area())](const CameraState& captured,
                                                                        const CameraConfig& config) {
        CameraState state = captured;
        state.RootPosition = center;
        if (config.PreferredCameraState.HasCameraDistance()) {
            Log::Error("Camera_Config 에 CameraDistance가 지정되어있습니다. 무시합니다.");
        }
        // Without a curve the captured distance stays. A plot of 2 by 3 has area 6, and the curve
        // is asked for the distance at 6.
        if (_cameraDistance.ByArea) state.CameraDistance = _cameraDistance.ByArea->Calculate(area);
        // The preferred spin is meant relative to the building: 30 in the config and a rotation of
        // 90 give 120. Without a preferred spin the captured one stays and the rotation is not
        // added.
        if (const auto spin = config.PreferredCameraState.RootSpin) state.RootSpin = *spin + rotation;
        // Comes last, so that the limit applies to the distance just set.
        CameraDistanceConstraintPass::TryApply(state, config);
        return state;
    };
    CameraHandlerOptions options(see);
    options.DefaultBlendDuration = blendDuration;
    options.RecommendCameraState = &KeepView;
    return options;
}

void BuildModeStarter::SetInitGainGreenEssence(Container& container, const StructureModel& structure) const {
    // The id differs from the name of this method; search for the id to find who reads the sum.
    container.BindValue(_prices.Sum(structure)).WithId("InitUsedBlockPieceAmount");
}

}
