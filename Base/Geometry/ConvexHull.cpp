/*
 * Finds the convex hull in one sweep over the sorted points, from the largest X to the smallest.
 * The upper chain grows at the front of the list and the lower one at the back.
 */
#include "Base/Geometry/ConvexHull.h"

#include <algorithm>

namespace Nimb::Base::ConvexHull {

namespace {

bool IsBefore(Vector2 a, Vector2 b) { return a.x != b.x ? a.x < b.x : a.y < b.y; }

// Both chains of the hull grow at once, one at each end of the list.
void AddPoint(Vector2 point, CircularList<Vector2>& hull, int& back, int& front) {
    // Negative for a clockwise turn, zero for three points in a line.
    const auto turn = [point](Vector2 before, Vector2 last) { return Cross(last - before, point - last); };
    for (; back > 1 && turn(hull[hull.size() - 2], hull.back()) >= 0; --back) hull.PopLast();
    hull.PushLast(point);
    // Points in a line are dropped from both chains. The count above 1 protects the starting point
    // they share.
    for (; front > 1 && !(turn(hull[1], hull[0]) > 0); --front) hull.PopFirst();
    if (front > 0) hull.PushFirst(point);
    ++back;
    ++front;
}

}

void ComputeConvexHull(std::vector<Vector2>& points, CircularList<Vector2>& resultBuffer, bool sortInPlace) {
    if (!sortInPlace) {
        std::vector<Vector2> copy = points;
        return ComputeConvexHull(copy, resultBuffer, true);
    }
    std::ranges::stable_sort(points, IsBefore);
    int back = 0, front = 0;
    for (auto point = points.rbegin(); point != points.rend(); ++point) AddPoint(*point, resultBuffer, back, front);
    // It is the first one again.
    resultBuffer.PopLast();
}

}
