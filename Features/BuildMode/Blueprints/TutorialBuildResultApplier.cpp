/*
 * Sends the results of a build lesson to the server and commits the answers through the
 * transactor. Clearing a step and skipping the lesson share ReceiveAsync, which turns an answer
 * into an item update for the caller. Saving commits as well, but then announces the saved
 * structure by a signal.
 */
#include "Features/BuildMode/Blueprints/TutorialBuildResultApplier.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Errors.h"
#include "Engine/Injection/SignalBus.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BuildModeApis.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

// Text of the exception that both help methods throw.
constexpr const char* noHelp = "학습모드에서 도움 요청을 보내려고 시도했습니다.";

}

// The price grows evenly: at 3 crystals per substep, 2 substeps cost 6 and 0 cost nothing.
Crystal TutorialBuildResultApplier::CalculateSkipPrice(int substepCount) const {
    return _settings.SkipCrystalPricePerSubstep * substepCount;
}

// Players hear of the ordinary blocks that they may use from now on. Special ones they have to find.
template <class Result>
Task<ItemUpdateCommitResult> TutorialBuildResultApplier::ReceiveAsync(Task<Result> request) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, request);
    // This is a copy, because unlocked keys are added to it below.
    Protocol::ProtoItemUpdateResult update = answer.Response->itemupdateresult();
    for (const int key : answer.Response->unlockedblockkeylist()) {
        if (!_blocks[BlockKey(key)].IsSpecialBlock()) update.add_unlockedblockkeylist(key);
    }
    co_return ItemUpdateCommitResult(update, commits);
}

// The server gets only the index. The flag and the replacement blocks are not used in lessons.
Task<ItemUpdateCommitResult> TutorialBuildResultApplier::StepClear(int stepIndex, bool, std::vector<BlockNode>) {
    return ReceiveAsync(_api.StepClearBlockEditTutorialAsync(_buildingKey, _segmentGuid, stepIndex));
}

// The second part of the result stays empty, and the structure is not used.
Task<IBlueprintBuildResultApplier::SkipResult> TutorialBuildResultApplier::SkipBuildTutorial(StructureModel) {
    co_return SkipResult(co_await ReceiveAsync(_api.SkipBlockEditTutorialAsync(_buildingKey, _segmentGuid)), {});
}

Task<bool> TutorialBuildResultApplier::TemporarySaveBuildTutorial(StructureModel structure) {
    co_await CommitAsync(_transactor, _api.TemporarySaveBlockEditTutorialAsync(_buildingKey, structure, _segmentGuid));
    // The signal waits for the commit. If that throws, nobody is told of a save.
    _signalBus.Fire(Framework::SuccessSaveSegmentSignal{structure});
    co_return true;
}

// Neither help method is a coroutine, so the exception reaches the caller at the call itself and
// not when the task is awaited.
Task<IBlueprintBuildResultApplier::SkipResult> TutorialBuildResultApplier::HelpSkipBuildTutorial(StructureModel) {
    throw InvalidOperationException(noHelp);
}
Task<bool> TutorialBuildResultApplier::HelpSaveBuildTutorial(StructureModel) {
    throw InvalidOperationException(noHelp);
}

}
