#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// What the gates of one visit share.
class PerkPipoGachaInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

}
