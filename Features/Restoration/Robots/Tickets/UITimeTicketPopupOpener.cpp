/*
 * Waits for the ticket popup to open, then loads it with a new servant for the given robot.
 */
#include "Features/Restoration/Robots/Tickets/UITimeTicketPopupOpener.h"

#include "Engine/Injection/Container.h"
#include "Features/Restoration/Robots/Tickets/CleanRobotTimeTicketServant.h"
#include "Features/Restoration/Robots/Tickets/UITimeTicketPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> UITimeTicketPopupOpener::OpenForCleanRobot(CleanRobotGuid robot) {
    auto* popup = co_await PopupViews::OpenAsync<UITimeTicketPopupPresenter>(_popupOpener, "UITimeTicketPopup");
    // The container supplies the remaining constructor arguments, and the popup shares ownership
    // of the servant.
    popup->LoadContents(_container.Instantiate<CleanRobotTimeTicketServant>(robot));
}

}
