#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Bytes as text, in the standard alphabet.
namespace Nimb::Engine::Base64 {

std::string Encode(std::span<const std::uint8_t> bytes);
// Skips blanks and line breaks. Throws a FormatException for anything else that is no Base64.
std::vector<std::uint8_t> Decode(std::string_view text);

}
