#pragma once

#include <functional>

namespace Nimb::Engine {

// One number for many values, to see whether any of them has changed.
template <class... Values>
std::size_t Stamp(const Values&... values) {
    std::size_t stamp = 17;
    ((stamp = stamp * 1000003 ^ std::hash<Values>()(values)), ...);
    return stamp;
}

}
