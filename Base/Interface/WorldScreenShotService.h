#pragma once

#include "Base/Interface/Fwd.h"
#include "Engine/Core/Object.h"
#include "Engine/Rendering/Texture.h"

namespace Nimb::Base {

// Components that have a share in the picture of the world. The first stands on the world camera's object.
struct IPostProcess {
    virtual ~IPostProcess() = default;
    virtual bool Active() const = 0;
    // Where the finished picture goes. Null is the screen.
    virtual RenderTexture* TargetTexture() const = 0;
    virtual void SetTargetTexture(RenderTexture* texture) = 0;
};
// A root of the scene that draws what lies behind the world.
struct ISkyRenderer {
    virtual ~ISkyRenderer() = default;
    virtual RenderTexture* TargetTexture() const = 0;
    virtual void SetTargetTexture(RenderTexture* texture) = 0;
    virtual void Render() = 0;
};

// Takes pictures of the world as players see it, without the interface. They are ready when the call returns.
class WorldScreenShotService : public Object {
public:
    explicit WorldScreenShotService(Camera& worldCamera) : _worldCamera(worldCamera) {}

    // As large as the screen.
    Owned<Texture2D> TakeScreenShotTexture2D() const;
    Owned<Texture2D> TakeScreenShotTexture2D(int width, int height) const;
    // Every picture has the sky in it.
    Owned<Texture2D> TakeScreenShotTexture2DWithBackground() const { return TakeScreenShotTexture2D(); }
    Owned<Texture2D> TakeScreenShotTexture2DWithBackground(int width, int height) const {
        return TakeScreenShotTexture2D(width, height);
    }
    Owned<RenderTexture> TakeScreenShotRenderTexture(int width, int height) const;
    // A temporary one, to be released by whoever asked for it.
    RenderTexture& GetRenderTexture(int width, int height, ISkyRenderer* skyRenderer) const;

    // Copy what was drawn already.
    static void TakeScreenShotTexture2D(RenderTexture& source, Texture2D& texture);
    static void TakeScreenShotRenderTexture(const RenderTexture& source, RenderTexture& texture);

private:
    void RenderWorld(RenderTexture& target) const;

    Camera& _worldCamera;
};

}
