/*
 * Opens the timelapse panel through an interface, holding references to the main container, the
 * panel opener and the building table, all of which have to outlive it.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Showcase/Fwd.h"
#include "Game/Openers/Attractions.h"

namespace Nimb::Game {

class TimelapsePanelOpener : public Object, public ITimelapsePanelOpener {
public:
    using Interfaces = Types<ITimelapsePanelOpener>;

    TimelapsePanelOpener(Container& container, Framework::PanelOpener& panelOpener, const BuildingTable& buildingTable)
        : _diContainer(container), _panelOpener(panelOpener), _buildingTable(buildingTable) {}

    // One at a time.
    Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;

private:
    // Takes the pointer by value, so the segment stays alive in the task however soon the caller
    // lets go of it.
    Task<> PushAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    Owned<Container> CreateServices(std::shared_ptr<SegmentRecord> segmentRecord) const;

    Container& _diContainer;
    Framework::PanelOpener& _panelOpener;
    const BuildingTable& _buildingTable;
    OneFlow _opening;
};

}
