/*
 * Lets the picture of the group lag behind its real pose and catch up in a fixed time, keeping the
 * seen pose from call to call.
 */
#include "Features/BuildMode/Structures/Display/GroupGlide.h"

#include <algorithm>

namespace Nimb::Game {

Matrix4x4 GroupGlide::Follow(Entity representative, Vector3 position, Quaternion rotation, float deltaTime) {
    constexpr float moveDuration = 0.08f, turnDuration = 0.16f;
    const Pose target{position, rotation};
    if (std::exchange(_representative, representative) != representative) {
        _seen = _target = target;
        _left = 0;
    }
    if (target != _target) _left = target.Rotation == _target.Rotation ? moveDuration : turnDuration;
    _target = target;
    // The share of the time left, which makes the speed even: 0.04 of 0.08 seconds is half the
    // way, the next 0.04 all the rest.
    const float part = _left > deltaTime ? deltaTime / _left : 1;
    _left = std::max(_left - deltaTime, 0.0f);
    _seen = {Lerp(_seen.Position, position, part), Slerp(_seen.Rotation, rotation, part)};
    if (_left == 0) _seen = target;
    return _seen.ToMatrix() * target.ToMatrix().Inverse();
}

}
