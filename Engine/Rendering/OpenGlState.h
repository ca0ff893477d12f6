#pragma once

#include "Engine/Rendering/GraphicsDevice.h"
#include "Engine/Rendering/Shader.h"

namespace Nimb::Engine {

// Blending, depth, culling and stencil as the pass, and for the stencil the material, want them.
void SetOpenGlState(const DrawCall& call, const ShaderPass& pass);

}
