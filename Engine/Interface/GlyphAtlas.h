#pragma once

#include "Engine/Core/Shapes.h"
#include "Engine/Interface/FontFace.h"

namespace Nimb::Engine {

// Where the picture of a letter lies.
struct AtlasGlyph {
    // Null for letters that show nothing.
    const Texture* Page = nullptr;
    Rect Uv;
    // From the pen, in pixels.
    Rect Place;
};

// Letters that have been drawn once, side by side in a few textures.
namespace GlyphAtlas {

// Begins anew once there are too many. To be called before the letters of a picture are looked up, all of them.
void Trim();
// Rises when it begins anew.
int Version();
const AtlasGlyph& Find(const FontFace& face, std::uint32_t glyph, int pixelSize);

}

}
