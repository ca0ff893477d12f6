#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Main/Fwd.h"

namespace Nimb::Game {

// Others see the home building from afar. When it changes, the player's own cell has to be asked for anew.
class SaveHomeStructureSubscriber : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    SaveHomeStructureSubscriber(TransactionNotifier& notifier, const VillageRecord& village,
                                Network::ICellSimpleRepo& cellSimpleRepo);
    void Dispose() override { _subscription.Dispose(); }

private:
    Subscription _subscription;
};

}
