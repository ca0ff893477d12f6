/*
 * Gives the place of a picture within an atlas as a vector of x, y, width and height, one at a
 * time or all in one native array. GetUV4 holds the range check, and both the baking and the
 * variants that use an atlas go through it.
 */
#include "Framework/Assets/TextureAtlasCatalog.h"

#include <fmt/format.h>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Framework {

namespace {
const RegisterSettings<TextureAtlasCatalog> registeredTextureAtlasCatalog;
}

Vector4 TextureAtlasCatalog::GetUV4(int index) const {
    // As an unsigned number a negative index is larger than any list, so the one check below
    // covers it too.
    const auto place = static_cast<std::size_t>(index);
    if (place >= Rects.size())
        throw IndexOutOfRangeException(fmt::format("The atlas {} has no picture {}.", Name, index));
    const Rect& rect = Rects[place];
    return {rect.x, rect.y, rect.width, rect.height};
}

NativeArray<Vector4> TextureAtlasCatalog::BakeUV4NativeArray(Allocator allocator) const {
    NativeArray<Vector4> all(static_cast<int>(Rects.size()), allocator);
    for (int i = 0; i < all.Length(); ++i) all[i] = GetUV4(i);
    return all;
}

void TextureAtlasCatalog::Describe(Record<TextureAtlasCatalog>& record) {
    using Self = TextureAtlasCatalog;
    record.Field("Atlas", &Self::Atlas);
    record.Field("Rects", &Self::Rects);
}

void TextureAtlasVariant::Describe(Record<TextureAtlasVariant>& record) {
    using Self = TextureAtlasVariant;
    record.Field("TextureAtlas", &Self::TextureAtlas);
    record.Field("TextureAtlasIndex", &Self::TextureAtlasIndex);
}

}
