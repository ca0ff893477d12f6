#pragma once

#include "Engine/Physics/Collider.h"

namespace Nimb::Engine {

// Which parts of the capsule touched something. The numbers can be added.
enum CollisionFlags { NoCollision = 0, CollisionSides = 1, CollisionAbove = 2, CollisionBelow = 4 };

// Moves an upright capsule that slides along what is solid, climbs steps and slopes, and never enters a wall. It has no
// gravity of its own. Its object may be put anywhere at any time.
class CharacterMotor : public Collider {
public:
    static void Describe(ComponentRecord<CharacterMotor>& record);
    void OnEnable() override;
    void OnDisable() override;

    // The steepest ground that it walks up, in degrees.
    float SlopeLimit = 45;
    float StepOffset = 0.3f;

    Vector3 Center() const { return _center; }
    float Height() const { return _height; }
    float Radius() const { return _radius; }
    void SetCenter(Vector3 center);
    void SetHeight(float height);
    void SetRadius(float radius);

    // Returns collision flags. Listeners hear of all that it touches before it returns. Does nothing while disabled.
    int Move(Vector3 way);
    // What the last move found.
    bool IsGrounded() const { return (_flags & CollisionBelow) != 0; }

private:
    std::unique_ptr<CollisionShape> MakeShape(Vector3 scale) const override;

    Vector3 _center;
    float _height = 2;
    float _radius = 0.5f;
    int _flags = NoCollision;
};

}
