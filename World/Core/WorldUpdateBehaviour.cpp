#include "World/Core/WorldUpdateBehaviour.h"

#include "Engine/Entities/SystemGroup.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

WorldUpdateBehaviour& WorldUpdateBehaviour::AddComponent(SceneObject& object, World& world) {
    auto& added = object.AddComponent<WorldUpdateBehaviour>();
    added._world = world;
    return added;
}

void WorldUpdateBehaviour::Register() {
    if (!_world || _isRegistered) return;
    _isRegistered = true;
    const auto run = [this](FrameLoop::Step step, void (World::*update)()) {
        _steps += FrameLoop::On(step).Subscribe([this, update] {
            if (_world) (*_world.*update)();
        });
    };
    run(FrameLoop::Step::Input, &World::UpdateGroup<InitializationSystemGroup>);
    run(FrameLoop::Step::Tick, &World::UpdateGroup<SimulationSystemGroup>);
    // The camera has moved by now, so what it sees is decided for where it stands in this frame's picture.
    run(FrameLoop::Step::LateTick, &World::UpdateGroup<PresentationSystemGroup>);
}

void WorldUpdateBehaviour::OnDisable() {
    _isRegistered = false;
    _steps.Dispose();
}

void WorldUpdateBehaviour::OnDestroy() {
    if (_world) _world->Dispose();
}

}
