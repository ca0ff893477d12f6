/*
 * Ties the life of a collider to a body in the collision world: enabling makes the body, disabling
 * drops it, and a null _body means that it does not run. Setters store the new value and then call
 * Reshape, which only marks the body. MakeShape is called when the body is made and later from
 * queries, once the shape is marked or the scale has changed.
 */
#include "Engine/Physics/Collider.h"

#include <cmath>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Physics/CollisionBody.h"
#include "Engine/Physics/CollisionShape.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<BoxCollider> registeredBoxCollider;
const RegisterComponent<MeshCollider> registeredMeshCollider;

Vector3 Absolute(Vector3 v) { return {std::abs(v.x), std::abs(v.y), std::abs(v.z)}; }

}

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::Describe(ComponentRecord<Collider>& record) { record.Fields<&Collider::IsTrigger>(); }

void Collider::OnEnable() { _body = std::make_unique<CollisionBody>(*this); }
void Collider::OnDisable() { _body.reset(); }

Bounds Collider::WorldBounds() const {
    if (!_body) return {GetTransform().Position(), {}};
    // Brings the shape to its place.
    CollisionWorld::Instance().Current();
    btVector3 min, max;
    const btCollisionObject& object = _body->Object();
    object.getCollisionShape()->getAabb(object.getWorldTransform(), min, max);
    return Bounds::FromCorners(FromBullet(min), FromBullet(max));
}

void Collider::Reshape() {
    // Without a body there is nothing to mark: enabling makes the shape from the values of that
    // moment.
    if (_body) _body->Reshape();
}

void BoxCollider::Describe(ComponentRecord<BoxCollider>& record) {
    using Self = BoxCollider;
    record.Extends<Collider>();
    record.Field("Center", &Self::_center);
    record.Field("Size", &Self::_size);
}

void BoxCollider::SetCenter(Vector3 center) {
    _center = center;
    Reshape();
}

void BoxCollider::SetSize(Vector3 size) {
    _size = size;
    Reshape();
}

std::unique_ptr<CollisionShape> BoxCollider::MakeShape(Vector3 scale) const {
    // Bullet measures a box from its middle, and a mirrored scale must not give negative halves:
    // size (2, 1, 4) at scale (-1, 3, 0.5) gives (1, 1.5, 1).
    const Vector3 half = Absolute(_size * scale) / 2;
    return std::make_unique<CollisionShape>(std::make_unique<btBoxShape>(ToBullet(half)), _center * scale);
}

void MeshCollider::Describe(ComponentRecord<MeshCollider>& record) {
    record.Extends<Collider>();
    record.Field("Mesh", &MeshCollider::_mesh);
}

void MeshCollider::SetMesh(Engine::Mesh* mesh) {
    // Comes before _mesh is set: if the mesh has a bad index this throws, and the collider keeps
    // its old mesh and triangles.
    _triangles = mesh ? TriangleShape::Of(*mesh) : nullptr;
    _mesh = mesh;
    Reshape();
}

void MeshCollider::OnEnable() {
    // Templates set the mesh alone.
    if (_mesh && !_triangles) _triangles = TriangleShape::Of(*_mesh);
    // Making the body calls MakeShape at once, so the triangles have to be there first.
    Collider::OnEnable();
}

std::unique_ptr<CollisionShape> MeshCollider::MakeShape(Vector3 scale) const {
    // The body needs some shape to point to even without triangles. An empty one is never hit.
    if (!_triangles) return std::make_unique<CollisionShape>(std::make_unique<btEmptyShape>(), Vector3::Zero);
    // Only this thin wrapper knows the scale, so objects of different sizes share one tree.
    auto shape = std::make_unique<btScaledBvhTriangleMeshShape>(&_triangles->Shape(), ToBullet(scale));
    // The shape holds the triangles too, because it may serve on after SetMesh has replaced
    // _triangles.
    return std::make_unique<CollisionShape>(std::move(shape), Vector3::Zero, _triangles);
}

}
