#pragma once

#include <random>

#include "Engine/Rendering/GraphicsDevice.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// Decides for somebody who has no plan, and the same again for the same seed.
class Dice {
public:
    explicit Dice(unsigned seed) : _random(seed) {}

    // From 0 on.
    int Pick(int count) { return std::uniform_int_distribution(0, count - 1)(_random); }
    bool IsChance(int percent) { return Pick(100) < percent; }
    template <class List>
    const auto& PickFrom(const List& list) {
        return list[static_cast<std::size_t>(Pick(static_cast<int>(std::size(list))))];
    }
    Vector2 PickPlace() {
        const Vector2Int screen = GraphicsDevice::Current().ScreenSize();
        return {static_cast<float>(Pick(screen.x)), static_cast<float>(Pick(screen.y))};
    }

private:
    std::mt19937 _random;
};

}
