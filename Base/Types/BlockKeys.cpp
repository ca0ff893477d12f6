/*
 * Turns a block colour into texture coordinates by way of its palette index.
 */
#include "Base/Types/BlockKeys.h"

#include "Engine/Core/Vector.h"

namespace Nimb::Base {

Vector2 BlockColorKey::GetUv() const {
    const int index = GetPaletteIndex();
    const auto center = [](int texel) { return (static_cast<float>(texel) + 0.5F) / PaletteSize; };
    // Colour 3 has index 65027, thus column 3 and row 254: u is 3.5 / 256, and v is 1 - 254.5 /
    // 256, as rows count from the other end.
    return {center(index % PaletteSize), 1 - center(index / PaletteSize)};
}

}
