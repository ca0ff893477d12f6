/*
 * Asks the server for the reward of a group, commits the answer through the transactor, and
 * returns the item update together with its commits.
 */
#include "Features/Collections/Books/CollectingBookRewardReceiver.h"

#include "Model/Transactions/Transactor.h"
#include "Network/Player/CollectingBookApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

Task<ItemUpdateCommitResult> CollectingBookRewardReceiver::ReceiveAsync(BlockGroupKey group) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, _api.GetBlockCollectingBookRewardAsync(group));
    co_return ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits);
}

}
