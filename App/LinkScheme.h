#pragma once

#include <filesystem>

namespace Nimb::App {

// Lets the player's browser open links of the game with this program.
void ClaimLinks();
// The picture that stands for the game on the desktop.
std::filesystem::path FindIcon();

}
