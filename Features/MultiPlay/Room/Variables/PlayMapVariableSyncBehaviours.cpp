/*
 * Carries scores, switches and the host menu from the server's storages to those of the clients.
 * On the server a storage's request runs a handler, which writes the synced collection and then
 * the storage. On a client each change of a collection is written into the storage there. The host
 * menu differs: the server's storage has already changed its list when it raises the event, so the
 * handler only copies the change, and clients take over the whole list.
 */
#include "Features/MultiPlay/Room/Variables/PlayMapVariableSyncBehaviours.h"

#include "Base/Collections/Lists.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/State/FollowEntries.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"

namespace Nimb::Game {

namespace {

// These objects exist for what their construction does, which happens with the program's static
// initialization.
const RegisterComponent<PlayMapGlobalVariableSyncBehaviour> registeredGlobalVariables;
const RegisterComponent<PlayMapHostMenuSyncBehaviour> registeredHostMenu;
const RegisterComponent<PlayMapPlayerVariableSyncBehaviour> registeredPlayerVariables;

}

void PlayMapGlobalVariableSyncBehaviour::Describe(ComponentRecord<PlayMapGlobalVariableSyncBehaviour>& record) {
    record.Injects<&PlayMapGlobalVariableSyncBehaviour::_globalVariableStorage>();
}

void PlayMapGlobalVariableSyncBehaviour::OnStartServer() {
    if (!_globalVariableStorage) return;
    // Added on the server alone, so a request raised in a process that is only a client does not
    // reach these handlers.
    _globalVariableStorage->OnSetGlobalScoreRequested.Add(*this, &PlayMapGlobalVariableSyncBehaviour::SetScore);
    _globalVariableStorage->OnSetGlobalSwitchRequested.Add(*this, &PlayMapGlobalVariableSyncBehaviour::SetSwitch);
}

// A host has the server's storage.
void PlayMapGlobalVariableSyncBehaviour::OnStartClient() {
    // On a host SetScore and SetSwitch have written the storage already, and following the
    // collections too would raise each update twice.
    if (!_globalVariableStorage || IsServer()) return;
    // The lambda keeps a bare pointer, so the storage has to live as long as the subscription in
    // _news.
    _news += FollowEntries(_globalScores, [storage = &*_globalVariableStorage](const auto& key, int value) {
        storage->SetGlobalScoreWithoutNotify(key.ScoreKey(), value);
    });
    _news += FollowEntries(_globalSwitches, [storage = &*_globalVariableStorage](const auto& key, bool value) {
        storage->SetGlobalSwitchWithoutNotify(key.ScoreKey(), value);
    });
}

void PlayMapGlobalVariableSyncBehaviour::SetScore(GlobalVariableKey key, int value) {
    // Both writes are needed, since the server does not follow its own collection. The storage
    // comes second, so that its listeners run when the collection holds the value too. It needs no
    // check, as this handler is only added when there is one.
    _globalScores.Set(key, value);
    _globalVariableStorage->SetGlobalScoreWithoutNotify(key, value);
}

void PlayMapGlobalVariableSyncBehaviour::SetSwitch(GlobalVariableKey key, bool value) {
    _globalSwitches.Set(key, value);
    _globalVariableStorage->SetGlobalSwitchWithoutNotify(key, value);
}

void PlayMapHostMenuSyncBehaviour::Describe(ComponentRecord<PlayMapHostMenuSyncBehaviour>& record) {
    record.Injects<&PlayMapHostMenuSyncBehaviour::_globalVariableStorage>();
}

void PlayMapHostMenuSyncBehaviour::OnStartServer() {
    if (!_globalVariableStorage) return;
    _globalVariableStorage->AddHostMenuActivation.Add(*this, &PlayMapHostMenuSyncBehaviour::Add);
    _globalVariableStorage->RemoveHostMenuActivation.Add(*this, &PlayMapHostMenuSyncBehaviour::Remove);
}

void PlayMapHostMenuSyncBehaviour::OnStartClient() {
    // A host is not left out here. AddHostMenu and RemoveHostMenu do not raise
    // ChangedHostMenuActivation themselves; Apply does, through SetHostMenuActivations.
    if (!_globalVariableStorage) return;
    _news = ActivationHostMenu.Changed.Subscribe([this](SyncOperation, int, int) { Apply(); });
    // Entries that were there before the subscription are taken over now, as no change will tell
    // of them.
    Apply();
}

void PlayMapHostMenuSyncBehaviour::Remove(PlayEventKey key) {
    // One entry goes for each removal, so an event that is in the list twice stays once. A key
    // that is not found changes nothing.
    const int index = IndexOf(ActivationHostMenu.Items(), key.GetValue());
    if (index != NotFound) ActivationHostMenu.RemoveAt(index);
}

void PlayMapHostMenuSyncBehaviour::Apply() {
    const std::vector<int>& keys = ActivationHostMenu.Items();
    // The pair of iterators builds a new vector in which each int is a PlayEventKey again.
    _globalVariableStorage->SetHostMenuActivations({keys.begin(), keys.end()});
}

void PlayMapPlayerVariableSyncBehaviour::Describe(ComponentRecord<PlayMapPlayerVariableSyncBehaviour>& record) {
    record.Injects<&PlayMapPlayerVariableSyncBehaviour::_playerVariableStorage>();
}

void PlayMapPlayerVariableSyncBehaviour::OnStartServer() {
    if (!_playerVariableStorage) return;
    using Self = PlayMapPlayerVariableSyncBehaviour;
    _playerVariableStorage->OnSetPlayerScoreRequested.Add(*this, &Self::SetPlayerVariable);
    _playerVariableStorage->OnSetPlayerSwitchRequested.Add(*this, &Self::SetPlayerSwitch);
    _playerVariableStorage->OnSetPlayerScoreUIRequested.Add(*this, &Self::PlayerVariableUIsOnCallback);
}

void PlayMapPlayerVariableSyncBehaviour::OnStartClient() {
    if (!_playerVariableStorage || IsServer()) return;
    _news += FollowEntries(_playerScores, [storage = &*_playerVariableStorage](const auto& key, int value) {
        storage->SetPlayerScoreWithoutNotify(key.Mid(), key.ScoreKey(), value);
    });
    _news += FollowEntries(_playerSwitches, [storage = &*_playerVariableStorage](const auto& key, bool value) {
        storage->SetPlayerSwitchWithoutNotify(key.Mid(), key.ScoreKey(), value);
    });
    // This collection is keyed by the id's text, so the Mid is made anew from it.
    _news += FollowEntries(_playerScoreUIs, [storage = &*_playerVariableStorage](const auto& mid, const auto& info) {
        storage->SetPlayerScoreUIWithoutNotify(Mid(mid), info);
    });
}

void PlayMapPlayerVariableSyncBehaviour::SetPlayerVariable(const Mid& mid, PlayerScoreKey key, int value) {
    _playerScores.Set({mid, key}, value);
    _playerVariableStorage->SetPlayerScoreWithoutNotify(mid, key, value);
}

void PlayMapPlayerVariableSyncBehaviour::SetPlayerSwitch(const Mid& mid, PlayerScoreKey key, bool value) {
    _playerSwitches.Set({mid, key}, value);
    _playerVariableStorage->SetPlayerSwitchWithoutNotify(mid, key, value);
}

void PlayMapPlayerVariableSyncBehaviour::PlayerVariableUIsOnCallback(const Mid& mid, const PlayerScoreUIInfo& info) {
    // The text is the key that OnStartClient turns back into a Mid.
    _playerScoreUIs.Set(mid.Text(), info);
    _playerVariableStorage->SetPlayerScoreUIWithoutNotify(mid, info);
}

}
