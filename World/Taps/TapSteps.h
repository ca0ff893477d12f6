#pragma once

// The priorities of all that wants taps on the world. Whoever edits is asked before what floats over buildings, and
// that before the buildings themselves.
namespace Nimb::Game::TapSteps {

inline constexpr int Editing = -20;
inline constexpr int Bubbles = -10;
inline constexpr int Buildings = 0;

}
