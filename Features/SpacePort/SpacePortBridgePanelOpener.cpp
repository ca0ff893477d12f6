/*
 * Opens the port's panel in a fixed order: bring the player home, move the camera to the port,
 * push the panel.
 */
#include "Features/SpacePort/SpacePortBridgePanelOpener.h"

#include "Base/Types/DebugLogger.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger spacePortPanelLogger("SpacePortBridgePanelOpener");
}

Task<> SpacePortBridgePanelOpener::OpenAsync() {
    return _opening.Run([this]() -> Task<> {
        // On the way to the port the visit would end, and close the panel.
        co_await _home.ReturnAsync();
        FocusPort();
        co_await _panelOpener.PushAsync("UISpacePortBridgePanel");
    });
}

void SpacePortBridgePanelOpener::FocusPort() const {
    // A missing port is only logged. The camera then stays where it is, and OpenAsync still pushes
    // the panel.
    const auto port = _segments.TryGetFirst(BuildingKeys::SpacePort);
    if (port) return _cameraHandlerProvider.SetRootPosition(port->Center());
    spacePortPanelLogger.Error("우주공항이 건설되어있지 않아 건물에 포커싱되지 않습니다.");
}

}
