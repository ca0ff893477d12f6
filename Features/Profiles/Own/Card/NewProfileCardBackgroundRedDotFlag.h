#pragma once

#include "Data/Preferences/NewMarks.h"
#include "Engine/Injection/Hooks.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Game {

// On while the player has backgrounds for his card that he has not looked at.
class NewProfileCardBackgroundRedDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    NewProfileCardBackgroundRedDotFlag(NewProfileCardBackgroundItemRegistry& registry, TransactionNotifier& notifier);

    // He has.
    void Resolve();
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void Refresh() { SetValueAndNotify(_registry.Any()); }

    NewProfileCardBackgroundItemRegistry& _registry;
    Subscriptions _subscriptions;
};

}
