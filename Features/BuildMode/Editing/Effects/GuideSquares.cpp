/*
 * Draws flat squares in a single instanced call and works out the matrices that lay them on the
 * sides of boxes. Callers gather places with FaceOf, InnerFaceOf or AddSides, multiply in the root
 * themselves except with AddSides, and pass the result to Draw.
 */
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"

#include <cmath>

#include "Base/Numbers/Vectors.h"
#include "Base/Scenes/MeshUtils.h"
#include "Engine/Rendering/Graphics.h"

namespace Nimb::Game {

GuideSquares::GuideSquares(const Color& color) {
    auto [vertices, indices] = MeshUtils::CreateQuadMeshChannels(1);
    MeshUtils::SetQuadVertex({-0.5f, -0.5f}, {1, 1}, vertices, indices, 0);
    _square.SetVertices(std::move(vertices));
    _square.SetTriangles(std::move(indices));
    _material.EnableInstancing = true;
    SetColor(color);
}

void GuideSquares::Draw(std::span<const Matrix4x4> places) const {
    Graphics::DrawMeshInstanced(_square, _material, places);
}

void GuideSquares::AddSides(const BlockCube& box, const Matrix4x4& root, std::vector<Matrix4x4>& places) {
    // Shared by two opposite sides, so each square lies 0.02 outside of its face.
    constexpr Vector3 margin{0.04f, 0.04f, 0.04f};
    const Vector3 size = ToFloat(box.Size.ToUnit()) + margin;
    for (const Dir3 side : {Dir3::Forward, Dir3::Back, Dir3::Left, Dir3::Right, Dir3::Up}) {
        places.push_back(root * FaceOf(box.Center(), size, side));
    }
}

Matrix4x4 GuideSquares::FaceOf(Vector3 center, Vector3 size, Dir3 side) {
    const Quaternion rotation = GetRotationFromUp(side);
    // The square lies in its own x-z plane, so the size is turned into its frame. Turning can flip
    // signs, hence the abs below. The right side of a box of 4 by 2 by 6 measures 2 by 6; the 4
    // ends up in y and is dropped.
    const Vector3 extent = rotation.Inverse() * size;
    return Matrix4x4::TRS(center + ToFloat(ToUnit(side)) * size * 0.5f, rotation,
                          {std::abs(extent.x), 1, std::abs(extent.z)});
}

Matrix4x4 GuideSquares::InnerFaceOf(Vector3 center, Vector3 size, Dir3 side) {
    // Takes the box next door and its face that looks back. For a width of 10 around 5, the
    // neighbour's centre is 15 and its near face lies at 10, just on the side wanted.
    return FaceOf(center + ToFloat(ToUnit(side)) * size, size, Invert(side));
}

}
