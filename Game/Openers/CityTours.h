#pragma once

#include "Engine/Tasks/Task.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Game {

// The list of villages that can be toured, as the space port leads to it.
struct ICityTourEntryPanelOpener {
    virtual ~ICityTourEntryPanelOpener() = default;
    virtual Engine::Task<> OpenAsync() = 0;
    // On while there is something new to see there.
    virtual Framework::IRedDotFlag& RedDot() = 0;
};

}
