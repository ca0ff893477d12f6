#pragma once

#include <span>

#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// Flat squares of a metre that shine through a little.
class GuideSquares {
public:
    explicit GuideSquares(const Color& color);
    // In this frame.
    void Draw(std::span<const Matrix4x4> places) const;

private:
    Mesh _square;
    Material _material{"Nimb/FlatTransparent"};
};

}
