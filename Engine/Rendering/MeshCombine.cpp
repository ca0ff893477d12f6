/*
 * Joins several placed meshes into one. Mesh::Combine first counts what the instances hold, then
 * adds them in turn: points and normals go through the instance's transform, and indices are
 * shifted by the number of vertices already gathered. All of it collects in Channels before the
 * mesh itself is touched, so an exception about a missing mesh or too many vertices leaves the old
 * content in place.
 */
#include <algorithm>
#include <functional>
#include <iterator>

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

namespace {

// Normals stand upright on stretched faces when each axis is divided by the square of its stretch.
Matrix4x4 NormalMatrix(const Matrix4x4& transform) {
    Matrix4x4 result = transform;
    for (int column = 0; column < 3; ++column) {
        // A column of (2, 0, 0) has the square 4 and becomes (0.5, 0, 0). A column of length zero
        // stays as it is, which avoids dividing by zero.
        const Vector4 axis = transform.Column(column);
        const float squared = axis.x * axis.x + axis.y * axis.y + axis.z * axis.z;
        for (int row = 0; row < 3 && squared > 0; ++row) result(row, column) /= squared;
    }
    return result;
}

// A negative SubMesh stands for the whole mesh. Channels::Add picks sub-meshes by the same test,
// and TurnRound relies on both agreeing.
int IndexCountOf(const MeshInstance& instance) {
    int count = 0;
    for (int subMesh = 0; subMesh < instance.Mesh->SubMeshCount(); ++subMesh) {
        if (instance.SubMesh < 0 || instance.SubMesh == subMesh) count += instance.Mesh->IndexCount(subMesh);
    }
    return count;
}

struct Channels {
    std::vector<Vector3> vertices;
    std::vector<Vector3> normals;
    std::vector<Vector2> uv;
    std::vector<Color32> colors;
    std::vector<std::uint32_t> triangles;

    // Makes all the room at once: growing step by step takes longer than the work itself.
    explicit Channels(std::span<const MeshInstance> instances) {
        std::size_t indexCount = 0;
        for (const MeshInstance& instance : instances) {
            if (!instance.Mesh) throw ArgumentNullException("A mesh to combine is missing.");
            vertexCount += static_cast<std::size_t>(instance.Mesh->VertexCount());
            indexCount += static_cast<std::size_t>(IndexCountOf(instance));
        }
        vertices.reserve(vertexCount);
        triangles.reserve(indexCount);
    }

    void Add(const MeshInstance& instance) {
        const Mesh& mesh = *instance.Mesh;
        // Taken before the vertices go in: both the padding in Append and the shift in
        // AddTriangles count from here.
        first = static_cast<std::uint32_t>(vertices.size());
        for (const Vector3 vertex : mesh.Vertices()) vertices.push_back(instance.Transform.MultiplyPoint3x4(vertex));
        Append(normals, mesh.Normals(), [matrix = NormalMatrix(instance.Transform)](const Vector3& normal) {
            return matrix.MultiplyVector(normal).Normalized();
        });
        Append(uv, mesh.Uv(), std::identity());
        Append(colors, mesh.Colors(), std::identity());
        for (int subMesh = 0; subMesh < mesh.SubMeshCount(); ++subMesh) {
            if (instance.SubMesh < 0 || instance.SubMesh == subMesh) AddTriangles(mesh.Triangles(subMesh));
        }
        if (instance.Transform.Determinant() < 0) TurnRound(static_cast<std::size_t>(IndexCountOf(instance)));
    }

private:
    // A channel that some meshes lack is padded, so that the ones after it stay in line.
    template <class Value, class Change>
    void Append(std::vector<Value>& channel, const std::vector<Value>& values, const Change& change) {
        if (values.empty()) return;
        channel.reserve(vertexCount);
        // If 4 vertices came without this channel, it grows to 4 default values here, and the new
        // ones start at index 4.
        channel.resize(first);
        std::ranges::transform(values, std::back_inserter(channel), change);
    }
    void AddTriangles(const std::vector<std::uint32_t>& indices) {
        for (const std::uint32_t index : indices) triangles.push_back(first + index);
    }
    // A mirrored instance would otherwise show its inside.
    void TurnRound(std::size_t count) {
        // The instance's indices are the last ones in the list: with 12 in all and a count of 6,
        // the triangles at 6 and 9 are turned. Swapping two corners reverses the winding.
        for (std::size_t i = triangles.size() - count; i + 2 < triangles.size(); i += 3) {
            std::swap(triangles[i + 1], triangles[i + 2]);
        }
    }

    std::size_t vertexCount = 0;
    std::uint32_t first = 0;
};

}

void Mesh::Combine(std::span<const MeshInstance> instances) {
    Channels all(instances);
    for (const MeshInstance& instance : instances) all.Add(instance);
    if (IndexFormat == Engine::IndexFormat::UInt16 && all.vertices.size() > LargestUInt16Count) {
        throw ArgumentException("The combined mesh has too many vertices for 16-bit indices.");
    }
    // Reading has ended by now, so an instance may refer to this very mesh.
    Clear();
    SetVertices(std::move(all.vertices));
    SetNormals(std::move(all.normals));
    SetUv(std::move(all.uv));
    SetColors(std::move(all.colors));
    SetTriangles(std::move(all.triangles));
}

}
