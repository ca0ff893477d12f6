/*
 * Turns a footprint into scales for transforms, box colliders and particle systems. Most of these
 * start from StretchToFootprint, which counts in chunks, while the box of particles is measured in
 * units of the ground. Where a result depends on how the object was made, the first Resize stores
 * those values before it changes anything, and later calls start from them again.
 */
#include "World/Land/Resizable/ResizableScales.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/ParticleSystem.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<ResizableScalingObject> registeredResizableScalingObject;
const RegisterComponent<ResizableStretchedObject> registeredResizableStretchedObject;
const RegisterComponent<ResizableStretchedBoxCollider> registeredResizableStretchedBoxCollider;
const RegisterComponent<ResizableBoxShapedParticle> registeredResizableBoxShapedParticle;
const RegisterComponent<ResizableStartSize3DParticle> registeredResizableStartSize3DParticle;

// Lets the callers go on without a null check, since a missing component ends the resize with an
// exception that names the object.
template <class T>
T& Needed(const Component& component) {
    if (T* found = component.GetComponent<T>()) return *found;
    throw MissingObjectException(component.ToString() + " stands on an object without a " + TypeName<T>() + ".");
}

Vector3 Multiply(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }

}

// A footprint of 3 by 2 gives (3, 1, 2) with Always1 and (3, 2, 2) with MatchWidth, which takes
// the shorter side as height.
Vector3 StretchToFootprint(const UChunk2& size, StretchYMethod method) {
    const auto stretched = [&](int height) { return Vector3(size.ToInt2().x, height, size.ToInt2().y); };
    switch (method) {
        case StretchYMethod::Always1: return stretched(1);
        case StretchYMethod::MatchWidth: return stretched(size.Short().GetValue());
    }
    throw ArgumentOutOfRangeException("method");
}

void ResizableScalingObject::Resize(const UChunk2& size) {
    const Vector3 chunks = StretchToFootprint(size, StretchYMethod::Always1) * _scaleMultiplier;
    // Only x and z take the multiplier: 3 by 2 with 0.5 gives 1.5 and 1, and y is written back as
    // it was.
    GetTransform().SetLocalScale({chunks.x, GetTransform().LocalScale().y, chunks.z});
}

void ResizableStretchedObject::Resize(const UChunk2& size) {
    // Has to come before the own scale is changed, because the size of a part is its scale times
    // that of this object. A part of 0.5 under a scale of 2 is stored as 1.
    if (_preservedSizes.empty()) {
        for (const Handle<Transform>& part : _preserveScale) {
            _preservedSizes.push_back(Multiply(part->LocalScale(), GetTransform().LocalScale()));
        }
    }
    const Vector3 scale = StretchToFootprint(size, _stretchYMethod);
    GetTransform().SetLocalScale(scale);
    // Dividing by 0 would spoil the scales of the parts. They keep their last ones until a larger
    // footprint comes.
    if (scale.x == 0 || scale.y == 0 || scale.z == 0) return;
    for (std::size_t i = 0; i < _preserveScale.size(); ++i) {
        const Vector3 part = _preservedSizes[i];
        // Undoes the stretching for the part: a stored 1 under a scale of 4 becomes 0.25, and 0.25
        // * 4 is 1 again.
        _preserveScale[i]->SetLocalScale({part.x / scale.x, part.y / scale.y, part.z / scale.z});
    }
}

void ResizableStretchedBoxCollider::Resize(const UChunk2& size) {
    auto& collider = Needed<BoxCollider>(*this);
    if (!_authoredSize) _authoredSize = collider.Size();
    // The delta is added after the stretching, so it is the same amount for every footprint. A
    // width of 1 on 3 chunks with a delta of -0.2 gives 2.8.
    collider.SetSize(Multiply(*_authoredSize, StretchToFootprint(size, _stretchYMethod)) + _sizeDelta);
}

void ResizableBoxShapedParticle::Resize(const UChunk2& size) {
    const Vector2 ground = size.ToUnit2F();
    // The second value of the ground vector is the depth, so it goes to z.
    Needed<ParticleSystem>(*this).ShapeScale = {ground.x - _delta, 1, ground.y - _delta};
}

void ResizableStartSize3DParticle::Resize(const UChunk2& size) {
    auto& particles = Needed<ParticleSystem>(*this);
    const Vector3 chunks = StretchToFootprint(size, StretchYMethod::Always1);
    particles.StartSize = {1, 1};
    // With 1.5 for each chunk, 3 by 2 gives (4.5, 3). The factor starts at 0, so it has to be set
    // for the particles to have any extent.
    particles.StartScale = Vector2{chunks.x, chunks.z} * _sizeByChunk;
}

void ResizableScalingObject::Describe(ComponentRecord<ResizableScalingObject>& record) {
    record.Fields<&ResizableScalingObject::_scaleMultiplier>();
}

void ResizableStretchedObject::Describe(ComponentRecord<ResizableStretchedObject>& record) {
    using Self = ResizableStretchedObject;
    record.Fields<&Self::_preserveScale, &Self::_stretchYMethod>();
}

void ResizableStretchedBoxCollider::Describe(ComponentRecord<ResizableStretchedBoxCollider>& record) {
    using Self = ResizableStretchedBoxCollider;
    record.Fields<&Self::_sizeDelta, &Self::_stretchYMethod>();
}

void ResizableBoxShapedParticle::Describe(ComponentRecord<ResizableBoxShapedParticle>& record) {
    record.Fields<&ResizableBoxShapedParticle::_delta>();
}

void ResizableStartSize3DParticle::Describe(ComponentRecord<ResizableStartSize3DParticle>& record) {
    record.Fields<&ResizableStartSize3DParticle::_sizeByChunk>();
}

}
