/*
 * Opens the popup that lists the blocks of a pool and fills it.
 */
#include "Features/Gacha/Blocks/Machines/SpecialBlockMachineBlockListPopupOpener.h"

#include "Features/Gacha/Blocks/Machines/UISpecialBlockMachineBlockListPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> SpecialBlockMachineBlockListPopupOpener::OpenAsync(SpecialBlockGachaPoolKey pool) {
    const std::string address = "UISpecialBlockMachineBlockListPopup";
    const SceneObject* popup = co_await _popupOpener.OpenAsync(address, _container);
    // Runs only after the popup is open; the task then ends without waiting for it to be closed.
    PopupViews::Find<UISpecialBlockMachineBlockListPopupPresenter>(popup, address).LoadContents(pool);
}

}
