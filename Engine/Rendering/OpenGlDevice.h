#pragma once

#include <memory>

#include "Engine/Rendering/Fwd.h"

namespace Nimb::Engine {

// Draws into the context, which must be the thread's current one.
std::unique_ptr<GraphicsDevice> MakeOpenGlDevice(const GraphicsContext& context);

}
