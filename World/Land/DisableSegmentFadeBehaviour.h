#pragma once

#include "Engine/Entities/World.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// While it is enabled, no building fades before the camera.
class DisableSegmentFadeBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<DisableSegmentFadeBehaviour>& record);

private:
    Named<World, "WorldRoaming"> _world;
    Entity _fadeDisableSingleton;
};

}
