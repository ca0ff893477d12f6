/*
 * Declares the record of recently unlocked features, which is fed by subscriptions from
 * construction until Dispose.
 */
#pragma once

#include <unordered_set>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Data {
struct ManagedFeature;
}

namespace Nimb::Game {

// What has unlocked since the player last saw its button.
class BlueprintMagazineCategoryUnlockedState : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    BlueprintMagazineCategoryUnlockedState(TransactionNotifier& notifier, const ManagedFeatureTable& features);

    // Asking doesn't clear the mark; only SetChecked does.
    bool IsUnlockedRecently(const ManagedFeature& feature) const;
    void SetChecked(const ManagedFeature& feature);
    void Dispose() override { _unlocks.Dispose(); }

private:
    bool IsOf(const ManagedFeatureKey& key, const ManagedFeature& feature) const;

    const ManagedFeatureTable& _features;
    std::unordered_set<ManagedFeatureKey> _unlockedRecently;
    // The handlers capture this and write to _unlockedRecently, so they must not run after the
    // object is gone.
    Subscriptions _unlocks;
};

}
