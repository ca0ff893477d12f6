/*
 * Pushes the shop panel and fills it, either from its first tab or at a given machine, and
 * registers a HUD button that does so without a machine.
 */
#include "Features/Gacha/Blocks/Shop/SpecialBlockGachaShopPanelOpener.h"

#include "Engine/Injection/Container.h"
#include "Features/Gacha/Blocks/Shop/UISpecialBlockGachaShopPanelPresenter.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

namespace {
const RegisterHudButton blockButton("Block", [](Container& container) {
    container.Resolve<SpecialBlockGachaShopPanelOpener>().OpenAsync();
});
}

Task<> SpecialBlockGachaShopPanelOpener::OpenAsync(std::optional<SpecialBlockMachineKey> machine) {
    return _opening.Run([&] { return PushAsync(machine); });
}

Task<> SpecialBlockGachaShopPanelOpener::PushAsync(std::optional<SpecialBlockMachineKey> machine) {
    using Panel = UISpecialBlockGachaShopPanelPresenter;
    auto* panel = co_await _panelOpener.PushAsync<Panel>("UISpecialBlockGachaShopPanel");
    // Goes before the contents are loaded, because loading a machine opens its detail popup, which
    // a later CloseAll could close again.
    _popups.CloseAll();
    machine ? panel->LoadContents(*machine) : panel->LoadContents();
}

}
