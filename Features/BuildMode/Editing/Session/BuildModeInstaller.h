#pragma once

#include "Engine/Injection/Fwd.h"
#include "Engine/Objects/Fwd.h"

namespace Nimb::Game {

// What all ways of building have in common. Whatever an activity brings of its own is bound before. It still needs an
// IStructureRootProvider, a BuildModeInputModel and a SegmentConstraint.
struct BuildModeInstaller {
    static void InstallBindings(Engine::Container& container);
    // For screens with a SimpleWheelWidget, so that blocks can be dragged out of them.
    static void InstallDragging(Engine::Container& container, const Engine::SceneObject& screen);
};

}
