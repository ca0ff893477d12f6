/*
 * Declares an object that listens to transactions and records the blocks they bring. Listening
 * begins in the constructor and ends in Dispose, which drops the subscriptions whose handlers hold
 * this object.
 */
#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Collections/Fwd.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Data {
class BlockFirstUseRegistry;
class PreferenceCollection;
}

namespace Nimb::Game {

// Marks blocks as new that the player has just got, until he looks at them.
class NewBlockAcquireDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    NewBlockAcquireDaemon(TransactionNotifier& notifier, Data::NewBlockRegistry& newBlocks,
                          Data::BlockFirstUseRegistry& firstUses, Data::PreferenceCollection& preference,
                          const Data::CollectingBookGroupMemberSetTable& members);

    // An empty list changes nothing, not even the dots.
    void AcquiredBlocks(const std::vector<BlockKey>& blocks);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    // The member pointer tells which list of the result to forward.
    template <class Command, class Result>
    void Listen(TransactionNotifier& notifier, std::vector<BlockKey> Result::* blocks);

    // Held by reference, like the three below, so they have to outlive this object.
    Data::NewBlockRegistry& _newBlocks;
    Data::BlockFirstUseRegistry& _firstUses;
    Data::PreferenceCollection& _preference;
    const Data::CollectingBookGroupMemberSetTable& _members;
    Subscriptions _subscriptions;
};

}
