/*
 * Lists the unit squares along a line by walking over its columns. Rasterize swaps axes and ends
 * until the line runs from left to right and rises or falls by no more than one square per column,
 * lets RasterizeFlat append the squares, and then swaps the axes of those back.
 */
#include "Base/Geometry/LineRasterizer.h"

#include <cmath>
#include <utility>

#include "Base/Numbers/Rounding.h"

namespace Nimb::Base::LineRasterizer {

namespace {

// Goes from left to right and no steeper than one square up or down per column, so that no column has more than two.
void RasterizeFlat(Vector2 a, Vector2 b, std::vector<Vector2Int>& squares) {
    squares.push_back({FloorToInt(a.x), FloorToInt(a.y)});
    const int first = FloorToInt(a.x) + 1, last = FloorToInt(b.x);
    if (last < first) return;

    // The line reaches a later column here, so b.x is larger than a.x and the divisor is not zero.
    const float slope = (b.y - a.y) / (b.x - a.x);
    const float start = a.y + slope * (static_cast<float>(first) - a.x);
    // Counts columns from first, not from zero, and gives the height at the left edge of the
    // column.
    const auto heightAt = [&](int column) { return start + slope * static_cast<float>(column); };
    const auto addIfOther = [&](int column, int row, int other) {
        if (row != other) squares.push_back({column, row});
    };

    addIfOther(FloorToInt(a.x), FloorToInt(start), FloorToInt(a.y));
    for (int i = 0; i < last - first; ++i) {
        const float height = heightAt(i);
        squares.push_back({first + i, FloorToInt(height)});
        addIfOther(first + i, FloorToInt(height + slope), FloorToInt(height));
    }
    addIfOther(last, FloorToInt(heightAt(last - first)), FloorToInt(b.y));
    squares.push_back({last, FloorToInt(b.y)});
}

}

void Rasterize(Vector2 a, Vector2 b, std::vector<Vector2Int>& resultBuffer) {
    const bool isSteep = std::abs(b.y - a.y) > std::abs(b.x - a.x);
    if (isSteep) {
        std::swap(a.x, a.y);
        std::swap(b.x, b.y);
    }
    if (a.x > b.x) std::swap(a, b);
    // Squares that were in the buffer before the call must not have their axes swapped.
    const std::size_t start = resultBuffer.size();
    RasterizeFlat(a, b, resultBuffer);
    if (!isSteep) return;
    for (std::size_t i = start; i < resultBuffer.size(); ++i) std::swap(resultBuffer[i].x, resultBuffer[i].y);
}

}
