/*
 * Opens the timelapse panel with a container of services made for one building. OpenAsync runs
 * PushAsync, which has CreateServices bind the segment, its site, the blueprint and the helpers,
 * and then gives the container to the panel. At the end the opener is registered as a part of the
 * main scene.
 */
#include "Features/Showcase/Timelapse/TimelapsePanelOpener.h"

#include "Base/Records/SegmentConstraint.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Injection/Container.h"
#include "Features/BuildMode/Editing/Session/BuildModeActivity.h"
#include "Features/Showcase/Timelapse/FixedBuildingCameraController.h"
#include "Features/Showcase/Timelapse/TimelapseBlockSpawner.h"
#include "Features/Showcase/Timelapse/TimelapseBlueprintCreator.h"
#include "Features/Showcase/Timelapse/TimelapseCalculator.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

Task<> TimelapsePanelOpener::OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    return _opening.Run([&] { return PushAsync(std::move(segmentRecord)); });
}

Task<> TimelapsePanelOpener::PushAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    Owned<Container> services = CreateServices(std::move(segmentRecord));
    const SceneObject* panel = co_await _panelOpener.PushAsync("UITimelapsePanel", *services);
    // Until here the task owns the container. The panel's context takes it over, or the services
    // would go when this task ends.
    panel->GetComponent<Framework::PanelContextBehaviour>()->Keep(std::move(services));
}

Owned<Container> TimelapsePanelOpener::CreateServices(std::shared_ptr<SegmentRecord> segmentRecord) const {
    const BuildingInfo& building = _buildingTable[segmentRecord->BuildingKey];
    const UChunk2 size = building.Size();
    // The size and the limits come from the building's table entry; the segment only supplies the
    // key.
    const SegmentConstraint site{size.X.GetValue(), size.Z.GetValue(), building.HeightLimit, building.BlockVertexMax};
    auto services = MakeOwned<Container>(&_diContainer);
    services->BindSingle(segmentRecord);
    services->BindValue(site);
    services->BindSingle<BlueprintTutorialCreator>();
    // BlueprintTutorialCreator has to be bound before this line, because the
    // TimelapseBlueprintCreator made here takes it in its constructor. The order of the blocks is
    // worked out once, before the panel opens, and bound as a finished value.
    services->BindValue(services->Instantiate<TimelapseBlueprintCreator>()->Create(*segmentRecord, site));
    services->BindInterfacesSingle<StructureRootProvider>();
    services->BindSingle<TimelapseBlockSpawner>();
    services->BindSingle<TimelapseCalculator>();
    services->BindSingle<FixedBuildingCameraController>();
    return services;
}

namespace {

void BindTimelapse(Container& container) { container.BindInterfacesSingle<TimelapsePanelOpener>(); }

const Framework::RegisterMainScenePart registeredTimelapse("Timelapse", &BindTimelapse);

}

}
