/*
 * Plays the rest of a building and then leaves through the exit flow. The result is used in two
 * parts: its special blocks go into the inventory before autoplay needs them, and its commit
 * result is moved to the exit flow at the very end.
 */
#include "Features/BuildMode/Blueprints/Help/BuildTutorialSkipFlow.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/Await.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAutoPlayApplier.h"
#include "Features/BuildMode/Blueprints/BuildTutorialExitFlow.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Preview/BuildingViewCameraController.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"

namespace Nimb::Game {

namespace {

constexpr double lookAtBuilding = 1;

}

Task<> BuildTutorialSkipFlow::ShowRestAsync(IBlueprintBuildResultApplier::SkipResult skipped) {
    // Lives until the coroutine ends, so the view of the building is held through the closing
    // popup too.
    const Subscription view = _camera.Link();
    // So that they are there to be placed.
    _inventory.Put(skipped.second);
    const bool isPlayed = co_await _autoPlayApplier.TryApplyAutoPlay(_progress.IterateAllBlocksToPlace(),
                                                                     AutoPlayOptions::CompleteOnSkip);
    // When nothing was played there is nothing to look at, and the exit follows without the pause.
    if (isPlayed) co_await Delay(lookAtBuilding);
    _signalBus.Fire(EndSkipBlueprintSignal());
    co_await _exitFlow.TransitionGameModeWithCompletePopupAsync(std::move(skipped.first));
}

}
