#pragma once

#include <cstdint>

// All but the real time stay the same within a frame. In seconds.
namespace Nimb::Engine::Time {

// How long the frame lasts: scaled, and as on a clock.
float Delta();
float UnscaledDelta();
// Since the start of the program.
double Now();
double UnscaledNow();
double RealNow();
// 0 stands still.
float Scale();
void SetScale(float scale);
float FixedStep();
std::int64_t FrameNumber();

// Called by the frame loop alone, once at the start of each frame.
void BeginFrame(float unscaledDelta);
// A long frame, say behind a breakpoint, counts as this much at most.
inline constexpr float LongestDelta = 1.0f / 3;

}
