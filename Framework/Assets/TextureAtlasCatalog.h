#pragma once

#include <string>
#include <vector>

#include "Engine/Jobs/NativeArray.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Texture.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Framework {

// Many small pictures in one texture, so that what shows them can be drawn at once.
class TextureAtlasCatalog : public Asset {
public:
    Handle<Texture> Atlas;
    // Parts of the whole, from its lower left corner.
    std::vector<Rect> Rects;

    // Lower left corner and size. Throws an IndexOutOfRangeException.
    Vector4 GetUV4(int index) const;
    // The same of all, for jobs on other threads. The caller disposes of it.
    NativeArray<Vector4> BakeUV4NativeArray(Allocator allocator) const;

    static void Describe(Record<TextureAtlasCatalog>& record);
};

// One picture of an atlas, or a texture of its own without one.
struct TextureAtlasVariant {
    Handle<TextureAtlasCatalog> TextureAtlas;
    int TextureAtlasIndex = 0;

    bool UseTextureAtlas() const { return TextureAtlas != nullptr; }
    Vector4 GetUv4() const { return UseTextureAtlas() ? TextureAtlas->GetUV4(TextureAtlasIndex) : Vector4{0, 0, 1, 1}; }

    static void Describe(Record<TextureAtlasVariant>& record);
};

}
