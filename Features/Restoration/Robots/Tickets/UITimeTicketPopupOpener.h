/*
 * Declares the entry point for opening the ticket popup by robot id alone.
 */
#pragma once

#include "Base/Types/CityKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// Lets the player shorten the work of a robot.
class UITimeTicketPopupOpener : public Object {
public:
    UITimeTicketPopupOpener(Container& container, Framework::PopupOpener& popupOpener)
        : _container(container), _popupOpener(popupOpener) {}

    Task<> OpenForCleanRobot(CleanRobotGuid robot);

private:
    // Needed to build a servant for each opening, since the robot differs.
    Container& _container;
    Framework::PopupOpener& _popupOpener;
};

}
