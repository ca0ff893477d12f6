/*
 * Builds flat hexagons for each combination of connected sides and keeps them for reuse. Both
 * kinds of mesh take their outline from CornerVertex, with the shrink ratio for plates and the
 * expand ratio for borders. Borders add a vertex in the middle of each side, where the fade can
 * differ from that at the corners.
 */
#include "World/Streaming/PlateMeshRepo.h"

#include <vector>

#include "Base/Geometry/Cell.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Game {

namespace {

constexpr int sideCount = 6;

// The side between a corner and the next one.
bool IsSideConnected(CellDirectionArray connected, int edge) {
    // Wraps round, as callers pass the neighbours of a side too: -1 becomes 5 and 6 becomes 0.
    return connected.Contains(CellDirectionUtils::FromArrayIndex((edge + sideCount) % sideCount));
}

Engine::Owned<Mesh> BuildPlate(const std::vector<Vector3>& positions, std::vector<Vector2> uvs,
                               std::vector<std::uint32_t> triangles) {
    auto mesh = MakeOwned<Mesh>();
    mesh->SetNormals(std::vector(positions.size(), Vector3::Up));
    mesh->SetVertices(positions);
    mesh->SetUv(std::move(uvs));
    mesh->SetTriangles(std::move(triangles));
    return mesh;
}

}

PlateMeshRepo::PlateMeshRepo(float scale, float shrinkRatio, float expandRatio)
    : _shrinkRatio(shrinkRatio), _expandRatio(expandRatio) {
    const float h = scale * UChunk2(CellShape::Side, CellShape::HalfLength).ToUnit2F().x * 0.5f;
    const float l = scale * UChunk2(CellShape::Side, CellShape::HalfLength).ToUnit2F().y;
    // Clockwise from above, beginning at the upper left with x to the right and z upwards. Side i
    // joins corners i and i + 1, so sides 0 and 3 run along the x axis. The fans and the side
    // lookups rely on this order.
    _corners = {Vector3{-h, 0, l}, {h, 0, l}, {2 * h, 0, 0}, {h, 0, -l}, {-h, 0, -l}, {-2 * h, 0, 0}};
    const float x = _corners[0].x * expandRatio;
    const Vector3 outer = _corners[1] + _corners[0] * (expandRatio - 1);
    const Vector3 middle = (_corners[1] + _corners[2]) * 0.5f;
    // The x of corner 0 is negative, so the first part stays below 1. With h = 1, l = √3 and an
    // expand ratio of 1, both parts are 1 - 1/2 = 0.5.
    _midEdgeUv = {1 + x / Vector2{_corners[0].z, x}.Length(), 1 - (outer - middle).Length() / outer.Length()};
}

// Defined here because deleting the owned meshes needs the complete Mesh type, which the header
// does not include.
PlateMeshRepo::~PlateMeshRepo() = default;

Mesh& PlateMeshRepo::GetPlainMesh(CellDirectionArray connected) {
    // A new combination gets an empty slot, which is filled once. The repo keeps ownership, so the
    // reference must not outlive it.
    Engine::Owned<Mesh>& mesh = _plainMeshes[connected.GetHashCode()];
    if (!mesh) mesh = BuildPlain(connected);
    return *mesh;
}

Mesh& PlateMeshRepo::GetBorderMesh(CellDirectionArray connected) {
    Engine::Owned<Mesh>& mesh = _borderMeshes[connected.GetHashCode()];
    if (!mesh) mesh = BuildBorder(connected);
    return *mesh;
}

// Along a connected side, the corner stays on the line of that side.
PlateMeshRepo::Vertex PlateMeshRepo::CornerVertex(int corner, CellDirectionArray connected, float ratio) const {
    const bool isBefore = IsSideConnected(connected, corner - 1), isAfter = IsSideConnected(connected, corner);
    if (isBefore && isAfter) return {Corner(corner), {0, 0}};
    // The weights add up to 1 when one side is connected, which keeps the corner on its line. For
    // corner 1 with side 0 connected and a ratio of 0.9, x is 0.9h - 0.1h = 0.8h, while z stays l.
    Vector3 position = Corner(corner) * ratio;
    if (isBefore) position += Corner(corner - 1) * (1 - ratio);
    if (isAfter) position += Corner(corner + 1) * (1 - ratio);
    return {position, {0, 1}};
}

PlateMeshRepo::Vertex PlateMeshRepo::MidEdgeVertex(int edge, CellDirectionArray connected) const {
    const bool isConnected = IsSideConnected(connected, edge);
    // With both neighbouring sides connected as well, the two corners of this side have a fade of
    // 0, and its middle must match them.
    const bool isInside = isConnected && IsSideConnected(connected, edge - 1) && IsSideConnected(connected, edge + 1);
    const float fade = edge % 3 == 0 ? _midEdgeUv.x : _midEdgeUv.y;
    const Vector3 middle = (Corner(edge) + Corner(edge + 1)) * 0.5f;
    return {middle * (isConnected ? 1 : _expandRatio), {0, isInside ? 0 : isConnected ? fade : 1}};
}

Engine::Owned<Mesh> PlateMeshRepo::BuildPlain(CellDirectionArray connected) const {
    std::vector<Vector3> positions;
    std::vector<Vector2> uvs;
    std::vector<std::uint32_t> triangles;
    for (int i = 0; i < sideCount; ++i) positions.push_back(CornerVertex(i, connected, _shrinkRatio).Position);
    positions.push_back(Vector3::Zero);
    const float width = 2 * _corners[1].x;
    // One texture width covers 2h, the length of a side, with its centre in the middle of the
    // plate. An unshrunk corner 2 at x = 2h thus gets u = 1.5, beyond the range of 0 to 1.
    for (const Vector3 position : positions) uvs.push_back({position.x / width + 0.5f, position.z / width + 0.5f});
    for (std::uint32_t i = 0; i < sideCount; ++i)
        triangles.insert(triangles.end(), {i, (i + 1) % sideCount, sideCount});
    return BuildPlate(positions, std::move(uvs), std::move(triangles));
}

Engine::Owned<Mesh> PlateMeshRepo::BuildBorder(CellDirectionArray connected) const {
    std::vector<Vertex> vertices;
    for (int i = 0; i < sideCount; ++i) vertices.push_back(CornerVertex(i, connected, _expandRatio));
    for (int i = 0; i < sideCount; ++i) vertices.push_back(MidEdgeVertex(i, connected));
    vertices.push_back({});
    std::vector<Vector3> positions;
    std::vector<Vector2> uvs;
    for (const Vertex& vertex : vertices) {
        positions.push_back(vertex.Position);
        uvs.push_back(vertex.Uv);
    }
    std::vector<std::uint32_t> triangles;
    // Corners are 0 to 5, side middles 6 to 11 and the centre is 12. Side 5 closes the ring with
    // the triangles 5, 11, 12 and 11, 0, 12.
    constexpr std::uint32_t middle = 2 * sideCount;
    for (std::uint32_t i = 0; i < sideCount; ++i) {
        triangles.insert(triangles.end(), {i, i + sideCount, middle});
        triangles.insert(triangles.end(), {i + sideCount, (i + 1) % sideCount, middle});
    }
    return BuildPlate(positions, std::move(uvs), std::move(triangles));
}

}
