#pragma once

// What lies on what, at the same height.
namespace Nimb::Content::GroundLayer {

inline constexpr int SiteSkin = 1, Edge = 2, SiteTile = 3, Road = 4, BuildingSkin = 5, Line = 6, Shadow = 7, Grid = 8;

}
