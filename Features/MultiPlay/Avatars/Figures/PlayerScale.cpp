/*
 * Moves a character's uniform scale to a percentage, either at once or over a set time along a
 * curve. ChangeTo stores start and target and enables the component; OnUpdate blends between them
 * and disables it at the end.
 */
#include "Features/MultiPlay/Avatars/Figures/PlayerScale.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PlayerScale> registeredPlayerScale;

Vector3 ScaleOf(int percent) { return Vector3::One * (static_cast<float>(percent) / 100); }

}

void PlayerScale::ChangeTo(int percent) {
    _start = GetTransform().LocalScale();
    _target = ScaleOf(percent);
    _elapsed = 0;
    SetEnabled(true);
}

void PlayerScale::SetAtOnce(int percent) {
    GetTransform().SetLocalScale(ScaleOf(percent));
    SetEnabled(false);
}

void PlayerScale::OnUpdate() {
    _elapsed += Time::Delta();
    // Sets the exact target whatever the curve ends on, and returns before the division below, so
    // a duration of zero is fine.
    if (_elapsed >= _animationDuration) {
        GetTransform().SetLocalScale(_target);
        return SetEnabled(false);
    }
    const Curve& curve = _start.SquaredLength() < _target.SquaredLength() ? _scaleUpCurve : _scaleDownCurve;
    // From 100 to 200 percent, a curve value of 0.5 gives a scale of 1.5. The clamp cuts off
    // curves that overshoot.
    const float way = std::clamp(curve.Evaluate(_elapsed / _animationDuration), 0.0f, 1.0f);
    GetTransform().SetLocalScale(Lerp(_start, _target, way));
}

void PlayerScale::Describe(ComponentRecord<PlayerScale>& record) {
    using Self = PlayerScale;
    record.Fields<&Self::_scaleUpCurve, &Self::_scaleDownCurve, &Self::_animationDuration>();
}

}
