/*
 * Leads from an attraction to the mode that the player chooses for it. EnterAsync runs the work
 * through _flow; EnterOnceAsync first awaits the answer of RenovationQuestions, then stays, opens
 * Pipo placement or opens renovation.
 */
#include "Features/BuildMode/Entry/RenovationBuildEnterFlow.h"

#include "Features/BuildMode/Entry/BuildModeStarter.h"
#include "Features/BuildMode/Entry/RenovationQuestions.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/BuildMode.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Model/Transactions/TransactionUtils.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BuildingManagementApi.h"

namespace Nimb::Game {

Task<> RenovationBuildEnterFlow::EnterAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    return _flow.Run([this, segmentRecord] { return EnterOnceAsync(segmentRecord); });
}

Task<> RenovationBuildEnterFlow::EnterOnceAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // A local of the coroutine, so the scope lasts through the questions and the opening of the
    // mode, and ends on every way out.
    const Subscription flow = _interruptionLock.BeginFlowScope(*this);
    const RenovationWish wish = co_await _questions.AskAsync(segmentRecord);
    if (wish == RenovationWish::Stay) co_return;
    if (wish == RenovationWish::PlacePipos) {
        // PlacePipos is answered only if RenovationQuestions has a Pipo starter itself, so both
        // classes must be given the same optional binding.
        co_return co_await _pipoPlacement->StartAttractionPipoPlacementModeAsync(segmentRecord,
                                                                                 _mannequins[segmentRecord->Guid]);
    }
    // An attraction already under renovation skips this call. For a running one the server comes
    // first, so if the call throws, build mode is not opened.
    if (segmentRecord->IsRunning()) {
        co_await CommitAsync(_transactor, _api.StartRenovateAttractionSegmentAsync(segmentRecord->Guid));
    }
    co_await _buildModeStarter.StartAttractionRenovationBuildModeAsync(segmentRecord);
}

}
