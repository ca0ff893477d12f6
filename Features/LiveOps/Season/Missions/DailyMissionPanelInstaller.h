#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

// What both pages of the panel share.
class DailyMissionPanelInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

}
