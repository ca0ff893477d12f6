/*
 * Ties an upright capsule in the collision world to the sweeps that move it. The setters store a
 * value and mark the shape, which is built again at the next query. Move makes its own capsule
 * from the present scale, lets a MotorMove find the way, puts the object there and only then tells
 * the listeners.
 */
#include "Engine/Physics/CharacterMotor.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CollisionShape.h"
#include "Engine/Physics/Contacts.h"
#include "Engine/Physics/MotorMove.h"
#include "Engine/Physics/Movers.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

// The capsule stands upright however its object is turned, and its ends stay round.
btCapsuleShape MakeCapsule(float radius, float height, Vector3 scale) {
    const float thickness = radius * std::max(std::abs(scale.x), std::abs(scale.z));
    // Bullet wants the distance between the middles of the round ends, so both radii come off:
    // radius 0.5 and height 2 at scale 1 give 0.5 and 1. A height below twice the radius leaves a
    // ball.
    return {thickness, std::max(height * std::abs(scale.y) - 2 * thickness, 0.0f)};
}

const RegisterComponent<CharacterMotor> registeredCharacterMotor;

}

void CharacterMotor::Describe(ComponentRecord<CharacterMotor>& record) {
    using Self = CharacterMotor;
    record.Extends<Collider>();
    record.Field("Center", &Self::_center);
    record.Field("Height", &Self::_height);
    record.Field("Radius", &Self::_radius);
    record.Fields<&Self::SlopeLimit, &Self::StepOffset>();
}

void CharacterMotor::OnEnable() {
    Collider::OnEnable();
    // Comes after the body is made, and OnDisable goes the other way round, because Movers takes
    // the body of every listed motor without asking whether there is one.
    Movers::Instance().Add(*this);
}

void CharacterMotor::OnDisable() {
    Movers::Instance().Remove(*this);
    Collider::OnDisable();
}

void CharacterMotor::SetCenter(Vector3 center) {
    _center = center;
    Reshape();
}

void CharacterMotor::SetHeight(float height) {
    _height = height;
    Reshape();
}

void CharacterMotor::SetRadius(float radius) {
    _radius = radius;
    Reshape();
}

int CharacterMotor::Move(Vector3 way) {
    if (!IsActiveAndEnabled()) return NoCollision;
    Transform& transform = GetTransform();
    const btCapsuleShape capsule = MakeCapsule(_radius, _height, transform.LossyScale());
    const Vector3 start = transform.TransformPoint(_center);
    MotorMove move(*this, capsule, start);
    move.Run(way);
    // Stored only after the run, since climbing a step asks IsGrounded for what the move before
    // found.
    _flags = move.Flags();
    transform.SetPosition(transform.Position() + move.Center() - start);
    // They may move it again, or destroy it.
    const int flags = _flags;
    // From here on only locals are read, as a listener may have destroyed this motor along with
    // its object.
    const Engine::Handle<SceneObject> owner(Owner());
    for (const MotorMove::Hit& hit : move.Touched()) {
        if (!owner) break;
        TellListeners<IMotorHitListener>(*owner, [&](IMotorHitListener& told) {
            if (hit.Touched) told.OnMotorHit(hit.How);
        });
    }
    return flags;
}

std::unique_ptr<CollisionShape> CharacterMotor::MakeShape(Vector3 scale) const {
    return std::make_unique<CollisionShape>(std::make_unique<btCapsuleShape>(MakeCapsule(_radius, _height, scale)),
                                            _center * scale);
}

}
