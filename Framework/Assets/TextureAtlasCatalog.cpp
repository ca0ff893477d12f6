#include "Framework/Assets/TextureAtlasCatalog.h"

#include <fmt/format.h>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Framework {

namespace {
const RegisterSettings<TextureAtlasCatalog> registeredTextureAtlasCatalog;
}

Vector4 TextureAtlasCatalog::GetUV4(int index) const {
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
    record.Field("Atlas", &TextureAtlasCatalog::Atlas);
    record.Field("Rects", &TextureAtlasCatalog::Rects);
}

void TextureAtlasVariant::Describe(Record<TextureAtlasVariant>& record) {
    record.Field("TextureAtlas", &TextureAtlasVariant::TextureAtlas);
    record.Field("TextureAtlasIndex", &TextureAtlasVariant::TextureAtlasIndex);
}

}
