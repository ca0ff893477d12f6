#pragma once

#include "Base/Types/VillageKeys.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Roaming/Fwd.h"

// Where those who leave a mode go. None of them waits for it.
namespace Nimb::Game {

// Home: from other places by the home button's way, since the world has to move as well.
class GameModeDefaultExitHandler : public IGameModeExitHandler {
public:
    GameModeDefaultExitHandler(IVillageRoamingStartService& villageRoamingStartService,
                               ImmediatelyVillageVisitService& visits)
        : _villageRoamingStartService(villageRoamingStartService), _visits(visits) {}
    void HandleExitRequest(const GameModeKey& gameModeKey) override;

private:
    IVillageRoamingStartService& _villageRoamingStartService;
    ImmediatelyVillageVisitService& _visits;
};

// From a mode within the own village.
class StartMyVillageGameModeExitHandler : public IGameModeExitHandler {
public:
    explicit StartMyVillageGameModeExitHandler(IVillageRoamingStartService& villageRoamingStartService)
        : _villageRoamingStartService(villageRoamingStartService) {}
    void HandleExitRequest(const GameModeKey& gameModeKey) override;

private:
    IVillageRoamingStartService& _villageRoamingStartService;
};

// From a mode within another player's village, back to that. Home when it is not there any more.
class StartSomeoneVillageGameModeExitHandler : public IGameModeExitHandler {
public:
    struct Ways {
        IVillageRoamingStartService& Villages;
        ImmediatelyVillageVisitService& Visits;
        const GameModeManager& Modes;
    };

    StartSomeoneVillageGameModeExitHandler(const Ways& ways, VillageGuid lastVillage)
        : _ways(ways), _lastVillage(lastVillage) {}
    void HandleExitRequest(const GameModeKey& gameModeKey) override;

private:
    // Without this object, which goes with the mode that is left.
    static Task<> ReturnAsync(Ways ways, GameModeKey left, VillageGuid village);

    const Ways _ways;
    const VillageGuid _lastVillage;
};

// Nobody stays in a game without a mode: when one cannot start, the player comes home, and when that cannot be, the
// game begins anew.
class FailedStartDaemon : public Object {
public:
    FailedStartDaemon(GameModeManager& gameModeManager, IVillageRoamingStartService& villageRoamingStartService,
                      WorldMoveService& moves, ImmediatelyVillageVisitService& visits, const VillageRecord& ownVillage,
                      SystemPopupOpener& popups, IGameSceneLoader& sceneLoader);

private:
    void Handle(const GameModeKey& gameModeKey, const std::exception_ptr& error);
    void Restart(const std::exception_ptr& error);
    Task<> RestartAsync(std::string message);

    IVillageRoamingStartService& _villageRoamingStartService;
    const WorldMoveService& _moves;
    ImmediatelyVillageVisitService& _visits;
    const VillageRecord& _ownVillage;
    SystemPopupOpener& _popups;
    IGameSceneLoader& _sceneLoader;
};

}
