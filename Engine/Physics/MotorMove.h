#pragma once

#include <optional>
#include <vector>

#include <btBulletCollisionCommon.h>

#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/Physics.h"

namespace Nimb::Engine {

// One move of a character motor, from the place of its capsule to the next.
class MotorMove {
public:
    // The collider may go while others hear of it.
    struct Hit {
        Handle<Collider> Touched;
        RaycastHit How;
    };

    MotorMove(const CharacterMotor& motor, const btConvexShape& capsule, Vector3 center);

    void Run(Vector3 way);

    Vector3 Center() const { return _center; }
    int Flags() const { return _flags; }
    const std::vector<Hit>& Touched() const { return _touched; }

private:
    void Go(Vector3 rest);
    // Out of what moved into it since the last move.
    void Recover();
    // As far as there is room; returns what stopped it.
    std::optional<RaycastHit> Advance(Vector3 way);
    Vector3 Slide(Vector3 rest, const RaycastHit& hit) const;
    // Up, ahead and down onto the step. False leaves it where it was.
    bool ClimbStep(Vector3 rest, const RaycastHit& hit);
    float LowestPoint() const;
    // From where the height of a step counts.
    float FootOf(const RaycastHit& step) const;
    void Touch(const RaycastHit& hit);
    bool IsWalkable(Vector3 normal) const;
    // Whether a fall ends there: on level ground or on its edge.
    bool Stands(const RaycastHit& hit) const;
    Vector3 GroundNormal(const RaycastHit& hit) const;

    const CharacterMotor& _motor;
    const btConvexShape& _capsule;
    QueryFilter _filter;
    Vector3 _center;
    int _flags = NoCollision;
    std::vector<Hit> _touched;
    std::vector<Vector3> _walls;
};

}
