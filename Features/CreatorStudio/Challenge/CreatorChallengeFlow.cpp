/*
 * Starts or resumes the creator challenge. StartAsync picks one of four ways in a fixed order: a
 * completed challenge is only logged, one with a plot leads to a question, a locked one to an
 * alert, and the rest to the info popup. On a yes to the question, a transition closes the popups
 * and enters build mode with the plot.
 */
#include "Features/CreatorStudio/Challenge/CreatorChallengeFlow.h"

#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/Buildings.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Previews/Transitions/UITransitionPlayer.h"
#include "Game/Rules/Texts/FeatureLockExplainer.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<StartCreatorChallengeFlowActionBehaviour> registeredStartCreatorChallengeFlowActionBehaviour;
}

Task<> CreatorChallengeFlow::StartAsync(bool checkFeatureLock) {
    const CreatorChallengeRecord& challenge = _services.Challenge;
    // Callers should not offer a completed challenge, so this logs an error and shows the player
    // nothing.
    if (challenge.IsCompleted()) {
        Log::Error("[CreatorChallengeFlow] 도전을 완료했는데 실행을 시도했습니다.", this);
        return {};
    }
    // Without its plot, which the player may have put away, the challenge begins anew.
    if (auto plot = _services.Segments.TryGet(challenge.TargetSegmentGuid())) {
        // This comes before the lock check, so a challenge already begun can go on even while the
        // feature is locked. The plot moves into the coroutine's own parameter, which keeps it
        // alive while the player decides.
        return _flow.Run([&] { return AskToResumeAsync(std::move(plot)); });
    }
    // Callers that pass false get the info popup even when the feature is locked.
    if (checkFeatureLock && _services.FeatureLock.IsLocked(FeatureType::CreatorChallenge)) {
        _services.Alert.Pop(_services.LockExplainer.Explain(FeatureType::CreatorChallenge));
        return {};
    }
    return _flow.Run([this] { return ExplainAsync(); });
}

Task<> CreatorChallengeFlow::ExplainAsync() { co_await _services.Popups.OpenAsync("UIPopupCreatorChallengeInfo"); }

Task<> CreatorChallengeFlow::AskToResumeAsync(std::shared_ptr<SegmentRecord> plot) {
    using Keys = CreatorChallengeTextKeys;
    using enum Framework::CommonPopupButtonType;
    const bool resumes = co_await _services.Questions.Open(Keys::CreatorChallengeResumeTitle)
                             .ShowDescription(Keys::CreatorChallengeResumeDesc)
                             .ShowDoubleButtonWithTypes(TermTextKeys::Yes, Action1, TermTextKeys::No, Normal)
                             .WaitAsync();
    // Without a yes, the plot and the open popups stay as they are.
    if (!resumes) co_return;
    // The transition is not awaited, so this coroutine may end before the callback runs. The
    // callback therefore holds its own share of the plot.
    _services.Transitions.PlayAsync("UITransition_CreatorChallenge", [&services = _services, plot] {
        // Popups go first, so that none is left open over build mode.
        services.Popups.PopupStack().CloseAll();
        return services.BuildMode->EnterAttractionBuildModeAsync(plot);
    });
}

void StartCreatorChallengeFlowActionBehaviour::Describe(
    ComponentRecord<StartCreatorChallengeFlowActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&StartCreatorChallengeFlowActionBehaviour::_creatorChallengeFlow>();
}

}
