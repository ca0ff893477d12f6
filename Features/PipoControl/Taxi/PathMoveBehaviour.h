#pragma once

#include <functional>
#include <unordered_map>

#include "Base/Geometry/Ground.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/PipoControl/Taxi/PathCurves.h"

namespace Nimb::Game {

// In metres, by corners of chunks.
using HeightInfos = std::unordered_map<CMeter2, float>;

// Moves something along a soft way, once.
class PathMoveBehaviour : public Component {
public:
    // The way lies at the default height, but for places that have one of their own.
    void SetPath(std::span<const CMeter2> path, const HeightInfos& heights, const DroneTaxiDriveSettings& settings);
    void ForceMoveFirstPosition();
    void ForceMoveLastPosition();
    // Cancelled when it is disabled before.
    Task<> WaitForMoveEndAsync() const { return _end.GetTask(); }
    // Told how much of the way lies behind, from 0 to 1.
    void AddChangeRatioAction(std::function<void(float ratio)> action) {
        _listeners += _onChangeRatio.Subscribe(action);
    }

    void OnFixedUpdate() override;
    void OnDisable() override { _end.TrySetCancelled(); }
    static void Describe(ComponentRecord<PathMoveBehaviour>& record);

private:
    Vector3 GetPositionWithFallback(int index) const;
    int LastIndex() const { return static_cast<int>(_linePositions.size()) - 1; }
    void Accelerate(float deltaTime);
    void TurnTowards(Vector3 place, float weight);
    void Complete();

    Handle<Transform> _moveTarget;
    int _numberOfPoints = 20;
    CurveType _curveType = CurveType::Bezier;

    Event<float> _onChangeRatio;
    Subscriptions _listeners;
    std::vector<Vector3> _linePositions;
    float _speed = 0, _accelFactor = 0, _rotSpeed = 0;
    float _moveSpeed = 0;
    // In samples of the way.
    float _movedLength = 0;
    CompletionSource<> _end;
};

}
