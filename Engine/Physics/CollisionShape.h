#pragma once

#include <memory>

#include <btBulletCollisionCommon.h>

#include "Engine/Core/Rotation.h"
#include "Engine/Physics/Fwd.h"

namespace Nimb::Engine {

inline btVector3 ToBullet(Vector3 v) { return {v.x, v.y, v.z}; }
inline Vector3 FromBullet(const btVector3& v) {
    return {static_cast<float>(v.x()), static_cast<float>(v.y()), static_cast<float>(v.z())};
}
inline btTransform ToBullet(Vector3 position, Quaternion rotation) {
    return btTransform(btQuaternion(rotation.x, rotation.y, rotation.z, rotation.w), ToBullet(position));
}

// The triangles of a mesh, searched through a tree. All colliders with the mesh share them.
class TriangleShape {
public:
    // Null for a mesh without triangles.
    static std::shared_ptr<TriangleShape> Of(const Mesh& mesh);

    explicit TriangleShape(const Mesh& mesh);
    btBvhTriangleMeshShape& Shape() { return *_shape; }

private:
    std::vector<Vector3> _vertices;
    std::vector<std::uint32_t> _indices;
    btTriangleIndexVertexArray _arrays;
    std::unique_ptr<btBvhTriangleMeshShape> _shape;
};

// What a collider looks like to Bullet, with the place of its middle in the space of the object.
class CollisionShape {
public:
    CollisionShape(std::unique_ptr<btCollisionShape> shape, Vector3 center,
                   std::shared_ptr<TriangleShape> triangles = nullptr)
        : _triangles(std::move(triangles)), _shape(std::move(shape)), _center(center) {}

    btCollisionShape& Shape() const { return *_shape; }
    Vector3 Center() const { return _center; }

private:
    std::shared_ptr<TriangleShape> _triangles;
    std::unique_ptr<btCollisionShape> _shape;
    Vector3 _center;
};

}
