#pragma once

#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework::OverlayInstaller {

// Binds what covers the whole screen. Comes behind the system services, whose layers it takes. Without a camera for the
// world there is no picture of it.
void InstallBindings(Container& container);

}
