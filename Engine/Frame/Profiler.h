#pragma once

#include <filesystem>

// Writes down how long each step of a frame takes, for developers who read it with tools of their own: for each frame
// its number as 8 bytes, and then 4 bytes for each FrameLoop::Step, with the milliseconds up to it as a float.
namespace Nimb::Engine::Profiler {

// In place of what the file held. Throws an IoException when it cannot be written.
void Start(const std::filesystem::path& file);
// The file is whole from then on.
void Stop();

}
