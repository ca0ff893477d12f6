#pragma once

#include "Engine/Core/Event.h"

// The heart of the program. Layers above hang in at the steps.
namespace Nimb::Engine::FrameLoop {

// The order of a frame is that of FrameLoop::Run in the source file.
enum class Step { Input, Physics, Tick, Tweens, LateTick, BeforeDrawing, Draw };

Event<>& On(Step step);
void Run(float unscaledDelta);
// Destroys the scene, the flows and the services of the process, in this order.
void Shutdown();

}
