#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// How messages and links are packed: a block of LZ4, and behind it the number of bytes that it stands for.
namespace Nimb::Protocol {

// Nothing stays nothing.
std::string Compress(std::span<const std::uint8_t> bytes);
// Null for what is broken or not whole.
std::optional<std::vector<std::uint8_t>> TryDecompress(std::string_view compressed);

}
