#pragma once

#include "Base/Geometry/CameraConfig.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Game {

// Lets the author of a map look at it from all sides while he takes its picture. His own view comes back afterwards.
class PlayMapImageCaptureCameraScope : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PlayMapImageCaptureCameraScope>& record);

private:
    CameraConfigTable* _cameraConfigTable = nullptr;
    GameModeTable* _gameModeTable = nullptr;
    const CameraHandlerFactory* _cameraHandlerFactory = nullptr;
    CameraOwnership* _cameraOwnership = nullptr;
    const CameraArm* _cameraArm = nullptr;
    GameModeCameraPostprocess* _postprocess = nullptr;
    // The panel may go after the editor.
    Handle<GameModeCameraPostprocess> _passes;
    Handle<SimpleCameraHandler> _before;
    CameraConfig _cameraConfig;
    Owned<SimpleCameraHandler> _cameraHandler;
    Owned<CameraOwnershipAcquireScope> _view;
};

}
