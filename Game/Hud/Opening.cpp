/*
 * Tells the player that something is unfinished, provided an alert can be resolved, and looks for
 * a screen first among the registered entries and then among the screen files.
 */
#include "Game/Hud/Opening.h"

#include "Engine/DefaultScreens/ScreenBuilder.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

void AlertNotYetImplemented(Container& container) {
    if (auto* alert = container.TryResolve<Alert>()) alert->Pop_NotYetImplemented();
}

bool ScreenExists(const std::string& address) { return ScreenEntry::Find(address) || HasScreenFile(address); }

}
