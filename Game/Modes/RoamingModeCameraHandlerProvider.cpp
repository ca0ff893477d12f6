/*
 * Sets up one camera handler from the village row of the camera table and moves it, either at once
 * or over time. Jumps and glides both go through the handler's tweener, so they act on the same
 * camera state.
 */
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "World/Camera/Tweens/CameraArmTweens.h"

namespace Nimb::Game {

RoamingModeCameraHandlerProvider::RoamingModeCameraHandlerProvider(CameraConfigTable& cameraConfigTable,
                                                                   const CameraHandlerFactory& handlerFactory,
                                                                   const ICoordTranslator& coordTranslator)
    : CameraConfig(cameraConfigTable[CameraConfigKeys::MyVillage]),
      CoordTranslator(coordTranslator),
      _cameraHandler(handlerFactory.Create(CameraConfig)) {}

void RoamingModeCameraHandlerProvider::SetRootPosition(const XZ& position) const {
    // The rest of the state is kept, such as it is at this moment. The velocity is cleared so that
    // the camera does not drift on from its new place.
    Tweener().ResetCameraState(CameraState().MutateRootPosition(position).MutateRootVelocity({}));
}

Task<> RoamingModeCameraHandlerProvider::TweenAsync(const XZ& position, float duration) const {
    return CameraArmTweenerUtils::TweenAsync(Tweener(), position, duration);
}
Task<> RoamingModeCameraHandlerProvider::TweenAsync(const Base::CameraState& cameraState, float duration) const {
    // Takes a whole camera state, where the overload above takes only a position.
    return Tweener().TweenAsync(cameraState, duration, CameraBlendingEaseType::EaseOutQuad);
}

}
