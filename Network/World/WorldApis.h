#pragma once

#include "Network/World/Fwd.h"

namespace Nimb::Network {

// Binds all API classes of this module. Each is made when it is first asked for.
void InstallWorldApis(Container& container);

}
