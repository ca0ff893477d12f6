/*
 * Brings the village scene up inside the benchmark's process, advances it one frame at a time and
 * evaluates the times taken. The constructor loads the scene, steps until the camera arm is bound
 * and then plays the requested frames; the destructor shuts the frame loop down so that another
 * stage can follow. Services and worlds are found through the active scene, so stages must come
 * one after the other and not side by side.
 */
#include "Benchmarks/Village/VillageStage.h"

#include <algorithm>
#include <chrono>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/EngineApp.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Graphics.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Core/RoamingSystems.h"
#include "World/StreetLife/Vehicles/VehicleEntityFactory.h"

namespace Nimb::Game::Benchmarks {

namespace {

// A car on each tile of road, and somebody on every sixth.
void FillStreets(Container& services) {
    // A copy, so the denser streets do not change the settings that others resolve.
    StreetObjectSettings settings = services.Resolve<StreetObjectSettings>();
    settings.VehiclePerRoad = 1;
    settings.PipoDensityPerChunk = 0.17f;
    const GCell2& village = services.Resolve<Model::VillageRecord>().CellCoord();
    services.Resolve<VehicleEntityFactory>().RespawnAll(services.Resolve<ICoordTranslator>().ToFloating(village),
                                                        settings);
}

void AddArt() {
    // Initialised on the first call only, so later stages in the process do not add the folders
    // again.
    static const bool isAdded = [] {
        AssetCatalog::Instance().AddFolder(FindResource("Art"));
        AssetCatalog::BuiltIn().AddFolder(FindResource("BuiltIn"));
        return true;
    }();
    static_cast<void>(isAdded);
}

}

VillageStage::VillageStage(int frameCount) {
    AddArt();
    Scenes::Load("village");
    // Behind another scene, which loads the art.
    while (!Services().HasBinding<CameraArm>()) Step();
    for (int i = 0; i < frameCount; ++i) Step();
    // A stage of 0 frames keeps the streets as the scene made them.
    if (frameCount > 0) FillStreets(Services());
    Step();
    // MoveCamera starts from this state and replaces only the position, so the angle stays as the
    // scene set it.
    _view = Services().Resolve<CameraArm>().CaptureState();
}

VillageStage::~VillageStage() {
    // Released by hand because a member would otherwise outlive the shutdown in the next line.
    _camera.reset();
    FrameLoop::Shutdown();
    // For the next stage in this process.
    ApplicationState::SetIsQuitting(false);
}

Container& VillageStage::Services() const { return Scenes::Active().GetContainer(); }
World& VillageStage::RoamingWorld() const { return Services().Resolve<World>(RoamingSystems::WorldId); }
int VillageStage::CountEntities() const { return EntityQuery(Entities(), {}).Count(); }

void VillageStage::Step(float seconds) { FrameLoop::Run(seconds); }

void VillageStage::Frame() {
    Graphics::SetActiveTarget(nullptr);
    Graphics::Clear(ClearAll, Color::Black);
    Step();
    Graphics::RenderFrame();
    // One pixel is enough to wait for.
    GraphicsDevice::Current().ReadPixels(0, 0, 1, 1);
}

void VillageStage::MoveCamera(const XZ& position) {
    _view.RootPosition = position;
    // The first move creates the handler and gives it the camera; later ones only reset its state.
    if (!_camera) {
        const CameraConfig& config = Services().Resolve<CameraConfigTable>()[CameraConfigKeys::MyVillage];
        _camera = Services().Resolve<CameraHandlerFactory>().Create(config, CameraHandlerOptions(_view));
        Services().Resolve<CameraOwnership>().GiveTo(*_camera);
    }
    _camera->ResetCameraState(_view);
}

double Times::Now() {
    // The starting point of this clock is unspecified, so only the difference of two readings
    // means anything. It never runs backwards.
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

double Times::At(double share) const {
    std::vector<double> sorted = _milliseconds;
    std::ranges::sort(sorted);
    // The position is rounded down: for 100 times and a share of 0.95, 94.05 becomes index 94.
    // With four times the median is the second shortest. The share must lie between 0 and 1, and
    // no times at all give 0.
    return sorted.empty() ? 0 : sorted[static_cast<std::size_t>(share * static_cast<double>(sorted.size() - 1))];
}

int Times::CountLongerThan(double milliseconds) const {
    return static_cast<int>(std::ranges::count_if(_milliseconds, [&](double time) { return time > milliseconds; }));
}

}
