#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Entities/World.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Framework {
class FrameRateDynamicThrottleFlag;
}

namespace Nimb::Game {

// Makes the world of villages solid and detailed around the character, for as long as he walks.
class PipoControlModeSystemInstaller : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    PipoControlModeSystemInstaller(Container& container, Named<World, "WorldRoaming"> world,
                                   Framework::FrameRateDynamicThrottleFlag& frameRate,
                                   const PipoControlModeInputModel& inputs,
                                   Optional<SegmentColliderCreationState> colliderCreationState);

    void Dispose() override;

private:
    template <class System, class... Values>
    void Create(Container& container, Values... values);
    void DiscardRenderers() const;

    Handle<World> _world;
    std::vector<Handle<ComponentSystem>> _systems;
    // He never stands as still as the camera of a village does.
    Subscription _highFrameRate;
};

}
