#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Game {

// The books in one panel have signals of their own, and what their lists of blocks ask for.
class CollectionBookPanelInstaller : public Engine::Component, public Engine::IInstaller {
public:
    void InstallBindings(Engine::Container& container) override;
};

}
