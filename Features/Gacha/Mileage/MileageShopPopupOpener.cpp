/*
 * Opens the mileage shop popup in the stored container and loads it with one machine as soon as
 * the popup is there.
 */
#include "Features/Gacha/Mileage/MileageShopPopupOpener.h"

#include "Features/Gacha/Mileage/UIMileageShopPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> MileageShopPopupOpener::OpenAsync(SpecialBlockMachineKey machine) {
    const std::string address = "UIMileageShopPopup";
    const SceneObject* popup = co_await _popupOpener.OpenAsync(address, _container);
    PopupViews::Find<UIMileageShopPopupPresenter>(popup, address).LoadContents(machine);
}

}
