/*
 * Computes a walker's pose from its progress by blending a middle pose with a side pose and its
 * mirror image.
 */
#include "World/StreetLife/Walkers/PipoWalk.h"

#include <cmath>

namespace Nimb::Game {
namespace {

constexpr Vector3 hips{0, 0.3f, 0};

}

PipoWalk::PipoWalk(const PipoStreetAnimation& animation, const Matrix4x4& model)
    : _left(animation.StateA.ToValue()),
      _middle(animation.StateB.ToValue()),
      _right(animation.StateA.ToMirrored()),
      _model(model) {}

Matrix4x4 PipoWalk::PoseAt(float progress) const {
    // Equals 1 - swing², so both agree: at swing 0 the middle pose holds, at 1 or -1 position and
    // scale come from the first pose.
    const float swing = std::sin(5 * progress), bob = std::cos(10 * progress) * 0.5f + 0.5f;
    const Quaternion rotation = Slerp(_middle.Rotation, (swing > 0 ? _left : _right).Rotation, std::abs(swing));
    const Vector3 position = Lerp(_left.Position, _middle.Position, bob) + hips;
    return Matrix4x4::TRS(position, rotation.Normalized(), Lerp(_left.Scale, _middle.Scale, bob)) * _model;
}

}
