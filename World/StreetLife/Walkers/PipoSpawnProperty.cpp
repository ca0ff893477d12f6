/*
 * Draws the looks and gait of a figure from a single seed. The draws share one state, so their
 * order matters: one more in between would change those after it for the same seed.
 */
#include "World/StreetLife/Walkers/PipoSpawnProperty.h"

#include <bit>

namespace Nimb::Game {
namespace {

// A small generator of its own for each figure, so that jobs need not share one.
class XorShift {
public:
    // Next gives out the state from before its step, so the first number would be the seed itself
    // and is dropped. A seed of 0 stays 0 and gives the low end of each range.
    explicit XorShift(std::uint32_t seed) : _state(seed) { Next(); }

    float Between(Vector2 range) {
        // The upper 23 bits become the fraction of a float from 1 up to 2. 0x80000000 gives
        // 0x3FC00000, which is 1.5, and so 0.5.
        const float fraction = std::bit_cast<float>(0x3F800000u | Next() >> 9) - 1;
        return range.x + fraction * (range.y - range.x);
    }
    // Scales without a division: for a count of 64, 0x80000000 gives 32. The result stays below
    // the count, and a count of 0 gives 0.
    int Below(int count) { return static_cast<int>(static_cast<std::uint64_t>(count) * Next() >> 32); }

private:
    std::uint32_t Next() {
        const std::uint32_t current = _state;
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return current;
    }

    std::uint32_t _state;
};

}

PipoSpawnProperty::PipoSpawnProperty(const PipoSpawnConfig& config, std::uint32_t seed) {
    XorShift random(seed);
    ModelPick = random.Between({0, 1});
    Progress = random.Between({0, 1});
    Offset = random.Between(config.Route);
    Speed = random.Between(config.Speed);
    DressIndex = random.Below(DressCount);
    SkinIndex = random.Below(config.SkinColorCount);
    HairIndex = random.Below(config.HairColorCount);
}

Vector2 PipoSpawnProperty::DressCoordOf(int dressIndex) {
    constexpr int DressesPerRow = 8;
    // Dress 10 is in column 2 of row 1, and so at (0.25, 0.125).
    return Vector2{static_cast<float>(dressIndex % DressesPerRow), static_cast<float>(dressIndex / DressesPerRow)} *
           (1.0f / DressesPerRow);
}

Vector4 PipoSpawnProperty::MaterialProperty() const {
    const Vector2 dress = DressCoord();
    return {dress.x, dress.y, static_cast<float>(SkinIndex), static_cast<float>(HairIndex)};
}

}
