/*
 * Moves the taxi along a row of sampled places. SetPath has to come first: it gives the cells
 * their heights and samples the curve. OnFixedUpdate then advances _movedLength, which counts
 * samples and not metres, and draws the target after it. Complete reports the full ratio and ends
 * the wait, once, either at the last sample or straight from SetPath when the way has no length.
 */
#include "Features/PipoControl/Taxi/PathMoveBehaviour.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PipoControl/Taxi/DroneTaxiDriveSettings.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PathMoveBehaviour> registeredPathMoveBehaviour;

// Who starts on a tall building begins at its height.
std::optional<float> FindStartHeight(const CMeter2& start, const HeightInfos& heights) {
    const CChunk2 chunk = start.GetContainingChunk();
    // Heights are known on outlines only, so the corners of his chunk are tried, and the first one
    // with a height counts.
    for (const UChunk2& corner : {UChunk2(0, 0), UChunk2(1, 0), UChunk2(0, 1), UChunk2(1, 1)}) {
        const auto found = heights.find((chunk + corner).ToMeter());
        if (found != heights.end()) return found->second;
    }
    return std::nullopt;
}

std::vector<Vector3> PlaceControlPoints(std::span<const CMeter2> path, const HeightInfos& heights, float defaultY) {
    std::vector<Vector3> points;
    for (const CMeter2& place : path) {
        const auto height = heights.find(place);
        points.push_back(place.ToUnit3F(height == heights.end() ? defaultY : height->second));
    }
    if (!points.empty()) points.front().y = FindStartHeight(path.front(), heights).value_or(points.front().y);
    return points;
}

}

void PathMoveBehaviour::SetPath(std::span<const CMeter2> path, const HeightInfos& heights,
                                const DroneTaxiDriveSettings& settings) {
    _speed = settings.MoveSpeed;
    _accelFactor = settings.MoveAccelFactor;
    _rotSpeed = settings.RotationSpeed;
    const auto points = PlaceControlPoints(path, heights, static_cast<float>(settings.DroneHeight));
    // The path must not be empty. A single cell, or an end that equals the beginning in height
    // too, is a finished ride; its one place is still kept for the calls that set the position.
    if (points.front() == points.back()) {
        _linePositions = {points.front()};
        return Complete();
    }
    // At least 2, since the last part of a curve divides by the samples less one.
    _linePositions = PathCurves::Sample(_curveType, points, std::max(_numberOfPoints, 2));
}

void PathMoveBehaviour::ForceMoveFirstPosition() {
    _movedLength = _moveSpeed = 0;
    _moveTarget->SetLocalPosition(GetPositionWithFallback(0));
    TurnTowards(GetPositionWithFallback(1), 1);
}

void PathMoveBehaviour::ForceMoveLastPosition() {
    // Stands on the last place but one for a moment, so that the turn has a direction and the taxi
    // ends up facing along the last piece of the way.
    _moveTarget->SetLocalPosition(GetPositionWithFallback(LastIndex() - 1));
    TurnTowards(GetPositionWithFallback(LastIndex()), 1);
    _moveTarget->SetLocalPosition(GetPositionWithFallback(LastIndex()));
    _movedLength = static_cast<float>(_linePositions.size());
    _moveSpeed = 0;
}

Vector3 PathMoveBehaviour::GetPositionWithFallback(int index) const {
    return _linePositions[static_cast<std::size_t>(std::clamp(index, 0, LastIndex()))];
}

void PathMoveBehaviour::OnFixedUpdate() {
    if (_linePositions.empty()) return;
    const int index = static_cast<int>(std::floor(_movedLength));
    if (index >= LastIndex()) return Complete();
    const float deltaTime = Time::FixedStep();
    Accelerate(deltaTime);
    const Vector3 next = GetPositionWithFallback(index + 1);
    const float gap = Distance(GetPositionWithFallback(index), next);
    // At speed 10 a step of 0.02 s covers 0.2 m, which is 0.4 of a sample when the gap is 0.5 m.
    if (gap > 0) _movedLength += deltaTime * _moveSpeed / gap;
    const Vector3 place = _moveTarget->LocalPosition();
    // Covers a share of what is left, 0.2 in the same example, so the target trails behind
    // _movedLength and may be short of the end when the ride completes.
    _moveTarget->SetLocalPosition(place + (next - place) * std::min(deltaTime * _moveSpeed, 1.0f));
    TurnTowards(next, deltaTime * _rotSpeed);
    _onChangeRatio(_movedLength / static_cast<float>(_linePositions.size()));
}

void PathMoveBehaviour::Accelerate(float deltaTime) {
    // By default 10 * 0.3 = 3 m/s are gained in a second, so full speed takes about 3.3 s.
    _moveSpeed = std::clamp(_moveSpeed + _speed * _accelFactor * deltaTime, 0.0f, _speed);
}

void PathMoveBehaviour::TurnTowards(Vector3 place, float weight) {
    const Vector3 way = place - _moveTarget->LocalPosition();
    // A way straight up or down has no heading, so the old one stays.
    if (way.x == 0 && way.z == 0) return;
    const Quaternion heading = Quaternion::Euler(0, std::atan2(way.x, way.z) * RadiansToDegrees, 0);
    _moveTarget->SetLocalRotation(Slerp(_moveTarget->LocalRotation(), heading, std::clamp(weight, 0.0f, 1.0f)));
}

void PathMoveBehaviour::Complete() {
    if (_end.IsCompleted()) return;
    _onChangeRatio(1);
    _end.TrySetResult();
}

void PathMoveBehaviour::Describe(ComponentRecord<PathMoveBehaviour>& record) {
    using Self = PathMoveBehaviour;
    record.Fields<&Self::_moveTarget, &Self::_numberOfPoints, &Self::_curveType>();
}

}
