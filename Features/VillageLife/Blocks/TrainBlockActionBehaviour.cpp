/*
 * Drives a train from point to point along the rails, with the head moving itself and its chain of
 * carriages. OnStart remembers the starting place and registers the point behind the train as
 * taken. The first fixed step links the carriages, and later ones call Tick, which asks CanMove
 * for the head and then advances, moves and places each part in turn. _curTransform holds the true
 * position and is copied to the scene by ApplyTransform. A reset goes back to the starting place,
 * and the next fixed step links the carriages anew.
 */
#include "Features/VillageLife/Blocks/TrainBlockActionBehaviour.h"

#include <algorithm>

#include "Base/Numbers/Vectors.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<TrainBlockActionBehaviour> registeredTrain;

// It takes the next rail a little before the end of this one.
constexpr float endOfRail = 0.95f;
// Compared with the dot product of two rotations, which is the cosine of half the angle between
// them. This lets through about 0.16 degrees.
constexpr float sameRotation = 0.999999f;

Quaternion TurnTowards(Quaternion rotation, Vector3 direction) {
    const Quaternion turn = Quaternion::FromToRotation(rotation * Vector3::Forward, direction);
    // Brings the turn from world axes into the train's own, so that x is its pitch and y its yaw,
    // and the roll can be left out.
    const Vector3 own = (rotation.Inverse() * turn * rotation).EulerAngles();
    const Vector3 turned = (rotation * Quaternion::Euler(own.x, own.y, 0)).EulerAngles();
    // It never rolls.
    return Quaternion::Euler(turned.x, turned.y, 0);
}

}

void TrainSpeed::Describe(Record<TrainSpeed>& record) {
    using Self = TrainSpeed;
    record.Fields<&Self::MaxForwardSpeed, &Self::Acceleration, &Self::RotationSpeed, &Self::StopRangeOffset>();
}

void TrainBlockActionBehaviour::OnStart() {
    BlockActionBehaviour::OnStart();
    _rails = _trainRailData.target;
    if (!_rails) return;
    _rails->OnReset.Add(*this, &TrainBlockActionBehaviour::OnReset);
    _rails->OnNewRails.Add(*this, &TrainBlockActionBehaviour::OnNewRails);
    _curTransform = _backupTransform = {GetTransform().Position(), GetTransform().Rotation()};
    Initialize();
}

void TrainBlockActionBehaviour::Initialize() {
    _nodeData = _rails->GetStartNodeData(Owner());
    _rails->Register(*_nodeData.PrevPoint, Owner());
    _isRegistered = true;
}

void TrainBlockActionBehaviour::UnRegister() {
    // The exchange lets only the first call through, since OnDisable and OnDestroy may both come
    // here for the same registration.
    if (_rails && std::exchange(_isRegistered, false)) _rails->UnRegister(*_nodeData.PrevPoint, Owner());
}

void TrainBlockActionBehaviour::OnReset() {
    _curTransform = _backupTransform;
    _velocity = 0;
    _isInit = _isConnected = false;
    _carriage = nullptr;
    ApplyTransform();
    Initialize();
}

void TrainBlockActionBehaviour::OnNewRails() {
    auto& [previous, next, afterNext] = _nodeData;
    // Only fills the gap of a train whose way ended after the next point. CanMove holds it back
    // until this point is known.
    if (next && !afterNext) afterNext = _rails->FindOnwardPoint(*previous, *next);
}

void TrainBlockActionBehaviour::OnEnable() {
    // Before the first fixed step there is nothing to restore, and OnStart does the setting up.
    // Later, a train that was switched off begins again from its starting place.
    if (_isInit && _rails) OnReset();
}

void TrainBlockActionBehaviour::OnDisable() {
    if (_isInit) UnRegister();
}

void TrainBlockActionBehaviour::OnDestroy() { UnRegister(); }

void TrainBlockActionBehaviour::SetData(const MemoryTransform& curTransform, const Game::NodeData& nodeData) {
    _curTransform = curTransform;
    _nodeData = nodeData;
    ApplyTransform();
}

void TrainBlockActionBehaviour::OnFixedUpdate() {
    if (!_rails || !_rails->IsUpdate) return;
    const bool isFirstStep = !std::exchange(_isInit, true);
    // Carriages only note that they have begun. Their head moves them, so a step of their own
    // would move them twice.
    if (!_isHead) return;
    // By now all carriages have told where they are.
    isFirstStep ? CloneSpeedDataCarriage(_trainSpeed) : Tick(Time::FixedStep());
}

