#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "Engine/Core/Vector.h"
#include "Engine/Rendering/Image.h"

namespace Nimb::Content {

using namespace Engine;

// 0xRRGGBB, and in the top byte how much of the light it has of its own at night.
using Ink = std::uint32_t;

// Some of one colour in the other, from 0 to 1.
Ink Blend(Ink ink, Ink other, float share);
inline Ink Lighter(Ink ink, float share = 0.2f) { return Blend(ink, 0xFFFFFF, share); }
inline Ink Darker(Ink ink, float share = 0.15f) { return Blend(ink, 0x301828, share); }

// The one texture of almost all things. Each colour has a texel: below those of the blocks as they are seen from afar
// and from near, above them whatever else was asked for.
class Palette {
public:
    static constexpr int Size = 256;

    // By the numbers of their keys, from 1 on.
    explicit Palette(const std::vector<Ink>& blockColors);

    Vector2 TexelOf(Ink ink);
    // That of a block's key.
    static Vector2 TexelOfBlock(int colorKey);
    Ink ColorAt(Vector2 uv) const;
    Image Paint() const;

private:
    Image _image;
    std::map<Ink, int> _texels;
};

}
