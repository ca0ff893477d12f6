#pragma once

#include "Base/Geometry/CameraConfig.h"
#include "Engine/Objects/Templates.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"
#include "World/Camera/StateMachine/CameraFSMFactory.h"

namespace Nimb::Game {

// Where a handler's camera starts, and how it comes and goes.
struct CameraHandlerOptions {
    using InitialCameraStateDelegate =
        std::function<CameraState(const CameraState& captured, const CameraConfig& cameraConfig)>;
    // Given what the handler shows and what its successor wants to show.
    using RecommendCameraStateDelegate =
        std::function<std::optional<BlendTarget>(const CameraState& current, const CameraState& target)>;

    CameraHandlerOptions() = default;
    explicit CameraHandlerOptions(InitialCameraStateDelegate getInitialCameraState)
        : GetInitialCameraState(std::move(getInitialCameraState)) {}
    // That state, within the limits of the settings.
    explicit CameraHandlerOptions(const CameraState& cameraState);
    // What is seen now, with that change and what the settings prefer.
    explicit CameraHandlerOptions(const CameraChange& cameraChange);

    InitialCameraStateDelegate GetInitialCameraState;
    std::optional<float> DefaultBlendDuration;
    bool RefuseBlend = false;
    RecommendCameraStateDelegate RecommendCameraState;
};

// Makes handlers for the player's fingers.
class CameraHandlerFactory : public Object {
public:
    CameraHandlerFactory(const CameraFSMFactory& cameraConfigFSMFactory, const CameraArm& cameraArm,
                         GlobalCameraGraph& globalCameraGraph)
        : _cameraConfigFSMFactory(cameraConfigFSMFactory),
          _cameraArm(cameraArm),
          _globalCameraGraph(globalCameraGraph) {}

    // The settings outlive the handler.
    Owned<SimpleCameraHandler> Create(const CameraConfig& cameraConfig, const CameraHandlerOptions& options = {}) const;

private:
    const CameraFSMFactory& _cameraConfigFSMFactory;
    const CameraArm& _cameraArm;
    GlobalCameraGraph& _globalCameraGraph;
};

// Gives what is below its object a camera of its own, for as long as that is there.
class CameraHandlerInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<CameraHandlerInstaller>& record);

private:
    CameraConfigKey _cameraConfigKey;
    CameraConfigTable* _cameraConfigTable = nullptr;
    CameraHandlerFactory* _cameraHandlerFactory = nullptr;
};

}
