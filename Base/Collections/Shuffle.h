#pragma once

#include <cstdint>
#include <span>
#include <utility>

#include "Base/Collections/Lists.h"
#include "Engine/Core/Random.h"

namespace Nimb::Base {

// 0 for an empty list.
template <IsList List>
int RandomIndex(const List& list) {
    return Engine::Random::Range(0, Count(list));
}

template <IsList List>
void Shuffle(List& list) {
    Engine::Random::Shuffle(std::span(list));
}

// Numbers that look random and follow from a seed, the same on every device.
class SeededDraws {
public:
    explicit SeededDraws(std::uint32_t seed);
    // At least 0 and less than the count.
    std::uint32_t Next(std::uint32_t count);

private:
    void Advance();
    std::uint32_t _state;
};

template <IsList List>
void Shuffle(List& list, std::uint32_t seed) {
    SeededDraws draws(seed);
    const std::size_t count = std::ranges::size(list);
    for (std::size_t i = 0; i + 1 < count; ++i) {
        using std::swap;
        swap(list[i], list[i + draws.Next(static_cast<std::uint32_t>(count - i))]);
    }
}

}
