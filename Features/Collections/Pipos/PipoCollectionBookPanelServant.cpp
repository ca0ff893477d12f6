#include "Features/Collections/Pipos/PipoCollectionBookPanelServant.h"

#include "Engine/Tasks/IfAlive.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/PipoApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

template <class Result>
Task<ItemUpdateCommitResult> PipoCollectionBookPanelServant::CommitAsync(Task<Result> request) {
    const Result result = co_await IfAlive(*this, request);
    const auto commits = Model::TransactorUtils::Commit(_transactor, result);
    co_return ItemUpdateCommitResult(result.Response->itemupdateresult(), commits);
}

Task<ItemUpdateCommitResult> PipoCollectionBookPanelServant::ReceiveCompleteRewardAsync(PipoCollectionKey key) {
    return CommitAsync(_pipoCollectionApi.ReceivePipoCollectionBookCompleteRewardAsync(key));
}

Task<ItemUpdateCommitResult> PipoCollectionBookPanelServant::ReceiveLevelRewardAsync(PipoCollectionKey key,
                                                                                     bool applyToUI) {
    return CommitAsync(_pipoCollectionApi.ReceivePipoCollectionBookLevelRewardAsync(key, applyToUI));
}

}
