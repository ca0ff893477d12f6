#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class PanelOpener;
}

namespace Nimb::Game {

// Leads to the machines.
class SpecialBlockGachaShopPanelOpener : public Object {
public:
    explicit SpecialBlockGachaShopPanelOpener(Framework::PanelOpener& panelOpener) : _panelOpener(panelOpener) {}

    // Both end when the panel is there. The second one also opens the machine.
    Task<> OpenAsync() { return OpenAsync(std::nullopt); }
    Task<> OpenAsync(std::optional<SpecialBlockMachineKey> machine);

private:
    Task<> PushAsync(std::optional<SpecialBlockMachineKey> machine);

    Framework::PanelOpener& _panelOpener;
    OneFlow _opening;
};

}
