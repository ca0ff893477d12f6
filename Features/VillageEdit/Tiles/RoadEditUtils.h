#pragma once

#include <array>
#include <utility>

#include "Base/Geometry/TileModel.h"
#include "World/Catalogs/TileVertexFlag.h"

// Roads meet at the sides of their chunks, all other tiles at the corners.
namespace Nimb::Game::RoadEditUtils {

// The smallest corner of a chunk has the chunk's own position.
inline constexpr std::array<UChunk2, 4> Corners{{{0, 0}, {0, 1}, {1, 0}, {1, 1}}};
// Clockwise from the front, as connections count them.
inline constexpr std::array<UChunk2, 4> Sides{{{0, 1}, {1, 0}, {0, -1}, {-1, 0}}};

// Which of the chunks around the corner are chosen.
template <class IsChosen>
TileVertexFlag CalcConnection(const CChunk2& corner, IsChosen isChosen) {
    using enum TileVertexFlag;
    constexpr std::pair<TileVertexFlag, UChunk2> around[] = {
        {LeftTop, {-1, 0}}, {RightTop, {0, 0}}, {RightBottom, {0, -1}}, {LeftBottom, {-1, -1}}};
    TileVertexFlag flags = None;
    for (const auto& [direction, step] : around) {
        if (isChosen(corner + step)) flags |= direction;
    }
    return flags;
}

// To which sides a road goes on, whatever it is made of.
template <class Roads>
ConnectionDigitArray CalcConnection(const Roads& roads, const CChunk2& position) {
    int digits = 0;
    for (const UChunk2& side : Sides) digits = digits << 1 | roads.ContainsKey(position + side);
    return ConnectionDigitArray(digits);
}

}
