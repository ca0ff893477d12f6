#pragma once

#include "Engine/Entities/RenderMesh.h"
#include "Engine/Rendering/Graphics.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// What the first mesh on the object or below it looks like. Empty when there is none.
RenderMesh GetRenderMesh(const SceneObject& original, ShadowCastingMode shadowCasting = ShadowCastingMode::Off,
                         bool receiveShadows = false);

}
