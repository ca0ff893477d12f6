#pragma once

#include "Engine/Objects/Templates.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// Gives a screen panels of its own, unless it has them already. They stand below this object.
class PanelStackInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

}
