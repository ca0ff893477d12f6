#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Collections/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

// Takes what full sets of blocks pay, whether or not the player waits for it.
class CollectingBookRewardReceiver : public Object {
public:
    CollectingBookRewardReceiver(Network::ICollectingBookApi& api, Transactor& transactor)
        : _api(api), _transactor(transactor) {}

    Task<ItemUpdateCommitResult> ReceiveAsync(BlockGroupKey group);

private:
    Network::ICollectingBookApi& _api;
    Transactor& _transactor;
};

}
