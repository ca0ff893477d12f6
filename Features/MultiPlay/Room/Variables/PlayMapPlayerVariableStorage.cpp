/*
 * Keeps scores, switches and the shown score under each player's id. A switch change reads the
 * current value, works out the new one and raises a request. The value is written once a
 * subscriber calls the setter, which stores it and then raises the change event.
 */
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"

#include "Features/MultiPlay/Room/Variables/Operators.h"

namespace Nimb::Game {

int PlayMapPlayerVariableStorage::GetPlayerScore(const Mid& mid, PlayerScoreKey key) const {
    const int* score = _playerScores.Find({mid, key});
    return score ? *score : 0;
}

bool PlayMapPlayerVariableStorage::GetPlayerSwitch(const Mid& mid, PlayerScoreKey key) const {
    const bool* isOn = _playerSwitches.Find({mid, key});
    return isOn && *isOn;
}

PlayerScoreUIInfo PlayMapPlayerVariableStorage::GetPlayerScoreUI(const Mid& mid) const {
    const PlayerScoreUIInfo* info = _playerScoreUIInfos.Find(mid);
    return info ? *info : PlayerScoreUIInfo();
}

void PlayMapPlayerVariableStorage::SetPlayerSwitch(const Mid& mid, PlayerScoreKey key, SwitchAction switchAction) {
    // ChangeSwitch returns a bool, so this picks the overload that raises the request, and does
    // not call itself.
    SetPlayerSwitch(mid, key, ChangeSwitch(GetPlayerSwitch(mid, key), switchAction));
}

void PlayMapPlayerVariableStorage::SetPlayerScoreWithoutNotify(const Mid& mid, PlayerScoreKey key, int value) {
    // Stored first, so that listeners already read the new score.
    _playerScores.Set({mid, key}, value);
    OnPlayerScoreChange(mid, key, value);
}

void PlayMapPlayerVariableStorage::SetPlayerSwitchWithoutNotify(const Mid& mid, PlayerScoreKey key, bool value) {
    _playerSwitches.Set({mid, key}, value);
    OnPlayerSwitchChange(mid, key, value);
}

void PlayMapPlayerVariableStorage::SetPlayerScoreUIWithoutNotify(const Mid& mid, const PlayerScoreUIInfo& info) {
    _playerScoreUIInfos.Set(mid, info);
    OnPlayerScoreUIChange(mid, info);
}

}
