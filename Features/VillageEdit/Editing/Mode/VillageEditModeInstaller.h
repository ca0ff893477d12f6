#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// The services of one edit, for the screen that it stands on.
class VillageEditModeInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

}
