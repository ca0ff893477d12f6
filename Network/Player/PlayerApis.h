#pragma once

#include "Network/Player/Fwd.h"

namespace Nimb::Network {

// Binds all API classes of this module. Each is made when it is first asked for.
void InstallPlayerApis(Container& container);

}
