/*
 * Keeps references to services that it does not own, so they have to outlive the flow and a
 * ShowRestAsync that is still under way.
 */
#pragma once

#include "Features/BuildMode/Blueprints/IBlueprintBuildResultApplier.h"

namespace Nimb::Game {

class BuildingViewCameraController;

// The server has finished the building: the player sees how the rest of it is built, and leaves.
class BuildTutorialSkipFlow : public Object {
public:
    BuildTutorialSkipFlow(BuildTutorialProgress& progress, BuildTutorialAutoPlayApplier& autoPlayApplier,
                          IBuildModeBlockInventory& inventory, BuildingViewCameraController& camera,
                          IBuildTutorialExitFlow& exitFlow, SignalBus& signalBus)
        : _progress(progress),
          _autoPlayApplier(autoPlayApplier),
          _inventory(inventory),
          _camera(camera),
          _exitFlow(exitFlow),
          _signalBus(signalBus) {}

    // Taken by value, because the coroutine still reads the result after it has been suspended;
    // callers move theirs in. It sends no skip request itself, so call it only with the result of
    // one that is done.
    Task<> ShowRestAsync(IBlueprintBuildResultApplier::SkipResult skipped);

private:
    BuildTutorialProgress& _progress;
    BuildTutorialAutoPlayApplier& _autoPlayApplier;
    IBuildModeBlockInventory& _inventory;
    BuildingViewCameraController& _camera;
    IBuildTutorialExitFlow& _exitFlow;
    SignalBus& _signalBus;
};

}
