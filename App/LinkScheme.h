#pragma once

namespace Nimb::App {

// Lets the player's browser open links of the game with this program.
void ClaimLinks();

}
