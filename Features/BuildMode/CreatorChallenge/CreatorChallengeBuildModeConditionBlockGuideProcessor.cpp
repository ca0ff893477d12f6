/*
 * Goes through the conditions of the challenge and points the player to the ones not met. Each
 * unmet condition fires a highlight signal with its blocks and adds its name to the list from
 * which the alert is made.
 */
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildModeConditionBlockGuideProcessor.h"

#include "Data/Tables/Creators/CreatorChallengeTables.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildProgress.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

using Keys = CreatorChallengeTextKeys;

void CreatorChallengeBuildModeConditionBlockGuideProcessor::Start() const {
    std::vector<std::string> missing;
    for (const auto& condition : _progress.Conditions()) {
        if (_progress.CheckComplete(condition)) continue;
        const auto& list = _blockLists[condition.BlockListKey];
        // Fired once per unmet condition and before the alert, with the whole block list, since
        // listeners compare it as a whole.
        _signalBus.Fire(BlockHighlightSignal{list.BlockKeys});
        missing.push_back(_textRepo[list.Name]);
    }
    // The text depends on how many names it has to hold. When nothing is missing, no alert
    // appears.
    if (missing.size() == 1) {
        _alert.Pop(FormatText(_textRepo[Keys::FormatAlertConditionBlockPlaceOne], missing[0]));
    } else if (missing.size() == 2) {
        _alert.Pop(FormatText(_textRepo[Keys::FormatAlertConditionBlockPlaceTwo], missing[0], missing[1]));
    } else if (!missing.empty()) {
        Log::Error(
            "[CreatorChallengeBuildModeConditionBlockGuideProcessor] 현재 구현으로는 3개 이상은 alert을 표시할 수 "
            "없습니다.");
    }
}

}
