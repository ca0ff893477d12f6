/*
 * Adds the challenge to the usual conditions for saving, and picks the guide or the usual reaction
 * when saving is disabled.
 */
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildModeSaveStateService.h"

#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildModeConditionBlockGuideProcessor.h"
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildProgress.h"

namespace Nimb::Game {

bool CreatorChallengeBuildModeSaveStateService::CalculateSaveEnableState() const {
    return BuildModeSaveStateService::CalculateSaveEnableState() && _progress.IsComplete();
}

void CreatorChallengeBuildModeSaveStateService::ProcessDisableState() {
    // If the usual conditions hold, only the challenge can be in the way, so the guide explains
    // it.
    const bool isOnlyUnmet = BuildModeSaveStateService::CalculateSaveEnableState();
    isOnlyUnmet ? _guide.Start() : BuildModeSaveStateService::ProcessDisableState();
}

}
