#pragma once

#include "Engine/Core/Object.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Framework {
class WorldEffectSettings;
}

namespace Nimb::Game {

class RoamingWorldTransparencyService;
enum class RoamingWorldTransparencyOption;

// Lets the world fade back behind the building in the player's hand, by settings of its own. Each Activate needs its
// own Deactivate.
class CustomWorldTransparencyService : public Object {
public:
    CustomWorldTransparencyService(RoamingWorldTransparencyService& transparency,
                                   const Framework::WorldEffectSettings& settings)
        : _transparency(transparency), _settings(settings) {}

    void Activate(RoamingWorldTransparencyOption option);
    void Deactivate();

private:
    RoamingWorldTransparencyService& _transparency;
    const Framework::WorldEffectSettings& _settings;
};

// The same for whoever paints, and wants to see the ground below the buildings.
class PaintedWorldTransparencyService : public CustomWorldTransparencyService {
public:
    using CustomWorldTransparencyService::CustomWorldTransparencyService;
};

}
