#pragma once

namespace Nimb::Engine {

// The display may go away under the game, as when the player logs out. What every end writes is written then as well.
void EndWithDisplay();

}
