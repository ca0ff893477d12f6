#pragma once

#include "Engine/Injection/Fwd.h"
#include "Framework/Pins/PinVisibilityConfigTable.h"

namespace Nimb::Framework {

struct PinInstaller {
    // Without a world camera all groups stay hidden.
    static void InstallBindings(Container& container, Camera* worldCamera, Camera* pinCamera,
                                const PinVisibilityConfigTable& config = PinVisibilityConfigTable::Default());
};

}
