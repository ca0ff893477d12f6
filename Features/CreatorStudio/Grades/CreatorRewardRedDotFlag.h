#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Game {

// On while the player has reached a node on his way as a creator that he has not been paid for.
class CreatorRewardRedDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    CreatorRewardRedDotFlag(const CreatorExpTable& nodes, const UserRecord& user, const CreatorRewardRecord& rewards,
                            TransactionNotifier& transactionNotifier);

    void Check();
    void Dispose() override { _subscriptions.Dispose(); }

private:
    const CreatorExpTable& _nodes;
    const UserRecord& _user;
    const CreatorRewardRecord& _rewards;
    Subscriptions _subscriptions;
};

}
