#pragma once

#include <string>

#include "Engine/Tasks/Task.h"

// What strangers have written, without its bad words. Nobody reads it while the word filter is silent: both fail then.
namespace Nimb::Game::WordMask {

Task<std::string> MaskAsync(std::string language, std::string text);
// For the texts of maps, which rules say again and again, and often to several players at once.
Task<std::string> MaskOnceAsync(const std::string& language, const std::string& text);

}
