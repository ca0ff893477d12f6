#pragma once

#include <cstdint>

#include "Engine/Core/Vector.h"
#include "World/StreetLife/Fwd.h"

// How people in the streets differ from each other.
namespace Nimb::Game {

// Between what their properties lie.
struct PipoSpawnConfig {
    Vector2 Speed;
    // From the middle of the road, in metres.
    Vector2 Route;
    int SkinColorCount = 0;
    int HairColorCount = 0;
};

// The same for the same seed.
struct PipoSpawnProperty {
    static constexpr int DressCount = 64;

    PipoSpawnProperty(const PipoSpawnConfig& config, std::uint32_t seed);

    // At least 0 and below 1.
    float ModelPick = 0;
    float Progress = 0;
    float Offset = 0;
    float Speed = 0;
    int DressIndex = 0;
    int SkinIndex = 0;
    int HairIndex = 0;

    // Where the dress lies in the texture, which has 8 x 8 of them.
    static Vector2 DressCoordOf(int dressIndex);
    Vector2 DressCoord() const { return DressCoordOf(DressIndex); }
    // What the shader gets for each figure.
    Vector4 MaterialProperty() const;
};

}
