#include "Game/Roaming/ExitHandlers.h"

#include "Base/Scenes/IGameSceneLoader.h"
#include "Base/Types/KeySets.h"
#include "Engine/Core/Log.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Roaming/Visits/ImmediatelyVillageVisitService.h"

namespace Nimb::Game {

void GameModeDefaultExitHandler::HandleExitRequest(const GameModeKey& gameModeKey) {
    const bool isAway = gameModeKey == GameModeKeys::SomeoneVillage || gameModeKey == GameModeKeys::EmptyCell ||
                        gameModeKey == GameModeKeys::UnknownWaiting || gameModeKey == GameModeKeys::CityRating;
    isAway ? _visits.GoHomeAsync() : _villageRoamingStartService.StartAsync_MyVillage(true);
}

void StartMyVillageGameModeExitHandler::HandleExitRequest(const GameModeKey&) {
    _villageRoamingStartService.StartAsync_MyVillage(false);
}

void StartSomeoneVillageGameModeExitHandler::HandleExitRequest(const GameModeKey&) {
    _villageRoamingStartService.StartAsync_SomeoneVillage(_lastVillage, false, false);
}

FailedStartDaemon::FailedStartDaemon(GameModeManager& gameModeManager,
                                     IVillageRoamingStartService& villageRoamingStartService, SystemPopupOpener& popups,
                                     IGameSceneLoader& sceneLoader)
    : _villageRoamingStartService(villageRoamingStartService), _popups(popups), _sceneLoader(sceneLoader) {
    gameModeManager.OnStartFailed.Add(*this, &FailedStartDaemon::Handle);
}

void FailedStartDaemon::Handle(const GameModeKey& gameModeKey, const std::exception_ptr& error) {
    Log::Exception(error, this);
    if (gameModeKey == GameModeKeys::MyVillage) {
        RestartAsync(DescribeError(error));
    } else {
        _villageRoamingStartService.StartAsync_MyVillage(true);
    }
}

Task<> FailedStartDaemon::RestartAsync(std::string message) {
    co_await _popups.OpenAsync(std::move(message));
    _sceneLoader.RestartApp();
}

}
