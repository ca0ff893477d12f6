#pragma once

#include <string>
#include <string_view>

namespace Nimb::Engine {

// A letter and the marks on it as one character, where there is one.
std::string ComposeLetters(std::string_view text);

}
