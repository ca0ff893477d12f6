#pragma once

#include <utility>

#include "Engine/Rendering/Renderer.h"
#include "World/Pipos/Fwd.h"

// Builds light bodies for the many who walk about: one mesh for all that they wear, one for the body, and the parts
// that move by themselves.
namespace Nimb::Game::VillagerSpawner {

// The new object owns its mesh and materials.
SceneObject& Instantiate(const PipoBaseSkeleton& skeleton, const PipoAppearanceAsset& appearance);
// What it wears, and the body.
std::pair<MeshRenderer*, MeshRenderer*> Parse(const SceneObject& villager);

}
