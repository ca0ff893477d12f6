#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

// What the parts of one panel share.
class ShopDetailPanelInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

}
