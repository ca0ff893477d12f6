#pragma once

#include <cstdint>

#include "Base/Types/Flags.h"
#include "Base/Types/ObjectStackFlag.h"
#include "Engine/Rendering/RenderTexture.h"
#include "World/Graphics/Fwd.h"

// The steps that turn what a camera has drawn into the picture that players see.
namespace Nimb::Game {

enum class PostProcessType { Blur = 0, Bloom = 1, SimpleEffect = 2, PostTransparent = 3, SSOutline = 4 };

enum class PostProcessMask : std::uint8_t {
    None = 0,
    Blur = 1,
    Bloom = 2,
    SimpleEffect = 4,
    PostTransparent = 8,
    SSOutline = 16,
    All = 255,
};

constexpr bool Contains(PostProcessMask mask, PostProcessType type) {
    return static_cast<int>(mask) >> static_cast<int>(type) & 1;
}

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::PostProcessMask> = true;

namespace Nimb::Game {

// A step implements one or more of the interfaces below as well.
struct IPostProcess {
    virtual ~IPostProcess() = default;
};

// Returns the next texture: the source itself, or a temporary one in exchange for it.
struct IPostProcessCommand {
    virtual ~IPostProcessCommand() = default;
    virtual RenderTexture* ApplyCommand(RenderTexture* source) = 0;
};

// What the camera draws into.
using RenderTargetSetting = RenderTextureDescription;
struct IPostProcessSetting {
    virtual ~IPostProcessSetting() = default;
    virtual RenderTargetSetting ApplySettings(RenderTargetSetting setting) = 0;
};

struct IPostProcessPreRender {
    virtual ~IPostProcessPreRender() = default;
    virtual void ApplyPreRender(Camera& camera) = 0;
};

// Which steps may run, by whoever asked last.
class PostProcessFlag : public Object {
public:
    void Set(const FlagOwner& key, PostProcessMask mask) { _flag.Set(key, mask); }
    bool Unset(const FlagOwner& key) { return _flag.Unset(key); }
    PostProcessMask Peek() const { return _flag.Peek().value_or(PostProcessMask::All); }

private:
    ObjectStackFlag<PostProcessMask> _flag;
};

}
