/*
 * Sends the request for a reward, commits the answer, and returns the item changes together with
 * the commits.
 */
#include "Features/Collections/Pipos/PipoCollectionBookPanelServant.h"

#include "Model/Transactions/Transactor.h"
#include "Network/Player/PipoCollectionApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

// Works for any answer whose Response has an itemupdateresult, so both rewards share one path. The
// result is built only after the commit has been waited for.
template <class Result>
Task<ItemUpdateCommitResult> PipoCollectionBookPanelServant::ReceiveAsync(Task<Result> request) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, request);
    co_return ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits);
}

Task<ItemUpdateCommitResult> PipoCollectionBookPanelServant::ReceiveCompleteRewardAsync(PipoCollectionKey key) {
    return ReceiveAsync(_pipoCollectionApi.ReceivePipoCollectionBookCompleteRewardAsync(key));
}

Task<ItemUpdateCommitResult> PipoCollectionBookPanelServant::ReceiveLevelRewardAsync(PipoCollectionKey key,
                                                                                     bool applyToUI) {
    return ReceiveAsync(_pipoCollectionApi.ReceivePipoCollectionBookLevelRewardAsync(key, applyToUI));
}

}
