#pragma once

#include <unordered_map>
#include <unordered_set>

#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Quests/Fwd.h"

namespace Nimb::Game {

// For guides that lead through a feature before the player has earned it.
struct IFeatureTemporaryUnlocker {
    virtual ~IFeatureTemporaryUnlocker() = default;
    virtual void TemporaryUnlock(const ManagedFeatureKey& key) = 0;
};

// Follows what the server says of the player's features. The objects of locked ones are out of the scene.
class FeatureLockManager : public Object,
                           public Framework::IFeatureLock,
                           public IFeatureTemporaryUnlocker,
                           public IDisposable {
public:
    using Interfaces = Types<Framework::IFeatureLock, IFeatureTemporaryUnlocker, IDisposable>;
    using IFeatureLock::IsLocked;
    using IFeatureLock::SubscribeOneShot;

    FeatureLockManager(const ManagedFeatureTable& table, ManagedFeatureRecord& record,
                       Framework::SceneObjectModder& modder, TransactionNotifier& notifier, GameEventBus& eventBus);

    bool IsLocked(const ManagedFeature& feature) const override { return _lockedFeatures.contains(feature); }
    Subscription SubscribeOneShot(const ManagedFeature& feature, std::function<void()> callback) override;
    // Lasts until the server locks the feature again, or to the end of the scene.
    void TemporaryUnlock(const ManagedFeatureKey& key) override { TryApplyLockState(key, Lock::Off); }
    void Dispose() override;

private:
    enum class Lock { On, Off };

    void SubscribeCommands(TransactionNotifier& notifier);
    // Whatever goes wrong with one feature must not keep the others as they were.
    void TryApplyLockState(const ManagedFeatureKey& key, Lock lock);
    void ApplyLockState(const ManagedFeatureInfo& info, Lock lock);
    void ApplyToObject(const std::string& id, Lock lock);
    void ApplyToFeature(const ManagedFeature& feature, Lock lock);

    const ManagedFeatureTable& _table;
    Framework::SceneObjectModder& _modder;
    GameEventBus& _eventBus;
    std::unordered_map<ManagedFeature, Event<>> _subscribers;
    std::unordered_set<ManagedFeature> _lockedFeatures;
    std::unordered_set<std::string> _deactivatedSceneObjectIds;
    Subscriptions _subscriptions;
};

}