void TrainBlockActionBehaviour::CloneSpeedDataCarriage(const TrainSpeed& speed) {
    _trainSpeed = speed;
    _carriage = FindCarriage();
    if (!_carriage) return;
    // Marked before the search goes on from it, so that no carriage is taken twice and the chain
    // cannot close into a ring.
    _carriage->_isConnected = true;
    _carriage->CloneSpeedDataCarriage(speed);
}

TrainBlockActionBehaviour* TrainBlockActionBehaviour::FindCarriage() const {
    const auto* behind = _rails->TryGetCarriageObject(Owner());
    if (!behind) return nullptr;
    for (const Handle<SceneObject>& object : *behind) {
        auto* train = object ? object->GetComponent<TrainBlockActionBehaviour>() : nullptr;
        if (!train || train->_isHead || train->_isConnected) continue;
        if (Dot(train->_backupTransform.Rotation, _backupTransform.Rotation) > sameRotation) return train;
    }
    return nullptr;
}

void TrainBlockActionBehaviour::Tick(float deltaTime) {
    if (!CanMove()) return;
    // Only the head is asked whether the way is free. The carriages follow in the same step, from
    // front to back.
    for (TrainBlockActionBehaviour* part = this; part; part = part->_carriage.Get()) {
        part->AdvanceWhenDue();
        part->MoveOn(deltaTime);
        part->ApplyTransform();
    }
}

bool TrainBlockActionBehaviour::CanMove() const {
    const auto isFree = [this](const std::optional<Vector3Int>& point) {
        return point && !_rails->IsRegisteredPoint(*point);
    };
    if (!isFree(_nodeData.NextPoint)) return false;
    // Brings the offset from -1..1 to a share of the rail: 0 gives 0.5 and 0.5 gives 0.75. Up to
    // there a free next point is enough, and from there on the one after it must be free too.
    const float waitingPoint = (_trainSpeed.StopRangeOffset + 1) / 2;
    return TravelledShare() < waitingPoint || isFree(_nodeData.DoubleNextPoint);
}

// Needs both points to be set, so CanMove checks NextPoint before it asks for this.
float TrainBlockActionBehaviour::TravelledShare() const {
    const Vector3 start = ToFloat(*_nodeData.PrevPoint), end = ToFloat(*_nodeData.NextPoint);
    return Distance(start, _curTransform.Position) / Distance(start, end);
}

void TrainBlockActionBehaviour::AdvanceWhenDue() {
    if (TravelledShare() < endOfRail) return;
    // Copied first, because _nodeData is replaced below while both points are still needed. The
    // train gives up the point behind it and takes the one it has reached.
    const Vector3Int previous = *_nodeData.PrevPoint, next = *_nodeData.NextPoint;
    _rails->UnRegister(previous, Owner());
    _rails->Register(next, Owner());
    _nodeData = _rails->GetNextNodeData(previous, next);
}

void TrainBlockActionBehaviour::MoveOn(float deltaTime) {
    // Closes a share of the gap each step: with a maximum of 2, an acceleration of 0.5 and steps
    // of 0.02 seconds, the speed goes from 0 to 0.02 and then to 0.0398. The clamp keeps a long
    // step from overshooting.
    _velocity += (_trainSpeed.MaxForwardSpeed - _velocity) * Clamp01(_trainSpeed.Acceleration * deltaTime);
    const Vector3 direction = (ToFloat(*_nodeData.NextPoint) - _curTransform.Position).Normalized();
    // Exactly on the point there is no direction to turn to, so it keeps its rotation.
    if (direction != Vector3::Zero) {
        const float share = Clamp01(_trainSpeed.RotationSpeed * _velocity * deltaTime);
        _curTransform.Rotation = Slerp(_curTransform.Rotation, TurnTowards(_curTransform.Rotation, direction), share);
    }
    // Moves where it faces and not straight at the point, which rounds off the bends.
    _curTransform.Position += _curTransform.Forward() * (_velocity * deltaTime);
}

void TrainBlockActionBehaviour::ApplyTransform() const {
    GetTransform().SetPositionAndRotation(_curTransform.Position, _curTransform.Rotation);
}

void TrainBlockActionBehaviour::Describe(ComponentRecord<TrainBlockActionBehaviour>& record) {
    using Self = TrainBlockActionBehaviour;
    record.Fields<&Self::_isHead, &Self::_trainSpeed>();
    record.Injects<&Self::_trainRailData>();
}

}
