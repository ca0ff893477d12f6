/*
 * Declares the opener of the mileage shop popup, which keeps references to the popup opener and
 * the container, so both must outlive it.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

class MileageShopPopupOpener : public Object {
public:
    MileageShopPopupOpener(Framework::PopupOpener& popupOpener, Container& container)
        : _popupOpener(popupOpener), _container(container) {}

    // Ends when the shop of the machine is there.
    Task<> OpenAsync(SpecialBlockMachineKey machine);

private:
    Framework::PopupOpener& _popupOpener;
    Container& _container;
};

}
