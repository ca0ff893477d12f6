/*
 * Limits the angles of the camera, fits its clip planes and adapts its field of view to the letter
 * box. Each pass reads and writes only the state it is given. Two of them set clip planes: one
 * clamps the present values to a range that depends on the tilt, the other calculates new ones
 * from where the upper and lower edges of the picture cross a band of heights. Whichever runs
 * later has the last word.
 */
#include "World/Camera/Passes/ViewPasses.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Base/Geometry/Turn.h"
#include "Framework/System/Behaviours/LetterBoxFOVBehaviour.h"
#include "World/Camera/Arm/Views.h"

namespace Nimb::Game {

namespace {

constexpr float endless = 100000;

// Rounding can bring a square just below zero, whose root would be NaN.
float Root(float square) { return std::sqrt(std::max(square, 0.0f)); }

// Skips zero and negative values; if none is left, the result is the largest float.
float GetSmallestPositive(std::initializer_list<float> values) {
    float smallest = std::numeric_limits<float>::max();
    for (const float value : values) {
        if (value > 0) smallest = std::min(smallest, value);
    }
    return smallest;
}

}

void ElbowTiltClampPass::Apply(CameraState& state, float) {
    state.ElbowTilt = Math::Clamp(state.ElbowTilt, _min, _max);
}

void RootSpinClampPass::Apply(CameraState& state, float) {
    // The limits apply to the turn that ToShorterTurn gives, not to the raw spin.
    state.RootSpin = Math::Clamp(ToShorterTurn(state.RootSpin), _min, _max);
}

const std::shared_ptr<ClipPlanesClampPass> ClipPlanesClampPass::Default =
    std::make_shared<ClipPlanesClampPass>(12.0f, 1000.0f, 50000.0f);

void ClipPlanesClampPass::Apply(CameraState& state, float) {
    // The limit is _maxBase at tilt 0 and reaches _maxBase + _maxByTiltFactor at 90 degrees.
    const float upper = _maxBase + _maxByTiltFactor * std::sin(state.ElbowTilt * DegreesToRadians);
    auto& [near, far] = state.ClipPlanes;
    near = Math::Clamp(near, _min, upper);
    far = Math::Clamp(far, _min, upper);
    // Keeps the planes apart after both were clamped: 20 and 20.5 become 20 and 21. If both sit at
    // the upper limit, far ends up 1 beyond it.
    if (far < near + 0.99f) far = near + 1;
}

const std::shared_ptr<ClipPlanesHeightConstraintPass> ClipPlanesHeightConstraintPass::Default =
    std::make_shared<ClipPlanesHeightConstraintPass>(-50.0f, 200.0f);

// Gives the depths along the view direction at which one edge of the picture reaches the two
// heights. A negative depth means the edge leads away from that height.
std::pair<float, float> ClipPlanesHeightConstraintPass::GetEquatorDistance(float y, Vector3 side, Vector3 forward,
                                                                           float equatorY1, float equatorY2) {
    // Such a side is level and never reaches another height; the division by horizontal below
    // would fail.
    if (std::abs(std::abs(side.y) - 1) <= 1e-5f) return {1, endless};
    const float horizontal = Root(1 - side.y * side.y);
    const Vector3 across = Cross(side, forward);
    const Vector3 normal = across.Length() > 1e-5f ? across / across.Length() : Vector3();
    const float sign = side.z * normal.x - side.x * normal.z >= 0 ? 1 : -1;
    const float cosine = Dot(side, forward);
    const float depth = Root(1 - cosine * cosine) * sign / horizontal;
    return {(equatorY1 - y) * depth, (equatorY2 - y) * depth};
}

void ClipPlanesHeightConstraintPass::Apply(CameraState& state, float) {
    const float y = state.CalculateCameraY();
    const Vector3 forward = FrustumNormalCalculator::Forward(state.ElbowTilt, state.RootSpin);
    const Vector3 top = FrustumNormalCalculator::Top(state.ElbowTilt, state.RootSpin, state.FieldOfView);
    const Vector3 bottom = FrustumNormalCalculator::Bottom(state.ElbowTilt, state.RootSpin, state.FieldOfView);
    const auto [t1, t2] = GetEquatorDistance(y, top, forward, _min, _max);
    const auto [b1, b2] = GetEquatorDistance(y, bottom, forward, _min, _max);
    // Parts of the band that are never met lie at the horizon.
    const bool isOpen = (t1 * t2 < 0 && t1 * b1 < 0) || (t1 < 0 && t2 < 0) || (b1 < 0 && b2 < 0);
    // The two depths differ in sign just when the camera's own height lies inside the band, which
    // then begins right at the camera.
    const bool isInside = t1 * t2 < 0;
    // With a band from -50 to 200 and the camera at 300, edges with depth factors -2 and -1 give
    // 700, 200, 350 and 100, so far is 700 and near is 100.
    state.ClipPlanes.Far = isOpen ? endless : std::max({t1, t2, b1, b2});
    state.ClipPlanes.Near = isInside ? 1 : GetSmallestPositive({t1, t2, b1, b2});
}

const std::shared_ptr<LetterBoxFOVPass> LetterBoxFOVPass::Default = std::make_shared<LetterBoxFOVPass>();

void LetterBoxFOVPass::Apply(CameraState& state, float) {
    // The qualified name is needed, since the plain one means this class.
    state.FieldOfView = Framework::LetterBoxFOVPass::CalcFOV(state.FieldOfView);
}

}
