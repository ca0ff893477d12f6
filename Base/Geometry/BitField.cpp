/*
 * Writes a number in binary with leading zeros: 5 at width 8 gives 00000101.
 */
#include "Base/Geometry/BitField.h"

#include <fmt/format.h>

namespace Nimb::Base {

std::string BinaryText(std::uint64_t value, int width) { return fmt::format("{:0{}b}", value, width); }

}
