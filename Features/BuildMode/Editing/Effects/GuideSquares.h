#pragma once

#include <span>
#include <vector>

#include "Base/Geometry/BlockCube.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// Flat squares of a metre that shine through a little.
class GuideSquares {
public:
    explicit GuideSquares(const Color& color);
    void SetColor(const Color& color) { _material.SetColor("_Color", color); }
    // In this frame.
    void Draw(std::span<const Matrix4x4> places) const;
    // Around a box of blocks, but not below. They lie outside of the faces that they share with blocks.
    static void AddSides(const BlockCube& box, const Matrix4x4& root, std::vector<Matrix4x4>& places);
    // The place of one that covers a side of a box. It is seen from without.
    static Matrix4x4 FaceOf(Vector3 center, Vector3 size, Dir3 side);
    // The same, seen from within, so that the near ones hide nothing.
    static Matrix4x4 InnerFaceOf(Vector3 center, Vector3 size, Dir3 side);

private:
    Mesh _square;
    Material _material{"Nimb/FlatTransparent"};
};

}
