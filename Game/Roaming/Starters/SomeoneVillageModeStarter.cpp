/*
 * Brings the player into another player's village in a fixed order: gather what the visit needs,
 * bind it into a new environment, start the mode, then aim the camera. No environment is made
 * until the gathering is over, so a failure there does not disturb the mode that runs.
 */
#include "Game/Roaming/Starters/SomeoneVillageModeStarter.h"

#include "Base/Types/KeySets.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Game/Roaming/Starters/VillageVisits.h"
#include "Model/Records/Wire/Villages.h"

namespace Nimb::Game {

// The cell must have its Village set, as the guid is read through it.
Task<> SomeoneVillageModeStarter::StartAsync(Protocol::CellSimple cell, bool focus, bool showFootprintNotice,
                                             CancellationToken token) {
    return StartAsync(GetGuid(*cell.Village), focus, showFootprintNotice, std::move(token));
}

Task<> SomeoneVillageModeStarter::StartAsync(VillageGuid villageGuid, bool focus, bool showFootprintNotice,
                                             CancellationToken token) {
    VillageVisit visit = co_await _visits.PrepareAsync(villageGuid, token);
    visit.ShowFootprintNotice = showFootprintNotice;
    const auto environment = _gameModeManager.CreateEnvironment(GameModeKeys::SomeoneVillage);
    GameModePlugin_CameraOwnershipScope::Bind(environment->DiContainer(), _cameraHandlerProvider.CameraHandler());
    VillageVisits::Bind(environment->DiContainer(), visit, BeyondBorder::MeetsNextVillage);
    co_await _gameModeManager.StartAsync(environment, token);
    // Comes after the start, so a start that throws does not move the camera.
    if (focus) _cameraHandlerProvider.SetRootPosition(visit.Landmark());
}

}
