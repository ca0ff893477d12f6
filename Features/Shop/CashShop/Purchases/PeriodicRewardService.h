#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// Fetches what deals pay each day. It comes by mail.
class PeriodicRewardService : public Object {
public:
    PeriodicRewardService(const MerchandiseConditionChecker& checker, Network::ICashShopApi& cashShopApi,
                          Transactor& transactor, Optional<IUnreadMailStatusUpdater> mails)
        : _checker(checker), _cashShopApi(cashShopApi), _transactor(transactor), _mails(mails) {}

    // Nothing happens for a deal that is over or has paid today.
    Task<> RequestPeriodicRewardAsync(MerchandiseKey key);

private:
    const MerchandiseConditionChecker& _checker;
    Network::ICashShopApi& _cashShopApi;
    Transactor& _transactor;
    const Optional<IUnreadMailStatusUpdater> _mails;
};

}
