#pragma once

#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

class PipoUpdateSystem;
class VehicleSpawnService;
class VillageScaffoldManager;

// Keeps the village quiet while it is enabled: nobody walks or drives there, and nothing floats above the buildings.
class VillageEditModeSystemManager : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<VillageEditModeSystemManager>& record);

private:
    VillageScaffoldManager* _villageScaffoldManager = nullptr;
    const VehicleSpawnService* _vehicleSpawnService = nullptr;
    PipoUpdateSystem* _pipoUpdateSystem = nullptr;
    Handle<PipoUpdateSystem> _stopped;
    const VillageRecord* _village = nullptr;
    const ICoordTranslator* _coords = nullptr;
};

}
