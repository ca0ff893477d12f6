#pragma once

#include <bit>
#include <cstdint>

#include "Base/Types/Flags.h"

namespace Nimb::Base {

// How much of a thing is drawn, by its distance.
enum class LOD : std::uint8_t { Culled = 0, Simple = 1, Basic = 2, Detailed = 4, MostDetailed = 8, Any = 127 };

enum class RenderMask : std::uint8_t {
    Culled = 0,
    Simple = 1,
    Basic = 2,
    SimpleOrBasic = 3,
    Detailed = 4,
    SimpleOrDetailed = 5,
    BasicOrDetailed = 6,
    BelowDetailed = 7,
    MostDetailed = 8,
    All = 15,
    SomethingWrong = 16,
};
template <>
inline constexpr bool IsFlags<RenderMask> = true;

constexpr RenderMask ToRenderMask(LOD lod) { return static_cast<RenderMask>(lod); }
constexpr bool Contains(RenderMask mask, RenderMask other) { return (mask & other) == other; }
constexpr bool Contains(RenderMask mask, LOD lod) { return Overlaps(mask, ToRenderMask(lod)); }
constexpr bool NotContains(RenderMask mask, LOD lod) { return !Contains(mask, lod); }
constexpr LOD GetHighest(RenderMask mask) { return static_cast<LOD>(std::bit_floor(static_cast<std::uint8_t>(mask))); }
// The level and all below it. Of what is culled it is everything.
constexpr RenderMask MakeRenderMaskThatAllTrueUnderSelf(LOD lod) {
    return static_cast<RenderMask>(static_cast<int>(lod) * 2 - 1);
}

// What of the world is drawn.
enum class ElementMask : std::uint8_t {
    Building = 1,
    Pedestrian = 2,
    Vehicle = 4,
    Road = 8,
    SiteGroupLine = 16,
    Cloud = 32,
    SiteProp = 64,
    All = 127,
};
template <>
inline constexpr bool IsFlags<ElementMask> = true;

}
