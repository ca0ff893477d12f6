#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Game {

class FunnelLoggingService;

// Shows how the player came to the island.
class IntroCinematicPlayFlow : public Object {
public:
    IntroCinematicPlayFlow(const FunnelLoggingService& funnelLoggingService, Container& diContainer)
        : _funnelLoggingService(funnelLoggingService), _diContainer(diContainer) {}

    static Task<SceneObject*> LoadAsync();
    // Ends with the film, whose last picture stays until the root goes.
    Task<> OpenAndWaitIntroCinematicAsync(Task<SceneObject*> film, Transform& root);

private:
    const FunnelLoggingService& _funnelLoggingService;
    Container& _diContainer;
};

}
