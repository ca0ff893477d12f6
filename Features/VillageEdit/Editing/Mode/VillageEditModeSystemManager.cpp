/*
 * Stops street life and the decoration of the village when the component is enabled, and restores
 * them when it is disabled.
 */
#include "Features/VillageEdit/Editing/Mode/VillageEditModeSystemManager.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/EngineApp.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Streaming/Scaffolds/VillageScaffoldManager.h"
#include "World/StreetLife/Vehicles/VehicleSpawnService.h"
#include "World/StreetLife/Walkers/PipoUpdateSystem.h"

namespace Nimb::Game {

void VillageEditModeSystemManager::OnEnable() {
    _villageScaffoldManager->UndecorateForMyVillage();
    _vehicleSpawnService->Destroy(_coords->ToFloating(_village->CellCoord()));
    _pipoUpdateSystem->SetEnabled(false);
    // Set last, and read in OnDisable as the sign that there is something to restore.
    _stopped = _pipoUpdateSystem;
}

void VillageEditModeSystemManager::OnDisable() {
    // The world may have ended, and the edit with it.
    if (ApplicationState::IsQuitting() || !_stopped) return;
    // OnEnable destroyed the vehicles rather than pausing them, so they are made anew from the
    // road map that the record holds now.
    _vehicleSpawnService->Create(_coords->ToFloating(_village->CellCoord()), _village->RoadTileMap);
    _villageScaffoldManager->DecorateForMyVillage();
    _pipoUpdateSystem->SetEnabled(true);
}

void VillageEditModeSystemManager::Describe(ComponentRecord<VillageEditModeSystemManager>& record) {
    using Self = VillageEditModeSystemManager;
    // Members missing from this list would stay null, and both methods use them without a test.
    record.Injects<&Self::_villageScaffoldManager, &Self::_vehicleSpawnService, &Self::_pipoUpdateSystem,
                   &Self::_village, &Self::_coords>();
}

namespace {
const RegisterComponent<VillageEditModeSystemManager> registeredVillageEditModeSystemManager;
}

}
