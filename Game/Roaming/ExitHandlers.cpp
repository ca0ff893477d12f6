/*
 * Brings the player to a place where play can go on after a mode is left or fails to start. The
 * exit handlers start the way out and return at once. The daemon listens to two events: a failed
 * start leads home, and a failed way home, or a failed start of the own village, ends in a popup
 * and a restart of the app.
 */
#include "Game/Roaming/ExitHandlers.h"

#include "Base/Scenes/IGameSceneLoader.h"
#include "Base/Types/KeySets.h"
#include "Engine/Core/Log.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"
#include "Game/Travel/WorldMoveService.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

void GameModeDefaultExitHandler::HandleExitRequest(const GameModeKey& gameModeKey) {
    // In these four modes the player goes home through the visit service. From any other mode the
    // own village is started directly.
    const bool isAway = gameModeKey == GameModeKeys::SomeoneVillage || gameModeKey == GameModeKeys::EmptyCell ||
                        gameModeKey == GameModeKeys::UnknownWaiting || gameModeKey == GameModeKeys::CityRating;
    isAway ? _visits.GoHomeAsync() : _villageRoamingStartService.StartAsync_MyVillage(true);
}

void StartMyVillageGameModeExitHandler::HandleExitRequest(const GameModeKey&) {
    _villageRoamingStartService.StartAsync_MyVillage(false);
}

void StartSomeoneVillageGameModeExitHandler::HandleExitRequest(const GameModeKey& gameModeKey) {
    ReturnAsync(_ways, gameModeKey, _lastVillage);
}

// Being static with parameters by value, it keeps its own copies in the coroutine's frame, and so
// can go on after the handler is destroyed.
Task<> StartSomeoneVillageGameModeExitHandler::ReturnAsync(Ways ways, GameModeKey left, VillageGuid village) {
    // C++ allows no co_await inside a catch block, so the error is kept here and dealt with below.
    std::exception_ptr error;
    try {
        // Success leaves here, so the code after the try block runs only after a failure.
        co_return co_await ways.Villages.StartAsync_SomeoneVillage(village, false, false);
    } catch (const OperationCancelledException&) {
        // The player goes somewhere else already.
        throw;
    } catch (...) {
        error = std::current_exception();
    }
    // If the mode has changed since, the player is already elsewhere and is not pulled home. The
    // first error is rethrown even after a good return home, but an error from GoHomeAsync takes
    // its place.
    if (ways.Modes.CurrentGameModeKey() == left) co_await ways.Visits.GoHomeAsync();
    std::rethrow_exception(error);
}

FailedStartDaemon::FailedStartDaemon(GameModeManager& gameModeManager,
                                     IVillageRoamingStartService& villageRoamingStartService, WorldMoveService& moves,
                                     ImmediatelyVillageVisitService& visits, const VillageRecord& ownVillage,
                                     SystemPopupOpener& popups, IGameSceneLoader& sceneLoader)
    : _villageRoamingStartService(villageRoamingStartService),
      _moves(moves),
      _visits(visits),
      _ownVillage(ownVillage),
      _popups(popups),
      _sceneLoader(sceneLoader) {
    gameModeManager.OnStartFailed.Add(*this, &FailedStartDaemon::Handle);
    moves.OnHomeFailed.Add(*this, &FailedStartDaemon::Restart);
}

void FailedStartDaemon::Handle(const GameModeKey& gameModeKey, const std::exception_ptr& error) {
    Log::Exception(error, this);
    // That leads home by itself.
    if (_moves.IsOnTheWay()) return;
    // The own village is itself the fallback, so its failure can only lead to a restart. Any other
    // failed mode starts the own village directly when its cell is in reach, and travels there
    // otherwise.
    if (gameModeKey == GameModeKeys::MyVillage) {
        Restart(error);
    } else if (_moves.IsInReach(_ownVillage.CellAddress())) {
        _villageRoamingStartService.StartAsync_MyVillage(true);
    } else {
        _visits.GoHomeAsync();
    }
}

// The error is turned into text before the coroutine starts, so nothing refers to the event's
// argument across the wait.
void FailedStartDaemon::Restart(const std::exception_ptr& error) { RestartAsync(DescribeError(error)); }

Task<> FailedStartDaemon::RestartAsync(std::string message) {
    co_await _popups.OpenAsync(std::move(message));
    _sceneLoader.RestartApp();
}

}
