/*
 * Copies what happens in the server's storage into two synced collections, and plays changes of
 * those collections back into the storage of the other devices. On the server, things exist before
 * they are listed, so only modifiers are carried out from here; elsewhere both things and
 * modifiers are. Both sides share Apply and Remove, which find the thing by its runtime key. Since
 * a thing and its modifiers travel in separate collections, either may arrive first.
 */
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceSyncBehaviour.h"

#include "Base/Collections/Lists.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceModifierService.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/SceneRuntimeModel.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PlayMapStockInstanceSyncBehaviour> registeredStockInstances;
}

void PlayMapStockInstanceSyncBehaviour::Describe(ComponentRecord<PlayMapStockInstanceSyncBehaviour>& record) {
    using Self = PlayMapStockInstanceSyncBehaviour;
    record.Injects<&Self::_playMapStockInstanceStorage, &Self::_instanceModifierService>();
}

void PlayMapStockInstanceSyncBehaviour::OnStartServer() {
    // Without a storage nothing is subscribed. Only events fill the collections, so a thing
    // created before this call is not listed.
    if (!_playMapStockInstanceStorage) return;
    using Self = PlayMapStockInstanceSyncBehaviour;
    PlayMapStockInstanceStorage& storage = *_playMapStockInstanceStorage;
    storage.AddStockInstance.Add(*this, &Self::HandleAdded);
    storage.RemoveStockInstance.Add(*this, &Self::HandleRemoved);
    storage.OnStockInstanceMove.Add(*this, &Self::HandleMoved);
    storage.OnStockInstanceModifierAdded.Add(*this, &Self::HandleModifierAdded);
    storage.OnStockInstanceModifierRemoved.Add(*this, &Self::HandleModifierRemoved);
}

void PlayMapStockInstanceSyncBehaviour::OnStartClient() {
    // A process that is server and client at once already has the things in its storage and would
    // create them twice.
    if (!_playMapStockInstanceStorage || IsServer()) return;
    // What was listed before this device joined. Modifiers needs no loop of its own, since Create
    // applies those that belong to the thing.
    for (const StockInstanceSyncedState& state : Instances.Items()) Create(state);
    Instances.Changed.Add(*this, &PlayMapStockInstanceSyncBehaviour::HandleInstance);
    Modifiers.Changed.Add(*this, &PlayMapStockInstanceSyncBehaviour::HandleModifier);
}

int PlayMapStockInstanceSyncBehaviour::IndexOfInstance(const StockInstance& instance) const {
    const int key = instance.RuntimeKey().GetValue();
    // Instance ids are unique only within a scene, so the runtime key is compared. The index is
    // looked up anew each time because removals shift it.
    return IndexOf(Instances.Items(), [key](const StockInstanceSyncedState& state) { return state.RuntimeKey == key; });
}

void PlayMapStockInstanceSyncBehaviour::HandleAdded(StockInstance& instance) { Instances.Add(instance.State()); }

void PlayMapStockInstanceSyncBehaviour::HandleMoved(StockInstance& instance) {
    const int index = IndexOfInstance(instance);
    // Sends the whole state, also when the thing only turned or grew. A thing that is no longer
    // listed is skipped.
    if (index != NotFound) Instances.Set(index, instance.State());
}

void PlayMapStockInstanceSyncBehaviour::HandleRemoved(StockInstance& instance) {
    const int index = IndexOfInstance(instance);
    if (index != NotFound) Instances.RemoveAt(index);
    // Goes through a copy, since Remove changes the set during the loop. The modifiers are only
    // taken off the list and not undone, as the thing itself is about to be destroyed.
    for (const StockInstanceModifier& modifier : std::vector(Modifiers.Items())) {
        if (modifier.RuntimeKey == instance.RuntimeKey().GetValue()) Modifiers.Remove(modifier);
    }
}

void PlayMapStockInstanceSyncBehaviour::HandleModifierAdded(const StockInstanceModifier& modifier) {
    // The set holds a modifier once. If two rules hide the thing with runtime key 5, the second
    // Add changes nothing, and a single removal shows the thing again.
    if (Modifiers.Add(modifier)) Apply(modifier);
}

void PlayMapStockInstanceSyncBehaviour::HandleModifierRemoved(const StockInstanceModifier& modifier) {
    if (Modifiers.Remove(modifier)) Remove(modifier);
}

void PlayMapStockInstanceSyncBehaviour::HandleInstance(SyncOperation operation, const int&,
                                                       const StockInstanceSyncedState& state) {
    if (operation == SyncOperation::Add) return Create(state);
    const PlayInstanceKey key(state.InstanceId);
    if (operation == SyncOperation::Set) {
        // Takes over only the way, rotation and scale. Throws when this device does not have the
        // thing.
        _playMapStockInstanceStorage->GetStockInstance(state.SceneIndex, key).SyncTransform(state);
    } else {
        // Any operation besides Add and Set ends here. The state has to be that of the removed
        // thing, as its scene and id tell which one to delete.
        _playMapStockInstanceStorage->DeleteStockInstance(state.SceneIndex, key);
    }
}

void PlayMapStockInstanceSyncBehaviour::HandleModifier(SyncOperation operation, const StockInstanceModifier& modifier,
                                                       const bool&) {
    operation == SyncOperation::Add ? Apply(modifier) : Remove(modifier);
}

// Its modifiers may have come before it.
void PlayMapStockInstanceSyncBehaviour::Create(const StockInstanceSyncedState& state) {
    const SceneRuntimeModel& scene = _playMapStockInstanceStorage->GetSceneRuntimeModel(state.SceneIndex);
    // The state carries only the id of the stock, so the stock comes from this device's own copy
    // of the map, and an unknown id throws. No overrides are passed on, so the thing has an empty
    // repo for them.
    _playMapStockInstanceStorage->CreateStockInstance(state, scene.GetStock(PlayStockKey(state.StockId)));
    for (const StockInstanceModifier& modifier : Modifiers.Items()) {
        if (modifier.RuntimeKey == state.RuntimeKey) Apply(modifier);
    }
}

void PlayMapStockInstanceSyncBehaviour::Apply(const StockInstanceModifier& modifier) {
    const PlayInstanceRuntimeKey key(modifier.RuntimeKey);
    StockInstance* instance = _playMapStockInstanceStorage->TryGetStockInstanceByRuntimeId(key);
    // Not an error: Create makes up for it when the thing comes later, and a thing already deleted
    // needs nothing.
    if (!instance) return;
    // Walls are put under the root of the thing's own scene, which need not be the current one.
    Transform& root = _playMapStockInstanceStorage->GetSceneRuntimeModel(instance->SceneIndex()).InstanceRoot();
    _instanceModifierService->ApplyModifier(root, *instance, modifier.ModifierType);
}

void PlayMapStockInstanceSyncBehaviour::Remove(const StockInstanceModifier& modifier) {
    const PlayInstanceRuntimeKey key(modifier.RuntimeKey);
    if (StockInstance* instance = _playMapStockInstanceStorage->TryGetStockInstanceByRuntimeId(key)) {
        _instanceModifierService->RemoveModifier(*instance, modifier.ModifierType);
    }
}

}
