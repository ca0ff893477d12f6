/*
 * Turns a convex polygon into the unit squares it covers. The outline is rasterized edge by edge,
 * reduced to the least and greatest column of each row, and the rows are then filled between these
 * two.
 */
#include "World/Streaming/ConvexHullRasterizer.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Base/Geometry/LineRasterizer.h"

namespace Nimb::Game::ConvexHullRasterizer {

namespace {

// Starts inverted, so the first square sets both ends and an untouched row would yield no squares.
struct ColumnRange {
    int Least = std::numeric_limits<int>::max();
    int Greatest = std::numeric_limits<int>::min();
};

}

void Calculate(const std::vector<Vector2>& convexHull, std::vector<Vector2Int>& result) {
    if (convexHull.empty()) return;
    // Kept, since this runs in every frame.
    static std::vector<Vector2Int> outline;
    static std::vector<ColumnRange> rows;
    outline.clear();
    for (std::size_t i = 0; i < convexHull.size(); ++i) {
        // The modulo joins the last corner to the first.
        LineRasterizer::Rasterize(convexHull[i], convexHull[(i + 1) % convexHull.size()], outline);
    }
    const auto [lowest, highest] = std::ranges::minmax(outline, {}, &Vector2Int::y);
    rows.assign(static_cast<std::size_t>(highest.y - lowest.y + 1), {});
    for (const Vector2Int& square : outline) {
        ColumnRange& row = rows[static_cast<std::size_t>(square.y - lowest.y)];
        row = {std::min(row.Least, square.x), std::max(row.Greatest, square.x)};
    }
    // Outline squares at x 2 and 5 in one row give 2, 3, 4 and 5.
    for (int y = lowest.y; y <= highest.y; ++y) {
        const ColumnRange& row = rows[static_cast<std::size_t>(y - lowest.y)];
        for (int x = row.Least; x <= row.Greatest; ++x) result.push_back({x, y});
    }
}

}
