#pragma once

#include "Engine/Rendering/Texture.h"

namespace Nimb::Engine {

enum class RenderTextureFormat {
    Argb32 = 0,
    ArgbHalf = 2,
    // Three small floating-point numbers without alpha.
    Rgb111110Float = 22,
    // Only depth, which shaders compare with.
    Shadow,
};

struct RenderTextureDescription {
    int Width = 0;
    int Height = 0;
    // None at 0. Any other value gives 24 bits and a stencil of 8.
    int DepthBits = 0;
    RenderTextureFormat Format = RenderTextureFormat::Argb32;

    bool operator==(const RenderTextureDescription&) const = default;
};

// A texture that cameras and command lists draw into.
class RenderTexture final : public Texture {
public:
    explicit RenderTexture(const RenderTextureDescription& description);

    const RenderTextureDescription& Description() const { return _description; }

    // Holds whatever its last user left in it. Goes back by ReleaseTemporary, which takes null as well.
    static RenderTexture* GetTemporary(const RenderTextureDescription& description,
                                       FilterMode filter = FilterMode::Bilinear);
    static void ReleaseTemporary(RenderTexture* texture);
    // Frees what nobody has taken for some frames.
    static void TrimTemporaries();

private:
    RenderTextureDescription _description;
};

}
