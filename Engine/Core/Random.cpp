#include "Engine/Core/Random.h"

#include <random>

namespace Nimb::Engine::Random {

namespace {

std::mt19937_64& Generator() {
    thread_local std::mt19937_64 generator{std::random_device{}()};
    return generator;
}

}

int Range(int min, int max) { return min >= max ? min : std::uniform_int_distribution<int>(min, max - 1)(Generator()); }

float Value() {
    // 24 bits are what a float holds exactly, so both ends can come up.
    constexpr auto steps = (1u << 24) - 1;
    return static_cast<float>(Generator()() >> 40) / static_cast<float>(steps);
}

float Range(float min, float max) { return min + (max - min) * Value(); }

}
