#include "Framework/System/Developer/Move.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Framework {

namespace {

const RegisterComponent<Move> registeredMove;

Quaternion Blend(Quaternion from, Quaternion to, float weight) {
    // The shorter way.
    const float sign = Dot(from, to) < 0 ? -1.0f : 1.0f;
    const auto mix = [&](float a, float b) { return a + (sign * b - a) * weight; };
    return Quaternion{mix(from.x, to.x), mix(from.y, to.y), mix(from.z, to.z), mix(from.w, to.w)}.Normalized();
}

}

void Move::OnStart() {
    _targetPosition = _points.at(0);
    _targetOrient = _orients.at(0);
}

void Move::OnUpdate() {
    constexpr float share = 0.01f;
    Transform& transform = GetTransform();
    const Vector3 position = transform.Position();
    if (V3Equal(position, _targetPosition)) Advance();
    transform.SetPosition(position + (_targetPosition - position) * share);
    transform.SetRotation(Blend(transform.Rotation(), Quaternion::Euler(_targetOrient), share));
}

void Move::Advance() {
    _targetPosition = Next(_points, _pointIndex);
    _targetOrient = Next(_orients, _orientIndex);
}

const Vector3& Move::Next(const std::vector<Vector3>& all, int& index) const {
    if (index + 1 == std::ssize(_points)) return all.front();
    return all.at(static_cast<std::size_t>(++index));
}

void Move::Describe(ComponentRecord<Move>& record) {
    using Self = Move;
    record.Field("points", &Self::_points);
    record.Field("orients", &Self::_orients);
    record.Field("accuracy", &Self::_accuracy);
}

}
