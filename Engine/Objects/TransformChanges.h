#pragma once

#include <cstdint>

namespace Nimb::Engine {

// Rises when any transform changes whose matrix was read before. Who follows many transforms need not look at them
// while it stays the same.
std::uint64_t TransformChangeCount();

}
