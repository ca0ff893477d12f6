#pragma once

#include "Engine/Injection/Fwd.h"

namespace Nimb::Game {

// What all ways of building have in common. Whatever an activity brings of its own is bound before. It still needs an
// IStructureRootProvider, a BuildModeInputModel and a SegmentConstraint.
struct BuildModeInstaller {
    static void InstallBindings(Engine::Container& container);
};

}
