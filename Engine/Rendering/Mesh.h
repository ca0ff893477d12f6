#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "Engine/Core/Color.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Rendering/Fwd.h"
#include "Engine/Rendering/GpuResource.h"

namespace Nimb::Engine {

enum class IndexFormat { UInt16, UInt32 };

// Up to four bones move a vertex; the weights add up to one.
struct BoneWeight {
    std::uint8_t Bones[4] = {};
    float Weights[4] = {1, 0, 0, 0};
};

// One mesh of a combination, or one of its sub-meshes, with its place in the result.
struct MeshInstance {
    const Engine::Mesh* Mesh = nullptr;
    Matrix4x4 Transform = Matrix4x4::Identity;
    int SubMesh = -1;
};

// Triangles whose front is clockwise. Channels other than the positions may be empty.
class Mesh final : public Asset {
public:
    // What combined meshes are refused above with 16-bit indices.
    static constexpr int LargestUInt16Count = 65536;

    Engine::IndexFormat IndexFormat = Engine::IndexFormat::UInt16;
    // From the mesh's space into that of each bone.
    std::vector<Matrix4x4> BindPoses;
    // What cameras cull by; kept by SetVertices, and free to be changed after it.
    Engine::Bounds Bounds;

    // These raise an error once the mesh was made non-readable.
    const std::vector<Vector3>& Vertices() const { return Readable()._vertices; }
    const std::vector<Vector3>& Normals() const { return Readable()._normals; }
    const std::vector<Vector2>& Uv() const { return Readable()._uv; }
    const std::vector<Color32>& Colors() const { return Readable()._colors; }
    const std::vector<BoneWeight>& BoneWeights() const { return Readable()._boneWeights; }
    const std::vector<std::uint32_t>& Triangles(int subMesh) const;

    // The device fills shorter channels with zeros and leaves out what longer ones have too much.
    void SetVertices(std::vector<Vector3> vertices);
    void SetNormals(std::vector<Vector3> normals);
    void SetUv(std::vector<Vector2> uv);
    void SetColors(std::vector<Color32> colors);
    void SetBoneWeights(std::vector<BoneWeight> weights);
    void SetTriangles(std::vector<std::uint32_t> triangles, int subMesh = 0);
    void SetSubMeshCount(int count);
    // From the faces around each vertex.
    void RecalculateNormals();
    void RecalculateBounds();
    void Clear();

    // Makes this mesh one sub-mesh of all the instances. Normals, texture coordinates and colours are kept when any of
    // them has some.
    void Combine(std::span<const MeshInstance> instances);

    int VertexCount() const { return _vertexCount; }
    int SubMeshCount() const { return static_cast<int>(_triangles.size()); }
    int IndexCount(int subMesh) const { return _indexCounts.at(static_cast<std::size_t>(subMesh)); }

    bool IsReadable() const { return _isReadable; }
    // Hands the data over to the graphics card and frees the memory; the counts and bounds stay.
    void MakeNonReadable();

    int Version() const { return _version; }
    // For the graphics device only.
    mutable GpuSlot Gpu;

    // One metre in size around the origin.
    static Mesh& Cube();
    // One metre in size in the XY plane, visible from -Z.
    static Mesh& Quad();

private:
    const Mesh& Readable() const;
    template <class Value>
    void Set(std::vector<Value>& channel, std::vector<Value> values);

    std::vector<Vector3> _vertices;
    std::vector<Vector3> _normals;
    std::vector<Vector2> _uv;
    std::vector<Color32> _colors;
    std::vector<BoneWeight> _boneWeights;
    std::vector<std::vector<std::uint32_t>> _triangles = {{}};
    std::vector<int> _indexCounts = {0};
    int _vertexCount = 0;
    bool _isReadable = true;
    int _version = 1;
};

}
