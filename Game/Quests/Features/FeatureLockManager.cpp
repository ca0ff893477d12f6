/*
 * Keeps the locked features and the deactivated scene objects in step with the unlock record. The
 * constructor locks what the record does not show as unlocked, and from then on transaction
 * commands bring the changes. Both ways lead to ApplyLockState, which sends an entry either to the
 * scene object modder or to the set behind IsLocked. The two sets remember what is in force, so
 * applying the same state twice changes nothing.
 */
#include "Game/Quests/Features/FeatureLockManager.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/BootingPrefs.h"
#include "Framework/System/SceneObjects/SceneObjectModder.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger featureLockLogger("FeatureLockManager");
}

FeatureLockManager::FeatureLockManager(const ManagedFeatureTable& table, ManagedFeatureRecord& record,
                                       Framework::SceneObjectModder& modder, TransactionNotifier& notifier,
                                       GameEventBus& eventBus)
    : _table(table), _modder(modder), _eventBus(eventBus) {
    if (!BootingPrefs::IsTutorialEnabled()) {
        // The people of the store look at everything.
        record.Reset(table.Keys());
        // Leaves before anything is locked or subscribed, so IsLocked stays false for all features
        // in this mode.
        return;
    }
    for (const ManagedFeatureInfo& info : table.Values()) {
        if (!record.IsUnlocked(info.Key)) ApplyLockState(info, Lock::On);
    }
    SubscribeCommands(notifier);
}

void FeatureLockManager::SubscribeCommands(TransactionNotifier& notifier) {
    _subscriptions +=
        notifier.Subscribe<UnlockManagedFeatureCommand>([this](const UnlockManagedFeatureCommand& command) {
            for (const ManagedFeatureKey& key : command.UnlockedFeatures) TryApplyLockState(key, Lock::Off);
            // Raised once after the whole batch, so listeners find all of its keys already
            // applied.
            _eventBus.OnUnlockManagedFeature();
        });
    _subscriptions +=
        notifier.Subscribe<ReplaceAllManagedFeaturesCommand>([this](const ReplaceAllManagedFeaturesCommand& command) {
            // Walks the table and not the command, so features that the command leaves out are
            // locked again. With A, B and C in the table and B in the command, B is unlocked and A
            // and C are locked.
            for (const ManagedFeatureInfo& info : _table.Values()) {
                const bool isUnlocked = std::ranges::count(command.UnlockedFeatures, info.Key) > 0;
                TryApplyLockState(info.Key, isUnlocked ? Lock::Off : Lock::On);
            }
            _eventBus.OnUnlockManagedFeature();
        });
    _subscriptions += notifier.Subscribe<SetManagedFeatureCommand>([this](const SetManagedFeatureCommand& command) {
        TryApplyLockState(command.ManagedFeatureKey, command.Unlocked ? Lock::Off : Lock::On);
        _eventBus.OnUnlockManagedFeature();
    });
}

Subscription FeatureLockManager::SubscribeOneShot(const ManagedFeature& feature, std::function<void()> callback) {
    // For a feature that is not locked the callback is dropped and never called, so the caller has
    // to handle that case itself.
    return IsLocked(feature) ? _subscribers[feature].Subscribe(std::move(callback)) : Subscription();
}

void FeatureLockManager::TryApplyLockState(const ManagedFeatureKey& key, Lock lock) {
    try {
        ApplyLockState(_table[key], lock);
    } catch (...) {
        featureLockLogger.Exception(std::current_exception());
    }
}

void FeatureLockManager::ApplyLockState(const ManagedFeatureInfo& info, Lock lock) {
    // An entry without an object id or a feature is passed over silently.
    if (info.FeatureType == ManagedFeatureType::SceneObject) {
        if (const auto id = info.TryGetSceneObjectId()) ApplyToObject(*id, lock);
    } else if (const auto feature = info.TryGetManagedFeature()) {
        ApplyToFeature(*feature, lock);
    }
}

void FeatureLockManager::ApplyToObject(const std::string& id, Lock lock) {
    using Framework::SceneObjectModType;
    // The set decides whether the modder is called: insert reports true just for a new id, so
    // locking twice adds one modification.
    if (lock == Lock::On && _deactivatedSceneObjectIds.insert(id).second) {
        _modder.Add(id, {SceneObjectModType::Deactivate});
    } else if (lock == Lock::Off && _deactivatedSceneObjectIds.erase(id) > 0) {
        _modder.Remove(id, SceneObjectModType::Deactivate);
    }
}

// Callbacks run only on a real change from locked to unlocked. Their event is taken out of the map
// before it is raised, so each runs once and may subscribe anew without disturbing the event in
// progress.
void FeatureLockManager::ApplyToFeature(const ManagedFeature& feature, Lock lock) {
    if (lock == Lock::On) {
        _lockedFeatures.insert(feature);
    } else if (_lockedFeatures.erase(feature) > 0) {
        // Those who ask again meanwhile find it unlocked.
        if (const auto waiting = _subscribers.extract(feature)) waiting.mapped()();
    }
}

void FeatureLockManager::Dispose() {
    // Subscriptions go first, so that no command can deactivate an object again while the others
    // are being restored.
    _subscriptions.Dispose();
    // The exchange empties the member before the loop, so a second call finds nothing to remove.
    for (const std::string& id : std::exchange(_deactivatedSceneObjectIds, {})) {
        _modder.Remove(id, Framework::SceneObjectModType::Deactivate);
    }
}

}
