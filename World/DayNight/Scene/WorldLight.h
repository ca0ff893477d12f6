#pragma once

#include "World/DayNight/Fwd.h"

// The sun of the world, and what cameras make of its light.
namespace Nimb::Game::WorldLight {

// Needs the clock of the game.
void InstallBindings(Container& container);
// For a scene that has a camera arm: clouds, bloom, outlines, and shadows as far as the camera sees them.
void BuildScene(Scene& scene);

}
