#pragma once

#include "Engine/Objects/Component.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Without it no trigger and no block that moves would tell anything.
class PhysicsUpdater : public Component {
public:
    void OnFixedUpdate() override;
};

}
