/*
 * Declares the component that fills the container of the costume shop, and the event bus that it
 * binds there.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

struct CostumeShopEventBus {
    Event<> OnExpiredLimitedStore;
};

// What the parts of one visit share.
class CostumeShopPanelInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

}
