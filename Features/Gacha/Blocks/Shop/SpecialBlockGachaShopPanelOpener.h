#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class PanelOpener;
class PopupStack;
}

namespace Nimb::Game {

// Leads to the machines.
class SpecialBlockGachaShopPanelOpener : public Object {
public:
    SpecialBlockGachaShopPanelOpener(Framework::PanelOpener& panelOpener, Framework::PopupStack& popups)
        : _panelOpener(panelOpener), _popups(popups) {}

    // In place of all popups. Both end when the panel is there. The second one also opens the machine.
    Task<> OpenAsync() { return OpenAsync(std::nullopt); }
    Task<> OpenAsync(std::optional<SpecialBlockMachineKey> machine);

private:
    Task<> PushAsync(std::optional<SpecialBlockMachineKey> machine);

    Framework::PanelOpener& _panelOpener;
    Framework::PopupStack& _popups;
    OneFlow _opening;
};

}
