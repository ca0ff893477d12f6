#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Game {

// What the pages of one panel share.
class EventPanelInstaller : public Engine::Component, public Engine::IInstaller {
public:
    void InstallBindings(Engine::Container& container) override;
};

}
