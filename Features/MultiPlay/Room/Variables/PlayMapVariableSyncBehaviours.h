/*
 * Declares three network components that tie a storage to synced collections: one for the map's
 * scores and switches, one for the host menu and one for what each player has. OnStartServer adds
 * their handlers to the storage's events, and OnStartClient passes the collections' changes on to
 * the storage. The public accessors read the collections and not the storage, so they work without
 * one.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/SyncCollection.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"

// They stand on the room's one object, do what the storages ask for, and keep those of all processes alike. Without a
// storage, as in tests, they only keep what they hear.
namespace Nimb::Game {

class PlayMapGlobalVariableSyncBehaviour : public NetworkBehaviour {
public:
    const Dictionary<GlobalVariableSyncKey, int>& Scores() const { return _globalScores.Entries(); }
    const Dictionary<GlobalVariableSyncKey, bool>& Switches() const { return _globalSwitches.Entries(); }

    void OnStartServer() override;
    void OnStartClient() override;
    static void Describe(ComponentRecord<PlayMapGlobalVariableSyncBehaviour>& record);

private:
    // Runs only as a handler that OnStartServer has added, and so relies on the storage being
    // there.
    void SetScore(GlobalVariableKey key, int value);
    void SetSwitch(GlobalVariableKey key, bool value);

    SyncDictionary<GlobalVariableSyncKey, int> _globalScores{*this};
    SyncDictionary<GlobalVariableSyncKey, bool> _globalSwitches{*this};
    // Filled by injection as Describe asks, and may stay empty, which both start methods check
    // before anything else.
    Optional<PlayMapGlobalVariableStorage> _globalVariableStorage;
    // Declared last and so destroyed first, while the collections it listens to still exist.
    Subscriptions _news;
};

// Uses a list and not a dictionary, because the same event can be in the menu several times and
// each removal takes one away.
class PlayMapHostMenuSyncBehaviour : public NetworkBehaviour {
public:
    SyncList<int> ActivationHostMenu{*this};

    void OnStartServer() override;
    void OnStartClient() override;
    static void Describe(ComponentRecord<PlayMapHostMenuSyncBehaviour>& record);

private:
    void Add(PlayEventKey key) { ActivationHostMenu.Add(key.GetValue()); }
    void Remove(PlayEventKey key);
    void Apply();

    // The storage changes its own list before it calls Add or Remove, so these must not write to
    // it again.
    Optional<PlayMapGlobalVariableStorage> _globalVariableStorage;
    Subscription _news;
};

class PlayMapPlayerVariableSyncBehaviour : public NetworkBehaviour {
public:
    const Dictionary<PlayerScoreSyncKey, int>& Scores() const { return _playerScores.Entries(); }
    const Dictionary<PlayerScoreSyncKey, bool>& Switches() const { return _playerSwitches.Entries(); }
    // By the players' ids.
    const Dictionary<std::string, PlayerScoreUIInfo>& ScoreUIs() const { return _playerScoreUIs.Entries(); }

    void OnStartServer() override;
    void OnStartClient() override;
    static void Describe(ComponentRecord<PlayMapPlayerVariableSyncBehaviour>& record);

private:
    void SetPlayerVariable(const Mid& mid, PlayerScoreKey key, int value);
    void SetPlayerSwitch(const Mid& mid, PlayerScoreKey key, bool value);
    void PlayerVariableUIsOnCallback(const Mid& mid, const PlayerScoreUIInfo& info);

    SyncDictionary<PlayerScoreSyncKey, int> _playerScores{*this};
    SyncDictionary<PlayerScoreSyncKey, bool> _playerSwitches{*this};
    // Keyed by Mid's text, unlike the two above, whose keys hold the player and the score
    // together.
    SyncDictionary<std::string, PlayerScoreUIInfo> _playerScoreUIs{*this};
    Optional<PlayMapPlayerVariableStorage> _playerVariableStorage;
    Subscriptions _news;
};

}
