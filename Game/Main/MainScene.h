#pragma once

namespace Nimb::Game::MainScene {

// Whether the player stands in the village, and everything that leads there is over.
bool IsInPlay();

}
