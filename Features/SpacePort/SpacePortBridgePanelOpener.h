#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/SpacePort/Fwd.h"
#include "Game/Openers/Attractions.h"
#include "Game/Openers/WayHome.h"

namespace Nimb::Game {

class SpacePortBridgePanelOpener : public Object, public ISpacePortBridgePanelOpener {
public:
    using Interfaces = Types<ISpacePortBridgePanelOpener>;

    SpacePortBridgePanelOpener(Framework::PanelOpener& panelOpener, const SegmentRecordSet& segments,
                               const RoamingModeCameraHandlerProvider& cameraHandlerProvider, IWayHome& home)
        : _panelOpener(panelOpener), _segments(segments), _cameraHandlerProvider(cameraHandlerProvider), _home(home) {}

    // Ends when the panel is there. The camera has gone to the port by then, and the player home.
    Task<> OpenAsync() override;

private:
    void FocusPort() const;

    Framework::PanelOpener& _panelOpener;
    const SegmentRecordSet& _segments;
    const RoamingModeCameraHandlerProvider& _cameraHandlerProvider;
    IWayHome& _home;
    OneFlow _opening;
};

}
