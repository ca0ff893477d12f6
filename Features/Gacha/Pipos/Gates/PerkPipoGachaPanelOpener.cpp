/*
 * Checks whether the gates can be reached and brings up their panel. CanOpen tests the port and
 * the feature lock, while OpenAsync tests only for open gates, so callers ask CanOpen first.
 */
#include "Features/Gacha/Pipos/Gates/PerkPipoGachaPanelOpener.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Features/Gacha/Pipos/Draws/PipoGates.h"
#include "Features/Gacha/Pipos/Gates/UIPerkPipoGachaMainPanelPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/IFeatureLock.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

namespace Nimb::Game {

bool PerkPipoGachaPanelOpener::CanOpen() const {
    // The port may not be built yet, and one that is there but not running does not count either.
    const auto port = _segments.TryGetFirst(BuildingKeys::SpacePort);
    return port && port->IsRunning() && _featureLock.IsUnlocked(FeatureType::PipoGacha);
}

Task<> PerkPipoGachaPanelOpener::OpenAsync(std::optional<PipoGachaGateKey> initialGateKey) {
    if (_gates.List().empty()) {
        _alert.Pop(ForceUIMoveTextKeys::AlertCanNotMovePipoGachaPanel);
        return {};
    }
    return _opening.Run([&] { return PushAsync(initialGateKey); });
}

// The gate comes by value because it is read after the wait for the panel. The popups stay until
// the panel is there, so a failed push leaves them in place.
Task<> PerkPipoGachaPanelOpener::PushAsync(std::optional<PipoGachaGateKey> gate) {
    auto* panel = co_await _panelOpener.PushAsync<UIPerkPipoGachaMainPanelPresenter>("UIPerkPipoGachaPanel");
    _popups.CloseAll();
    panel->LoadContents(gate);
}

}
