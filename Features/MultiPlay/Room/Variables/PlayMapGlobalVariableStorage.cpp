/*
 * Keeps the map's scores, switches and host menu entries. A switch change only raises a request,
 * and the value is written once a subscriber calls the setter. The menu list changes at once, and
 * its event tells of it after.
 */
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"

#include "Base/Collections/ListEditing.h"
#include "Features/MultiPlay/Room/Variables/Operators.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

int PlayMapGlobalVariableStorage::GetScore(GlobalVariableKey key) const {
    const int* score = _globalVariables.Find(key);
    return score ? *score : 0;
}

bool PlayMapGlobalVariableStorage::GetSwitch(GlobalVariableKey key) const {
    const bool* isOn = _globalSwitches.Find(key);
    return isOn && *isOn;
}

void PlayMapGlobalVariableStorage::SetSwitch(GlobalVariableKey key, SwitchAction switchAction) {
    // A switch that was never set counts as off, so Toggle asks for on.
    OnSetGlobalSwitchRequested(key, ChangeSwitch(GetSwitch(key), switchAction));
}

void PlayMapGlobalVariableStorage::AddHostMenu(PlayEventKey key) {
    _hostMenuActivations.push_back(key);
    AddHostMenuActivation(key);
}

void PlayMapGlobalVariableStorage::RemoveHostMenu(PlayEventKey key) {
    // Takes out one entry, so an event that was added twice stays once.
    if (TryRemoveFirst(_hostMenuActivations, [&](PlayEventKey other) { return other == key; })) {
        RemoveHostMenuActivation(key);
    }
}

bool PlayMapGlobalVariableStorage::SetInvokeEvent(PlayEventKey key) {
    // One limiter counts the calls for all keys together.
    const bool isAllowed = _eventInvokeRateLimiter.TryInvoke(_room.Time());
    if (isAllowed) OnInvokeEventAction(key);
    return isAllowed;
}

void PlayMapGlobalVariableStorage::SetGlobalScoreWithoutNotify(GlobalVariableKey key, int value) {
    // Stored first, so that a listener that reads the score back gets the new one.
    _globalVariables.Set(key, value);
    OnGlobalScoreUpdate(key, value);
}

void PlayMapGlobalVariableStorage::SetGlobalSwitchWithoutNotify(GlobalVariableKey key, bool value) {
    _globalSwitches.Set(key, value);
    OnGlobalSwitchUpdate(key, value);
}

void PlayMapGlobalVariableStorage::SetHostMenuActivations(std::vector<PlayEventKey> keys) {
    _hostMenuActivations = std::move(keys);
    ChangedHostMenuActivation();
}

}
