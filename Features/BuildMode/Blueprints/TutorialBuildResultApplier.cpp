#include "Features/BuildMode/Blueprints/TutorialBuildResultApplier.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Errors.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BuildModeApis.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

constexpr const char* noHelp = "학습모드에서 도움 요청을 보내려고 시도했습니다.";

}

Crystal TutorialBuildResultApplier::CalculateSkipPrice(int substepCount) const {
    return _settings.SkipCrystalPricePerSubstep * substepCount;
}

// Players hear of the ordinary blocks that they may use from now on. Special ones they have to find.
template <class Answer>
ItemUpdateCommitResult TutorialBuildResultApplier::Commit(const Answer& answer) const {
    Protocol::ProtoItemUpdateResult update = answer.Response->itemupdateresult();
    for (const int key : answer.Response->unlockedblockkeylist()) {
        if (!_blocks[BlockKey(key)].IsSpecialBlock()) update.add_unlockedblockkeylist(key);
    }
    return {update, Model::TransactorUtils::Commit(_transactor, answer.Transaction)};
}

Task<ItemUpdateCommitResult> TutorialBuildResultApplier::StepClear(int stepIndex, bool, std::vector<BlockNode>) {
    co_return Commit(
        co_await IfAlive(*this, _api.StepClearBlockEditTutorialAsync(_buildingKey, _segmentGuid, stepIndex)));
}

Task<IBlueprintBuildResultApplier::SkipResult> TutorialBuildResultApplier::SkipBuildTutorial(StructureModel) {
    co_return SkipResult(Commit(co_await IfAlive(*this, _api.SkipBlockEditTutorialAsync(_buildingKey, _segmentGuid))),
                         {});
}

Task<bool> TutorialBuildResultApplier::TemporarySaveBuildTutorial(StructureModel structure) {
    const auto answer =
        co_await IfAlive(*this, _api.TemporarySaveBlockEditTutorialAsync(_buildingKey, structure, _segmentGuid));
    Model::TransactorUtils::Commit(_transactor, answer.Transaction);
    _signalBus.Fire(Framework::SuccessSaveSegmentSignal{structure});
    co_return true;
}

Task<IBlueprintBuildResultApplier::SkipResult> TutorialBuildResultApplier::HelpSkipBuildTutorial(StructureModel) {
    throw InvalidOperationException(noHelp);
}
Task<bool> TutorialBuildResultApplier::HelpSaveBuildTutorial(StructureModel) {
    throw InvalidOperationException(noHelp);
}

}
