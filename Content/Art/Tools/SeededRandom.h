#pragma once

#include <cstdint>
#include <string_view>

namespace Nimb::Content {

// Chance that turns out the same at each build.
class SeededRandom {
public:
    explicit SeededRandom(std::uint64_t seed) : _state(seed) {}
    // Each name has a chance of its own, whatever is made before it.
    explicit SeededRandom(std::string_view name) : _state(0xCBF29CE484222325u) {
        for (const char character : name) _state = (_state ^ static_cast<unsigned char>(character)) * 0x100000001B3u;
    }

    // In [0, 1).
    float Value() { return static_cast<float>(Next() >> 40) / static_cast<float>(1 << 24); }
    // In [min, max).
    float Range(float min, float max) { return min + (max - min) * Value(); }
    int Range(int min, int max) { return min + static_cast<int>(Next() % static_cast<std::uint64_t>(max - min)); }

private:
    std::uint64_t Next() {
        std::uint64_t mixed = _state += 0x9E3779B97F4A7C15u;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9u;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EBu;
        return mixed ^ mixed >> 31;
    }

    std::uint64_t _state;
};

}
