#pragma once

#include "Base/Records/StructureModel.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAfterBlockConfirmFlow.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"

namespace Nimb::Game {

// For all activities that follow a plan. Who starts one binds the plan, the step, what stands already, and who tells
// the server.
class BlueprintBuildActivityInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<BlueprintBuildActivityInstaller>& record);

private:
    void BindProgress(Container& container) const;

    BuildTutorialAfterBlockConfirmOptions _afterBlockConfirmOptions{};
    BuildTutorialStepOptions _stepOptions{};
    const SegmentRecord* _segmentRecord = nullptr;
    const StructureModel* _structure = nullptr;
    const BuildingTable* _buildingTable = nullptr;
};

}
