#pragma once

#include <array>

#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"

namespace Nimb::Engine {

// The six planes of what a camera sees, pointing inwards: left, right, down, up, near, far.
class Frustum {
public:
    explicit Frustum(const Matrix4x4& worldToClip);

    const std::array<Plane, 6>& Planes() const { return _planes; }
    // Also true for boxes that reach across a plane, and for some near its corners.
    bool Intersects(const Bounds& bounds) const;

private:
    std::array<Plane, 6> _planes;
};

}
