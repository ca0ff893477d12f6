/*
 * Leads from a segment record to the build mode that suits it. An attraction tries the blueprint
 * mode first and falls back to a challenge or the plain activation mode. Anything else is taken
 * for a tutorial, which is refused with a popup if it has a fault, activated at once if its lesson
 * is complete, and otherwise started from the blocks and step that the server returns. The record
 * travels as a shared pointer, so it stays alive across the waits.
 */
#include "Features/BuildMode/Entry/BlueprintBuildEnterFlow.h"

#include "Engine/Core/Log.h"
#include "Features/BuildMode/Blueprints/BuildTutorialExitFlow.h"
#include "Features/BuildMode/Editing/Saving/ActivateBuildingFlow.h"
#include "Features/BuildMode/Entry/BlueprintBuildStarter.h"
#include "Features/BuildMode/Entry/BuildModeStarter.h"
#include "Features/BuildMode/Entry/BuildTutorialStarter.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Structures/CreatorChallengeBuildSummaryService.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BuildModeApis.h"
#include "Network/World/BuildingManagementApi.h"
#include "Protocol/Codecs.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

Task<> BlueprintBuildEnterFlow::EnterAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // The record is captured by value because the lambda may outlast this call. EnterOnceAsync
    // then holds its own copy in its coroutine.
    return _flow.Run([this, segmentRecord] { return EnterOnceAsync(segmentRecord); });
}

Task<> BlueprintBuildEnterFlow::EnterOnceAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // Lives until the chosen flow is done, so the scope spans everything awaited below. Returning
    // the task instead of awaiting it would end the scope too early.
    const Subscription flow = _services.Interruptions.BeginFlowScope(*this);
    co_await (SegmentRecordUtils::IsAttraction(*segmentRecord) ? EnterBuildAttractionFlowAsync(segmentRecord)
                                                               : EnterBuildTutorialFlowAsync(segmentRecord));
}

Task<> BlueprintBuildEnterFlow::EnterBuildAttractionFlowAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // The record is copied and not moved here, because the fallback below still needs it when no
    // blueprint mode starts.
    if (co_await _services.Blueprints.TryStartBlueprintBuildModeAsync(segmentRecord)) co_return;
    co_await EnterAttractionBuildModeAsync(std::move(segmentRecord));
}

Task<> BlueprintBuildEnterFlow::EnterAttractionBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    const CreatorChallengeBuildSummary summary = _services.Challenges.Summarize(*segmentRecord);
    return summary.Type == CreatorChallengeBuildSummary::ResultType::NotTarget
               ? _services.Modes.StartAttractionActivationBuildModeAsync(std::move(segmentRecord))
               : _services.ChallengeStart.StartAsync(std::move(segmentRecord), summary);
}

Task<> BlueprintBuildEnterFlow::EnterBuildTutorialFlowAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // Tested before the server is asked. The flow ends when the popup is closed, and no mode is
    // started.
    if (const auto fault = _services.Lessons.FindFault(*segmentRecord)) {
        Log::Error("[BlueprintBuildEnterFlow] " + *fault, this);
        co_return co_await _services.Popups.Open(*fault).ShowCloseButton("OK").WaitAsync();
    }
    const TutorialRecordBuildMode* lesson = _services.LessonRecords.TryGet(segmentRecord->BuildingKey);
    // Nothing is left to build in a complete lesson, so the building is activated without opening
    // a mode.
    if (lesson && lesson->IsComplete) co_return co_await ActivateAsync(std::move(segmentRecord));
    // The first step may have been saved without being finished, so that there is no record of it.
    const auto detail = co_await _services.BuildTutorialApi.GetBlockEditTutorialDetailAsync(segmentRecord->BuildingKey);
    // The record can be moved in this call because the other arguments read only the detail, in
    // whatever order they are evaluated.
    co_await _services.Lessons.StartBuildTutorialModeAsync(
        std::move(segmentRecord), Protocol::StructureCodec::DecodeFromLZ4(detail->blockbytes()),
        detail->blockedittutorialinfo().step());
}

Task<> BlueprintBuildEnterFlow::ActivateAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.BuildingManagementApi.ActivateBuildingAsync(segmentRecord->Guid));
    // The answer alone is not enough: the gains are drawn from its item update together with the
    // commits.
    const ItemUpdateCommitResult result(answer.Response->itemupdateresult(), commits);
    ActivateBuildingOptionalArgs gains = GainsOf(result, _services.RewardDetails);
    // Assigned and not merged, so exactly these two options hold, whatever GainsOf has set.
    gains.Options = ActivateBuildingOptions::SkipCompletePopup | ActivateBuildingOptions::AwaitActivationEffect;
    co_await _services.ActivateBuildingFlow.AfterActivateBuildingAsync(true, std::move(segmentRecord), gains, {});
}

}
