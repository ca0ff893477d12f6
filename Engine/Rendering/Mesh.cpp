/*
 * Holds the vertex channels and triangle lists of a mesh and counts a version up with each change
 * to them. The setters go through Set, which refuses a mesh whose data was released. Vertices come
 * before triangles, since the indices are checked against them. MakeNonReadable gives the data to
 * the current device and empties the channels, and Clear makes such a mesh usable again.
 */
#include "Engine/Rendering/Mesh.h"

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/GraphicsDevice.h"

namespace Nimb::Engine {

const Mesh& Mesh::Readable() const {
    if (!_isReadable) throw InvalidOperationException("The data of the mesh \"" + Name + "\" was released.");
    return *this;
}

// The check comes first, so a released mesh keeps its channel and version when this throws.
template <class Value>
void Mesh::Set(std::vector<Value>& channel, std::vector<Value> values) {
    Readable();
    channel = std::move(values);
    ++_version;
}

const std::vector<std::uint32_t>& Mesh::Triangles(int subMesh) const {
    return Readable()._triangles.at(static_cast<std::size_t>(subMesh));
}

void Mesh::SetVertices(std::vector<Vector3> vertices) {
    Set(_vertices, std::move(vertices));
    _vertexCount = static_cast<int>(_vertices.size());
    RecalculateBounds();
}

void Mesh::SetNormals(std::vector<Vector3> normals) { Set(_normals, std::move(normals)); }
void Mesh::SetUv(std::vector<Vector2> uv) { Set(_uv, std::move(uv)); }
void Mesh::SetColors(std::vector<Color32> colors) { Set(_colors, std::move(colors)); }
void Mesh::SetBoneWeights(std::vector<BoneWeight> weights) { Set(_boneWeights, std::move(weights)); }

// With 3 vertices the index 3 is refused, and nothing has changed by then.
void Mesh::SetTriangles(std::vector<std::uint32_t> triangles, int subMesh) {
    for (const std::uint32_t index : triangles) {
        if (index >= _vertices.size()) throw ArgumentOutOfRangeException("A triangle uses a vertex that is not there.");
    }
    // at() throws for a sub-mesh that is not there, which covers the unchecked access below. The
    // size has to be taken before the list is moved away.
    _indexCounts.at(static_cast<std::size_t>(subMesh)) = static_cast<int>(triangles.size());
    Set(_triangles[static_cast<std::size_t>(subMesh)], std::move(triangles));
}

// Both lists keep the same length. New sub-meshes start empty, and surplus ones are dropped with
// their triangles.
void Mesh::SetSubMeshCount(int count) {
    Readable();
    _triangles.resize(static_cast<std::size_t>(count));
    _indexCounts.resize(static_cast<std::size_t>(count));
    ++_version;
}

void Mesh::RecalculateBounds() {
    Bounds = {};
    if (_vertices.empty()) return;
    Vector3 min = _vertices.front();
    Vector3 max = min;
    for (const Vector3 vertex : _vertices) {
        min = Min(min, vertex);
        max = Max(max, vertex);
    }
    Bounds = Engine::Bounds::FromCorners(min, max);
}

void Mesh::RecalculateNormals() {
    std::vector<Vector3> normals(_vertices.size());
    for (const auto& triangles : _triangles) {
        // Indices left over after the last full triangle are ignored: of 7, the first 6 are used.
        for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) {
            const Vector3 a = _vertices[triangles[i]];
            // Its length makes large faces count more.
            const Vector3 normal = Cross(_vertices[triangles[i + 1]] - a, _vertices[triangles[i + 2]] - a);
            for (std::size_t corner = i; corner < i + 3; ++corner) normals[triangles[corner]] += normal;
        }
    }
    for (Vector3& normal : normals) normal = normal.Normalized();
    SetNormals(std::move(normals));
}

// Leaves one empty sub-mesh and works on a released mesh too, as it does not ask Readable. The
// version counts on instead of starting over; bind poses and index format stay.
void Mesh::Clear() {
    const int version = _version;
    _vertices.clear();
    _normals.clear();
    _uv.clear();
    _colors.clear();
    _boneWeights.clear();
    _triangles = {{}};
    _indexCounts = {0};
    _vertexCount = 0;
    Bounds = {};
    _isReadable = true;
    _version = version + 1;
}

void Mesh::MakeNonReadable() {
    if (!_isReadable) return;
    // The upload has to come before the channels are emptied.
    GraphicsDevice::Current().Upload(*this);
    _vertices = {};
    _normals = {};
    _uv = {};
    _colors = {};
    _boneWeights = {};
    // Only the inner lists are emptied, so SubMeshCount stays right.
    for (auto& triangles : _triangles) triangles = {};
    _isReadable = false;
}

}
