/*
 * Turns control points into a dense row of places along a curve. Each kind of curve is a Curve
 * record: a function that picks the vectors for one part, and a matrix that weighs them by powers
 * of the share, so that Sample and Evaluate run the same way for all kinds. With fewer points than
 * the curve needs, Sample falls back to straight lines.
 */
#include "Features/PipoControl/Taxi/PathCurves.h"

#include <array>

#include "Engine/Core/Errors.h"

namespace Nimb::Game {

namespace {

using Points = std::span<const Vector3>;
// What the place is mixed from, and how much of each by the powers of the share of the way, from 0 to 3.
using Columns = std::array<Vector3, 4>;
using Basis = std::array<std::array<float, 4>, 4>;

struct Curve {
    // How many parts it has less than points.
    std::size_t VertexCountDiff;
    std::size_t NeedMinControlPointCount;
    Columns (*ColumnsOf)(Points points, std::size_t part);
    Basis Weights;
};

// Each part runs from the middle of one line to the middle of the next and is pulled towards the
// point between them, so neighbouring parts join without a kink. The fourth column is unused.
Columns BezierColumns(Points points, std::size_t i) {
    return {(points[i] + points[i + 1]) * 0.5f, points[i + 1], (points[i + 1] + points[i + 2]) * 0.5f, {}};
}

Vector3 TangentAt(Points points, std::size_t i) {
    // The ends have only one neighbour, so the plain difference to it serves as the tangent there.
    if (i == 0) return points[1] - points[0];
    if (i == points.size() - 1) return points[i] - points[i - 1];
    return (points[i + 1] - points[i - 1]) * 0.5f;
}

Columns CatmullRomColumns(Points points, std::size_t i) {
    return {points[i], points[i + 1], TangentAt(points, i), TangentAt(points, i + 1)};
}

Columns BSplineColumns(Points points, std::size_t i) {
    return {points[i], points[i + 1], points[i + 2], points[i + 3]};
}

constexpr float sixth = 1 / 6.0f;
constexpr Curve bezier{2, 3, &BezierColumns, {{{1, 0, 0, 0}, {-2, 2, 0, 0}, {1, -2, 1, 0}, {}}}};
constexpr Curve catmullRom{1, 3, &CatmullRomColumns, {{{1, 0, 0, 0}, {0, 0, 1, 0}, {-3, 3, -2, -1}, {2, -2, 1, 1}}}};
constexpr Curve bSpline{
    3,
    4,
    &BSplineColumns,
    {{{sixth, 4 * sixth, sixth, 0}, {-0.5f, 0, 0.5f, 0}, {0.5f, -1, 0.5f, 0}, {-sixth, 0.5f, -0.5f, sixth}}}};

const Curve& SetUpCurve(CurveType type) {
    switch (type) {
        case CurveType::Bezier: return bezier;
        case CurveType::CatmullRom: return catmullRom;
        case CurveType::BSpline: return bSpline;
    }
    ThrowOutOfRange("type", static_cast<int>(type));
}

Vector3 Evaluate(const Columns& columns, const Basis& weights, float share) {
    Vector3 place;
    float power = 1;
    // For the Bezier curve at share 0.5 the rows add up to the weights 0.25, 0.5 and 0.25.
    for (const auto& row : weights) {
        for (std::size_t column = 0; column < columns.size(); ++column)
            place += columns[column] * (row[column] * power);
        power *= share;
    }
    return place;
}

std::vector<Vector3> SampleLinear(Points points, int samples) {
    std::vector<Vector3> places;
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
        for (int j = 0; j < samples; ++j) {
            places.push_back(points[i] +
                             (points[i + 1] - points[i]) * (static_cast<float>(j) / static_cast<float>(samples)));
        }
    }
    return places;
}

}

std::vector<Vector3> PathCurves::Sample(CurveType type, Points controlPoints, int samplesPerPart) {
    const Curve& curve = SetUpCurve(type);
    if (controlPoints.size() < curve.NeedMinControlPointCount) return SampleLinear(controlPoints, samplesPerPart);
    std::vector<Vector3> places;
    // Five points give 3 Bezier, 4 Catmull-Rom or 2 B-spline parts. The subtraction cannot wrap,
    // as each curve's minimum is greater than its difference.
    const std::size_t parts = controlPoints.size() - curve.VertexCountDiff;
    for (std::size_t i = 0; i < parts; ++i) {
        const Columns columns = curve.ColumnsOf(controlPoints, i);
        // Only the last part reaches its end, where the others have the beginning of the next.
        const int steps = i == parts - 1 ? samplesPerPart - 1 : samplesPerPart;
        // With 4 samples a part has the shares 0, 1/4, 1/2 and 3/4, but the last part 0, 1/3, 2/3
        // and 1. A single sample would divide by zero there, so the caller has to ask for at least
        // 2.
        for (int j = 0; j < samplesPerPart; ++j) {
            places.push_back(Evaluate(columns, curve.Weights, static_cast<float>(j) / static_cast<float>(steps)));
        }
    }
    return places;
}

}
