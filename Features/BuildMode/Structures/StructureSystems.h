#pragma once

#include "Engine/Injection/Fwd.h"

namespace Nimb::Game::StructureSystems {

// Binds the entities of the edited structure, in a world of their own, and the systems that work on them. Each system
// comes into that world when it is first asked for. They need an IBuildArea, the block tables and the signals.
void InstallBindings(Engine::Container& container);
// What shows them. It needs an IStructureRootProvider and the materials and models of blocks.
void InstallDisplay(Engine::Container& container);
// The signals that the parts of build mode send each other.
void DeclareSignals(Engine::Container& container);

}
