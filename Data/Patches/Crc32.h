#pragma once

#include <cstdint>
#include <istream>
#include <span>

#include "Data/Patches/Fwd.h"

namespace Nimb::Data {

namespace Crc32Helper {

// Goes on from the checksum of what came before, which is 0 at the start.
std::uint32_t UpdateCrc32(std::uint32_t crc32, std::span<const char> bytes);

}

namespace Crc32 {

// Of all that is left of the stream.
std::uint32_t ComputeChecksum(std::istream& stream);

}

}
