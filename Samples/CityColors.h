#pragma once

#include <cstdint>

#include "Engine/Core/Color.h"
#include "Engine/Core/Vector.h"
#include "Engine/Rendering/Texture.h"

namespace Nimb::Samples {

// The colours of blocks, each a texel of one texture.
enum class Paint {
    Cream,
    Peach,
    Rose,
    Sky,
    Mint,
    Lilac,
    Sand,
    Brick,  // walls
    RedRoof,
    BlueRoof,
    OrangeRoof,
    GreenRoof,
    SlateRoof,  // roofs
    Window,
    Lamp,
    Door,
    Trunk,
    Leaves,
    Blossom,  // details
    Grass,
    Meadow,
    Desert,
    Beach,
    Sea,
    Stone,  // ground
    Count,
};

Engine::Texture2D& Palette();
Engine::Vector2 TexelOf(Paint paint);
// What instances of far-view boxes take.
inline Engine::Vector4 UvOf(Paint paint) { return {TexelOf(paint).x, TexelOf(paint).y, 0, 0}; }

// Chaos that is the same in every run.
inline std::uint32_t Chaos(int x, int z, int salt) {
    std::uint32_t value = static_cast<std::uint32_t>(x) * 0x9E3779B1u ^ static_cast<std::uint32_t>(z) * 0x85EBCA77u ^
                          static_cast<std::uint32_t>(salt) * 0xC2B2AE3Du;
    value = (value ^ value >> 15) * 0x2C1B3C6Du;
    return value ^ value >> 13;
}

}
