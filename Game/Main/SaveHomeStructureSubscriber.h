#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Main/Fwd.h"

namespace Nimb::Game {

// The village is seen from afar by its landmark, the home unless another is chosen. When it changes, the player's own
// cell has to be asked for anew.
class SaveHomeStructureSubscriber : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    SaveHomeStructureSubscriber(TransactionNotifier& notifier, const VillageRecord& village,
                                Network::ICellSimpleRepo& cellSimpleRepo);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    Subscriptions _subscriptions;
};

}
