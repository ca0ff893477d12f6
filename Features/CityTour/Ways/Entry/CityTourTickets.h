/*
 * Declares the check of a tour price against the ticket inventory, and the prompt for a player who
 * lacks tickets. Both rest on the same count of what is missing.
 */
#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Framework {
class Alert;
class PopupStack;
}

namespace Nimb::Game {

class CommonPopupOpener;

// What the player pays tours with.
class CityTourTickets : public Object {
public:
    CityTourTickets(Container& container, const FunctionalItemInventory& inventory,
                    const FunctionalItemTable& functionalItemTable, CommonPopupOpener& commonPopupOpener,
                    Framework::PopupStack& popupStack, Framework::Alert& alert,
                    Optional<IAcquisitionGuideService> acquisitionGuideService)
        : _container(container),
          _inventory(inventory),
          _functionalItemTable(functionalItemTable),
          _commonPopupOpener(commonPopupOpener),
          _popupStack(popupStack),
          _alert(alert),
          _acquisitionGuideService(acquisitionGuideService) {}

    // True also when the player owns exactly the price.
    bool IsEnough(Ticket price) const;
    // Offers a way to more of them, if there is one.
    Task<> AskAndMoveAsync(Ticket price) const;

private:
    // Zero or negative when the tickets suffice, so it is fit for display only after IsEnough has
    // said no.
    int Missing(Ticket price) const;

    Container& _container;
    const FunctionalItemInventory& _inventory;
    const FunctionalItemTable& _functionalItemTable;
    CommonPopupOpener& _commonPopupOpener;
    Framework::PopupStack& _popupStack;
    Framework::Alert& _alert;
    // May be absent. AskAndMoveAsync then has no action to offer and pops the plain alert.
    const Optional<IAcquisitionGuideService> _acquisitionGuideService;
};

}
