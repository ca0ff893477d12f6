#pragma once

#include <cstddef>
#include <span>
#include <utility>

namespace Nimb::Engine {

// One shared generator, which the game never seeds.
namespace Random {

// In [min, max); min when there is no number between them.
int Range(int min, int max);
// In [min, max], both ends included.
float Range(float min, float max);
float Value();

template <class T>
void Shuffle(std::span<T> items) {
    for (std::size_t i = items.size(); i > 1; --i) {
        std::swap(items[i - 1], items[static_cast<std::size_t>(Range(0, static_cast<int>(i)))]);
    }
}

}

}
