#pragma once

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"

namespace Nimb::Game {

// The scores and switches that each player has, and which of the scores is shown to him. Set as those of the whole map
// are.
class PlayMapPlayerVariableStorage : public Object {
public:
    Event<const Mid&, PlayerScoreKey, int> OnSetPlayerScoreRequested;
    Event<const Mid&, PlayerScoreKey, bool> OnSetPlayerSwitchRequested;
    Event<const Mid&, const PlayerScoreUIInfo&> OnSetPlayerScoreUIRequested;
    // Also when the value is the same as before.
    Event<const Mid&, PlayerScoreKey, int> OnPlayerScoreChange;
    Event<const Mid&, PlayerScoreKey, bool> OnPlayerSwitchChange;
    Event<const Mid&, const PlayerScoreUIInfo&> OnPlayerScoreUIChange;

    // All of them are 0 or off until they are set.
    int GetPlayerScore(const Mid& mid, PlayerScoreKey key) const;
    bool GetPlayerSwitch(const Mid& mid, PlayerScoreKey key) const;
    bool IsSwitchOperated(const Mid& mid, PlayerScoreKey key, bool operated) const {
        return GetPlayerSwitch(mid, key) == operated;
    }
    PlayerScoreUIInfo GetPlayerScoreUI(const Mid& mid) const;
    const Dictionary<PlayerScoreSyncKey, int>& GetScoreDictionary() const { return _playerScores; }
    const Dictionary<PlayerScoreSyncKey, bool>& GetSwitchDictionary() const { return _playerSwitches; }

    void SetPlayerScore(const Mid& mid, PlayerScoreKey key, int value) { OnSetPlayerScoreRequested(mid, key, value); }
    void SetPlayerSwitch(const Mid& mid, PlayerScoreKey key, bool value) {
        OnSetPlayerSwitchRequested(mid, key, value);
    }
    void SetPlayerSwitch(const Mid& mid, PlayerScoreKey key, SwitchAction switchAction);
    // Filled at the largest number, and hidden at 0.
    void SetPlayerScoreUI(const Mid& mid, PlayerScoreKey key, int max) {
        OnSetPlayerScoreUIRequested(mid, {key.GetValue(), max});
    }
    void ClearPlayerScoreUI(const Mid& mid) { OnSetPlayerScoreUIRequested(mid, {GetPlayerScoreUI(mid).ScoreKey, 0}); }

    // What the room's server has decided.
    void SetPlayerScoreWithoutNotify(const Mid& mid, PlayerScoreKey key, int value);
    void SetPlayerSwitchWithoutNotify(const Mid& mid, PlayerScoreKey key, bool value);
    void SetPlayerScoreUIWithoutNotify(const Mid& mid, const PlayerScoreUIInfo& info);

private:
    Dictionary<PlayerScoreSyncKey, int> _playerScores;
    Dictionary<PlayerScoreSyncKey, bool> _playerSwitches;
    Dictionary<Mid, PlayerScoreUIInfo> _playerScoreUIInfos;
};

}
