#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Game {

// Looks straight down on the player's land, which the fingers move, for as long as this is there.
class CameraTopViewBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _view.reset(); }
    static void Describe(ComponentRecord<CameraTopViewBehaviour>& record);

private:
    // Around all land that belongs to the village, in the scene.
    Rect CreateRect() const;

    CameraConfigKey _cameraConfigKey;
    CameraOwnership* _ownership = nullptr;
    const CameraHandlerFactory* _handlers = nullptr;
    CameraConfigTable* _configs = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    VillageLayoutRepo* _layouts = nullptr;
    // On a walk, it is the village of that.
    Optional<PipoControlModeInputModel> _inputs;
    const VillageRecord* _village = nullptr;
    Owned<SimpleCameraHandler> _topViewCameraHandler;
    Owned<CameraOwnershipAcquireScope> _view;
};

}
