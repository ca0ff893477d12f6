/*
 * Gives the view to a camera handler of its own for as long as the component lives, and puts the
 * former one back afterwards. OnStart builds the handler and takes over both the ownership and the
 * postprocess; OnDestroy undoes the two.
 */
#include "Features/MapEditor/Editing/Settings/PlayMapImageCaptureCameraScope.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Data/Tables/Cameras/GameModeTable.h"
#include "Game/Previews/Pictures/PictureCamera.h"
#include "World/Camera/StateMachine/GameModeCameraPostprocess.h"

namespace Nimb::Game {

void PlayMapImageCaptureCameraScope::OnStart() {
    const GameModeConfig& mode = (*_gameModeTable)[GameModeKeys::RepresentativeImageTakeMode];
    // No buttons tilt it here, and pictures from afar are not to show where the land ends.
    _cameraConfig = (*_cameraConfigTable)[mode.CameraConfigKey];
    // Set before Create, which is given this config.
    _cameraConfig.IsTiltByDistanceEnabled = true;
    _cameraHandler = _cameraHandlerFactory->Create(_cameraConfig, PictureCamera::CreateOptions(*_cameraArm));
    // Has to be read before the scope below takes over. The cast gives null for another kind of
    // handler, and then OnDestroy leaves the postprocess as it is.
    _before = dynamic_cast<SimpleCameraHandler*>(&_cameraOwnership->CurrentHandler());
    _view = MakeOwned<CameraOwnershipAcquireScope>(*_cameraOwnership, *_cameraHandler);
    _passes = _postprocess;
    _passes->SetCameraHandler(*_cameraHandler);
}

void PlayMapImageCaptureCameraScope::OnDestroy() {
    // The ownership is released first, then the postprocess returns to the former handler.
    _view.reset();
    if (_passes && _before) _passes->SetCameraHandler(*_before);
}

void PlayMapImageCaptureCameraScope::Describe(ComponentRecord<PlayMapImageCaptureCameraScope>& record) {
    using Self = PlayMapImageCaptureCameraScope;
    record.Injects<&Self::_cameraConfigTable, &Self::_gameModeTable, &Self::_cameraHandlerFactory,
                   &Self::_cameraOwnership, &Self::_cameraArm, &Self::_postprocess>();
}

namespace {
const RegisterComponent<PlayMapImageCaptureCameraScope> registeredPlayMapImageCaptureCameraScope;
}

}
