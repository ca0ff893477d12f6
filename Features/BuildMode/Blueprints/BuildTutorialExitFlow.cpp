/*
 * Ends a finished build in one of two ways: by starting the building's activation with its gains
 * and requesting the exit, or by running a callback and forcing the mode to end.
 */
#include "Features/BuildMode/Blueprints/BuildTutorialExitFlow.h"

#include "Features/BuildMode/Editing/Saving/ActivateBuildingFlow.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Modes/GameModeManager.h"

namespace Nimb::Game {

// A reward that the result does not hold counts as zero, so callers need not tell the cases apart.
ActivateBuildingOptionalArgs GainsOf(const ItemUpdateCommitResult& result, const IRewardItemDetails& details) {
    return {.GreenEssence = result.RewardGroup.TryGetGreenEssence().value_or(GreenEssence::Zero),
            .VeskMasterExp = result.RewardGroup.TryGetVeskMasterExp().value_or(VeskMasterExp::Zero),
            .BlockRewards = result.FilterOutBlockRewards(details)};
}

Task<> BuildTutorialExitFlow::TransitionGameModeWithCompletePopupAsync(ItemUpdateCommitResult result) {
    const Subscription flow = _interruptionLock.BeginFlowScope(*this);
    if (_contentsCustomDetailTypeApplier) _contentsCustomDetailTypeApplier->Set(ContentsCustomDetailType::Complete);
    // Goes on in the village.
    _activateBuildingFlow.AfterActivateBuildingAsync(true, _segmentRecord, GainsOf(result, _rewardDetails), {});
    // The activation above is not awaited, so the exit does not wait for it to end.
    _gameModeExit.RequestExit();
    co_return;
}

Task<> BuildTutorialDirectExitFlow::TransitionGameModeWithCompletePopupAsync(ItemUpdateCommitResult) {
    // The callback runs first, while the mode is still the current one.
    _onExit();
    _gameModeManager.ForceExitCurrentGameMode();
    co_return;
}

}
