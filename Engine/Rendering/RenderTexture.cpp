/*
 * Hands out render textures for short use and takes them back into a pool, so that users need not
 * create one each frame. GetTemporary gives ownership to the caller until ReleaseTemporary, and
 * TrimTemporaries ages and frees what lies unused.
 */
#include "Engine/Rendering/RenderTexture.h"

#include <algorithm>
#include <vector>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

namespace {

constexpr int FramesUntilFreed = 10;

struct FreeTexture {
    Owned<RenderTexture> texture;
    int frames = 0;
};

std::vector<FreeTexture>& FreeTextures() {
    static std::vector<FreeTexture> textures;
    return textures;
}

}

RenderTexture::RenderTexture(const RenderTextureDescription& description)
    : Texture(description.Width, description.Height), _description(description) {
    if (_width <= 0 || _height <= 0) throw ArgumentOutOfRangeException("A render texture needs a size above zero.");
    Wrap = WrapMode::Clamp;
}

RenderTexture* RenderTexture::GetTemporary(const RenderTextureDescription& description, FilterMode filter) {
    auto& free = FreeTextures();
    // The whole description has to match, depth bits included, so 16 and 24 do not share a
    // texture.
    const auto fits = [&](const FreeTexture& entry) { return entry.texture->Description() == description; };
    const auto found = std::ranges::find_if(free, fits);
    RenderTexture* texture = nullptr;
    if (found != free.end()) {
        // Released before the erase, which would destroy the texture otherwise.
        texture = found->texture.release();
        free.erase(found);
    } else {
        texture = new RenderTexture(description);
    }
    texture->Filter = filter;
    texture->Wrap = WrapMode::Clamp;
    return texture;
}

void RenderTexture::ReleaseTemporary(RenderTexture* texture) {
    if (texture) FreeTextures().push_back({Owned<RenderTexture>(texture)});
}

void RenderTexture::TrimTemporaries() {
    // A texture lasts ten calls after its release and goes at the eleventh, where its count passes
    // 10.
    std::erase_if(FreeTextures(), [](FreeTexture& entry) { return ++entry.frames > FramesUntilFreed; });
}

}
