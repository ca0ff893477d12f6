#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Framework/Widgets/Cameras/IGameModeCameraPostprocess.h"
#include "World/Camera/Passes/CameraPasses.h"

namespace Nimb::Game {

// Lets what belongs to a mode add passes to its camera. Those who add a pass take it out before it goes.
class GameModeCameraPostprocess : public Object, public IGameModeCameraPostprocess {
public:
    using Interfaces = Types<IGameModeCameraPostprocess>;

    // Nothing else has an effect before this. Throws an InvalidCastException unless the camera is a state machine.
    void SetCameraHandler(SimpleCameraHandler& cameraHandler);

    // Change what the camera shows, the newest first.
    void InsertPassAtFront(ICameraPass2& pass);
    void RemovePass(ICameraPass2& pass);
    // Change where it stands, the newest last.
    void InsertAdditionalPass(ICameraPass2& pass) override;
    void RemoveAdditionalPass(ICameraPass2& pass) override;

private:
    const std::shared_ptr<CameraPasses> _postprocessList = std::make_shared<CameraPasses>();
    const std::shared_ptr<CameraPasses> _additionalProcessList = std::make_shared<CameraPasses>();
    std::weak_ptr<VirtualCameraFSM> _cameraFSM;
};

}
