/*
 * Declares a service that flies the roaming camera to a position and marks it. The three hiders
 * are optional and are skipped when absent, so it also works where those parts of the interface do
 * not exist.
 */
#pragma once

#include "Base/Scenes/HideFlag.h"
#include "Base/Scenes/LayerHiding.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Hud.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Game {

// Flies to a place and drops a mark there, with nothing else on the screen.
class GoToShowPingService : public Object {
public:
    GoToShowPingService(const RoamingModeCameraHandlerProvider& cameraHandlerProvider,
                        InterruptionLock& interruptionLock, Optional<IGlobalUIActiveStackCollection> globalUI,
                        Optional<IPinRootHider> pinRootHideManager, Optional<UICameraHideFlag> uiCameraHideFlag)
        : _cameraHandlerProvider(cameraHandlerProvider),
          _interruptionLock(interruptionLock),
          _globalUI(globalUI),
          _pinRootHideManager(pinRootHideManager),
          _uiCameraHideFlag(uiCameraHideFlag) {}

    Task<> StartAsync(GMeter2 centerInGeo);

private:
    // The hiding lasts as long as the returned subscription is kept. The service passes itself as
    // the key for both setting and unsetting.
    Subscription HideAll();

    const RoamingModeCameraHandlerProvider& _cameraHandlerProvider;
    InterruptionLock& _interruptionLock;
    const Optional<IGlobalUIActiveStackCollection> _globalUI;
    const Optional<IPinRootHider> _pinRootHideManager;
    const Optional<UICameraHideFlag> _uiCameraHideFlag;
};

}
