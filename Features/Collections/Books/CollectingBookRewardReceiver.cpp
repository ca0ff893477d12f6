#include "Features/Collections/Books/CollectingBookRewardReceiver.h"

#include "Engine/Tasks/IfAlive.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SpecialBlockGachaApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

Task<ItemUpdateCommitResult> CollectingBookRewardReceiver::ReceiveAsync(BlockGroupKey group) {
    const auto result = co_await IfAlive(*this, _api.GetBlockCollectingBookRewardAsync(group));
    const auto commits = Model::TransactorUtils::Commit(_transactor, result);
    co_return ItemUpdateCommitResult(result.Response->itemupdateresult(), commits);
}

}
