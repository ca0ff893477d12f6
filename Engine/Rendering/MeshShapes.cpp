/*
 * Builds the quad and the cube from one square face that is moved and turned as often as needed.
 * Each shape is made on the first call and then shared, so a change to the returned mesh shows
 * wherever it is used.
 */
#include <array>

#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

namespace {

// Two triangles over four corners that go clockwise seen from the front, with the texture upright on them.
void AddFace(std::vector<Vector3>& vertices, std::vector<Vector2>& uv, std::vector<std::uint32_t>& triangles,
             const std::array<Vector3, 4>& corners) {
    const auto first = static_cast<std::uint32_t>(vertices.size());
    vertices.insert(vertices.end(), corners.begin(), corners.end());
    uv.insert(uv.end(), {{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    // The second face of a mesh starts at vertex 4 and gets 4, 5, 6 and 4, 6, 7.
    for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) triangles.push_back(first + corner);
}

Owned<Mesh> MakeFaces(const char* name, std::span<const Quaternion> turns, Vector3 offset) {
    std::vector<Vector3> vertices;
    std::vector<Vector2> uv;
    std::vector<std::uint32_t> triangles;
    for (const Quaternion& turn : turns) {
        std::array<Vector3, 4> corners = {{{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}}};
        // The offset comes before the turn, so it pushes each face out in its own direction: half
        // a unit towards negative z ends at positive z after a turn of 180 degrees.
        for (Vector3& corner : corners) corner = turn * (corner + offset);
        AddFace(vertices, uv, triangles, corners);
    }
    auto mesh = MakeOwned<Mesh>();
    mesh->Name = name;
    mesh->SetVertices(std::move(vertices));
    mesh->SetUv(std::move(uv));
    mesh->SetTriangles(std::move(triangles));
    // Needs the vertices and triangles set above. Faces share no vertices, so the cube's 24 keep
    // its edges sharp.
    mesh->RecalculateNormals();
    return mesh;
}

}

Mesh& Mesh::Quad() {
    static const Owned<Mesh> mesh = MakeFaces("Quad", std::array{Quaternion::Identity}, {});
    return *mesh;
}

Mesh& Mesh::Cube() {
    static const Owned<Mesh> mesh =
        MakeFaces("Cube",
                  std::array{Quaternion::Identity, Quaternion::Euler(0, 90, 0), Quaternion::Euler(0, 180, 0),
                             Quaternion::Euler(0, 270, 0), Quaternion::Euler(90, 0, 0), Quaternion::Euler(-90, 0, 0)},
                  {0, 0, -0.5f});
    return *mesh;
}

}
