#pragma once

#include <filesystem>
#include <string_view>

#include "App/ProgramOptions.h"

namespace Nimb::App {

// What that player keeps. On servers of his own he is the same one, however he starts. Counts until the game has moved
// there.
std::filesystem::path DataOf(GameStart player);

// To a game that runs already, before others to that player's. False when there is none.
bool SendLink(std::string_view link, GameStart player);

}
