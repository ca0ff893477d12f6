#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"

namespace Nimb::Game {

// For the activity in which Pipos are put into an attraction. Who starts it binds what the server has, and who tells
// it.
class PipoPlacementActivityInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<PipoPlacementActivityInstaller>& record);

private:
    const SegmentRecord* _segmentRecord = nullptr;
    const BuildingTable* _buildingTable = nullptr;
};

}
