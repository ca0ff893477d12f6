#pragma once

#include <span>

#include "Data/Preferences/NewMarks.h"
#include "Engine/Injection/Hooks.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Game {

// On while the player has clothes that he has not looked at.
class NewCostumeItemRedDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    NewCostumeItemRedDotFlag(NewCostumeItemRegistry& newCostumeItemRegistry,
                             const Model::CostumeItemInventory& inventory, TransactionNotifier& transactionNotifier);

    void UpdateCostumeItem(Framework::RedDotNotify notify = Framework::RedDotNotify::IfChanged);
    void Remove(CostumeItemKey key);
    // Always tells, for those who show only some of them.
    void Remove(std::span<const CostumeItemKey> keys);
    bool Contains(CostumeItemKey key) const { return _newCostumeItemRegistry.Contains(key); }
    const NewCostumeItemRegistry& Items() const { return _newCostumeItemRegistry; }
    void Dispose() override { _subscriptions.Dispose(); }

private:
    NewCostumeItemRegistry& _newCostumeItemRegistry;
    Subscriptions _subscriptions;
};

}
