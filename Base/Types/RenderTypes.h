#pragma once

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
