#pragma once

#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Core/Components/StreetLife.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Steps that are computed rather than played: the body swings to the first pose and to its mirror image in turn, and
// bobs between the two poses.
class PipoWalk {
public:
    PipoWalk() = default;
    // The matrix says how the mesh lies in the figure.
    PipoWalk(const PipoStreetAnimation& animation, const Matrix4x4& model);

    // How the figure stands, relative to its walker.
    Matrix4x4 PoseAt(float progress) const;

private:
    PipoAnimationSerializedState _left, _middle, _right;
    Matrix4x4 _model = Matrix4x4::Identity;
};

}
