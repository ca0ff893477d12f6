/*
 * Builds camera handlers from a camera config and binds one for a scene. Create captures the arm's
 * present state, turns it into an initial state by way of the options or the config, and starts a
 * state machine from that, which the handler then wraps. The installer picks a config by key, has
 * the factory create the handler, and binds it together with a postprocess that was given the same
 * handler.
 */
#include "World/Camera/Handlers/CameraHandlerFactory.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Mixing/GlobalCameraGraph.h"
#include "World/Camera/Passes/DistancePasses.h"
#include "World/Camera/StateMachine/GameModeCameraPostprocess.h"

namespace Nimb::Game {

CameraHandlerOptions::CameraHandlerOptions(const CameraState& cameraState)
    : GetInitialCameraState([cameraState](const CameraState&, const CameraConfig& cameraConfig) {
          // The captured state is ignored in favour of the given one, which is still fitted to the
          // distances of the config. The lambda keeps its own copy because it runs later, in
          // Create.
          CameraState state = cameraState;
          CameraDistanceConstraintPass::TryApply(state, cameraConfig);
          return state;
      }) {}
CameraHandlerOptions::CameraHandlerOptions(const CameraChange& cameraChange)
    : GetInitialCameraState([cameraChange](const CameraState& captured, const CameraConfig& cameraConfig) {
          CameraState state = cameraChange.Mutate(captured);
          // Comes after the change, so what the config sets here overrides what the change did.
          CameraStateUtils::ApplyInitialCameraState(cameraConfig, state);
          return state;
      }) {}

Owned<SimpleCameraHandler> CameraHandlerFactory::Create(const CameraConfig& cameraConfig,
                                                        const CameraHandlerOptions& options) const {
    const auto prefer = [](CameraState state, const CameraConfig& config) {
        CameraStateUtils::ApplyInitialCameraState(config, state);
        return state;
    };
    const CameraState captured = _cameraArm.CaptureState();
    // The function from the options replaces the default entirely, so it must apply the config
    // itself where that is wanted, as both constructors above do in their way.
    const CameraState initial = options.GetInitialCameraState ? options.GetInitialCameraState(captured, cameraConfig)
                                                              : prefer(captured, cameraConfig);
    const auto machine = _cameraConfigFSMFactory.Create(cameraConfig, initial);
    auto handler = MakeOwned<SimpleCameraHandler>(machine, _globalCameraGraph.Mixer, options.DefaultBlendDuration,
                                                  options.RefuseBlend);
    if (options.RecommendCameraState) {
        // Machine and function are captured by copy because the handler outlives this call. The
        // machine is asked at each recommendation, so the answer rests on its state at that time
        // and not on the one at creation.
        handler->RecommendCameraState = [machine, recommend = options.RecommendCameraState](const CameraState& state) {
            return recommend(machine->Get(), state);
        };
    }
    return handler;
}

void CameraHandlerInstaller::InstallBindings(Container& container) {
    // A key equal to a default-made one counts as not set, and the config of MyVillage is used
    // instead.
    const bool isNamed = !(_cameraConfigKey == CameraConfigKey());
    const CameraConfigKey& key = isNamed ? _cameraConfigKey : CameraConfigKeys::MyVillage;
    const std::shared_ptr<SimpleCameraHandler> handler = _cameraHandlerFactory->Create((*_cameraConfigTable)[key]);
    const auto postprocess = std::make_shared<GameModeCameraPostprocess>();
    // Done before the bindings, so whoever gets the postprocess from the container finds it with
    // its handler.
    postprocess->SetCameraHandler(*handler);
    container.BindSingle<ICameraHandler>(handler);
    container.BindInterfacesAndSelfSingle<GameModeCameraPostprocess>(postprocess);
    container.BindInterfacesSingle<CameraOwnershipAcquireScope>().Eager();
}

void CameraHandlerInstaller::Describe(ComponentRecord<CameraHandlerInstaller>& record) {
    using Self = CameraHandlerInstaller;
    record.Fields<&Self::_cameraConfigKey>();
    record.Injects<&Self::_cameraConfigTable, &Self::_cameraHandlerFactory>();
}

namespace {
const RegisterComponent<CameraHandlerInstaller> registeredCameraHandlerInstaller;
}

}
