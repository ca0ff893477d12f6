/*
 * Builds search trees from the triangles of meshes and lets colliders share them. Of looks up the
 * mesh by its address and builds a new tree only when no living one fits its present version. Each
 * tree keeps its own copy of vertices and indices, since Bullet reads them in place for as long as
 * the shape is used.
 */
#include "Engine/Physics/CollisionShape.h"

#include <unordered_map>

#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

namespace {

struct KnownTriangles {
    // Tells whether the mesh of this entry still lives, as a new one may get the address of one
    // destroyed.
    Handle<const Mesh> mesh;
    int version = 0;
    // Weak, so that the triangles go with the last collider that holds them.
    std::weak_ptr<TriangleShape> triangles;
};

bool HasTriangles(const Mesh& mesh) {
    for (int i = 0; i < mesh.SubMeshCount(); ++i) {
        if (mesh.IndexCount(i) >= 3) return true;
    }
    return false;
}

// The result points into both vectors, which must not change or go while Bullet uses it.
btIndexedMesh Describe(const std::vector<Vector3>& vertices, const std::vector<std::uint32_t>& indices) {
    btIndexedMesh part;
    part.m_numTriangles = static_cast<int>(indices.size() / 3);
    part.m_triangleIndexBase = reinterpret_cast<const unsigned char*>(indices.data());
    part.m_triangleIndexStride = 3 * sizeof(std::uint32_t);
    part.m_numVertices = static_cast<int>(vertices.size());
    part.m_vertexBase = reinterpret_cast<const unsigned char*>(vertices.data());
    part.m_vertexStride = sizeof(Vector3);
    part.m_vertexType = PHY_FLOAT;
    return part;
}

}

TriangleShape::TriangleShape(const Mesh& mesh) : _vertices(mesh.Vertices()) {
    for (int i = 0; i < mesh.SubMeshCount(); ++i) {
        const auto& triangles = mesh.Triangles(i);
        // Drops an unfinished triangle, or its indices would shift those of the next submesh: of 8
        // indices 6 are kept.
        _indices.insert(_indices.end(), triangles.begin(), triangles.end() - std::ssize(triangles) % 3);
    }
    // Has to come before the tree is built, because Bullet would read past the vertices without
    // checking.
    for (std::uint32_t index : _indices) {
        if (index >= _vertices.size())
            throw ArgumentException("A triangle of the mesh has a vertex that is not there.");
    }
    _arrays.addIndexedMesh(Describe(_vertices, _indices), PHY_INTEGER);
    _shape = std::make_unique<btBvhTriangleMeshShape>(&_arrays, true);
    _shape->setMargin(0);
}

std::shared_ptr<TriangleShape> TriangleShape::Of(const Mesh& mesh) {
    static std::unordered_map<const Mesh*, KnownTriangles> known;
    if (!HasTriangles(mesh)) return nullptr;
    KnownTriangles& entry = known[&mesh];
    std::shared_ptr<TriangleShape> triangles = entry.triangles.lock();
    if (triangles && entry.mesh && entry.version == mesh.Version()) return triangles;
    triangles = std::make_shared<TriangleShape>(mesh);
    entry = {&mesh, mesh.Version(), triangles};
    // The new entry stays, since the local pointer still holds its triangles.
    std::erase_if(known, [](const auto& other) { return other.second.triangles.expired(); });
    return triangles;
}

}
