#pragma once

#include <optional>

#include "Base/Types/PipoKeys.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class Alert;
class PanelOpener;
class PopupStack;
struct IFeatureLock;
}

namespace Nimb::Game {

// Leads to the gates.
class PerkPipoGachaPanelOpener : public Object {
public:
    PerkPipoGachaPanelOpener(Framework::PanelOpener& panelOpener, Framework::PopupStack& popups, const PipoGates& gates,
                             const Framework::IFeatureLock& featureLock, const SegmentRecordSet& segments,
                             Framework::Alert& alert)
        : _panelOpener(panelOpener),
          _popups(popups),
          _gates(gates),
          _featureLock(featureLock),
          _segments(segments),
          _alert(alert) {}

    // New Pipos land at the player's space port.
    bool CanOpen() const;
    // In place of all popups. Ends when the panel is there, with that gate if it is open. When none is open, the player
    // is told.
    Task<> OpenAsync(std::optional<PipoGachaGateKey> initialGateKey = {});

private:
    Task<> PushAsync(std::optional<PipoGachaGateKey> gate);

    Framework::PanelOpener& _panelOpener;
    Framework::PopupStack& _popups;
    const PipoGates& _gates;
    const Framework::IFeatureLock& _featureLock;
    const SegmentRecordSet& _segments;
    Framework::Alert& _alert;
    OneFlow _opening;
};

}
