#pragma once

#include <string>
#include <string_view>

namespace Nimb::Engine {

// SHA-256, in small letters.
std::string HashOf(std::string_view content);
bool IsHash(std::string_view text);

}
