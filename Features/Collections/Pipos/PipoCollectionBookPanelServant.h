#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Features/Collections/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

// Takes what sets of Pipos pay, whether or not the player waits for it.
class PipoCollectionBookPanelServant : public Object {
public:
    PipoCollectionBookPanelServant(Network::IPipoCollectionApi& api, Transactor& transactor)
        : _pipoCollectionApi(api), _transactor(transactor) {}

    // The popup of a set has gone, and may have changed something.
    Event<> OnUpdateCellStatus;

    Task<ItemUpdateCommitResult> ReceiveCompleteRewardAsync(PipoCollectionKey key);
    // All that the set has reached. Whoever shows the gains himself does not want the screen to show them at once.
    Task<ItemUpdateCommitResult> ReceiveLevelRewardAsync(PipoCollectionKey key, bool applyToUI);

private:
    template <class Result>
    Task<ItemUpdateCommitResult> ReceiveAsync(Task<Result> request);

    Network::IPipoCollectionApi& _pipoCollectionApi;
    Transactor& _transactor;
};

}
