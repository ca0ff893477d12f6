#pragma once

#include <string>

namespace Nimb::Engine {

// A text of the device's own windows, in the player's language once the game has handed its texts over.
std::string NativeText(const std::string& name, const std::string& english);

}
