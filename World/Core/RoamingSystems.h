#pragma once

#include <functional>

#include "Engine/Entities/SystemGroup.h"
#include "Engine/Entities/World.h"
#include "Engine/Injection/Container.h"
#include "World/Core/Fwd.h"

// The systems of the world of villages are services as well. Each comes into the world when it is first asked for, with
// all that it needs, so that it does not matter in which order services are bound:
//     RoamingSystems::Bind<RoadEntityFactory>(container);
//     RoamingSystems::Bind<TofuBufferSystem>(container).Eager();   // Runs in every frame, so it must be there.
namespace Nimb::Game::RoamingSystems {

inline const InternedText WorldId{"WorldRoaming"};

// The groups that a system names run it from now on. One that names none is run by whoever needs it.
template <class System>
System& AddTo(World& world, Engine::Owned<System> made) {
    System& system = world.AddSystem(std::move(made));
    if constexpr (requires { typename System::UpdateInGroup; }) {
        for (const TypeKey group : system.UpdateGroups()) {
            static_cast<SystemGroup*>(world.FindSystem(group))->Add(system);
        }
    }
    return system;
}

template <class System>
Binding& Bind(Container& container, std::function<Engine::Owned<System>(Container&)> make) {
    const Binding::Contract contract{KeyOf<System>(), [](void* system) { return system; }};
    return container.Add(TypeName<System>(), {contract},
                         [make = std::move(make)](Container& services, const GivenArguments&) {
                             World& world = services.Resolve<World>(WorldId);
                             // The world owns it.
                             return std::shared_ptr<void>(std::shared_ptr<void>(), &AddTo(world, make(services)));
                         });
}
template <class System>
Binding& Bind(Container& container) {
    return Bind<System>(container, [](Container& services) { return services.Instantiate<System>(); });
}

}
