/*
 * Draws the world into a temporary render texture, copies the picture into a texture that the
 * caller owns and hands the temporary back. The sky, if the scene has one, is drawn first and the
 * world camera after it, both into the same target. Each drawer is pointed at that target only
 * while it draws; a Subscription puts the earlier target back when its scope ends.
 */
#include "Base/Interface/WorldScreenShotService.h"

#include "Base/Scenes/SceneUtils.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Base {

namespace {

// Lets a camera or something like it draw elsewhere for as long as it lives.
template <class Drawer>
Subscription Redirect(Drawer& drawer, RenderTexture& target) {
    RenderTexture* before = drawer.TargetTexture();
    drawer.SetTargetTexture(&target);
    return Subscription([&drawer, before] { drawer.SetTargetTexture(before); });
}

// The camera keeps its target in a plain member, which the template above cannot use. For a Camera
// this overload wins, as an exact match that is no template.
Subscription Redirect(Camera& camera, RenderTexture& target) {
    const auto before = std::exchange(camera.TargetTexture, Handle(&target));
    return Subscription([&camera, before] { camera.TargetTexture = before; });
}

}

Owned<Texture2D> WorldScreenShotService::TakeScreenShotTexture2D() const {
    const Vector2Int screen = Graphics::ScreenSize();
    return TakeScreenShotTexture2D(screen.x, screen.y);
}

Owned<Texture2D> WorldScreenShotService::TakeScreenShotTexture2D(int width, int height) const {
    RenderTexture& picture = GetRenderTexture(width, height, SceneUtils::FindRootObjectOfType<ISkyRenderer>());
    auto texture = MakeOwned<Texture2D>(width, height);
    TakeScreenShotTexture2D(picture, *texture);
    RenderTexture::ReleaseTemporary(&picture);
    return texture;
}

Owned<RenderTexture> WorldScreenShotService::TakeScreenShotRenderTexture(int width, int height) const {
    RenderTexture& picture = GetRenderTexture(width, height, SceneUtils::FindRootObjectOfType<ISkyRenderer>());
    auto texture = MakeOwned<RenderTexture>(RenderTextureDescription{.Width = width, .Height = height});
    texture->Filter = FilterMode::Point;
    TakeScreenShotRenderTexture(picture, *texture);
    RenderTexture::ReleaseTemporary(&picture);
    return texture;
}

void WorldScreenShotService::TakeScreenShotTexture2D(RenderTexture& source, Texture2D& texture) {
    Graphics::SetActiveTarget(&source);
    // ReadPixels is given no source, so the active target must be set first. This resets it on
    // every way out, to null and not to whatever was active before.
    const Subscription clear([] { Graphics::SetActiveTarget(nullptr); });
    texture.ReadPixels({0, 0, static_cast<float>(texture.Width()), static_cast<float>(texture.Height())}, 0, 0);
}

void WorldScreenShotService::TakeScreenShotRenderTexture(const RenderTexture& source, RenderTexture& texture) {
    Graphics::Blit(&source, &texture);
    Graphics::SetActiveTarget(nullptr);
}

RenderTexture& WorldScreenShotService::GetRenderTexture(int width, int height, ISkyRenderer* skyRenderer) const {
    RenderTexture& target =
        *RenderTexture::GetTemporary(RenderTextureDescription{.Width = width, .Height = height, .DepthBits = 24});
    if (skyRenderer) {
        // Lives only inside this block, so the sky has its own target back before the world is
        // drawn.
        const Subscription redirection = Redirect(*skyRenderer, target);
        skyRenderer->Render();
    }
    RenderWorld(target);
    return target;
}

void WorldScreenShotService::RenderWorld(RenderTexture& target) const {
    auto* postProcess = _worldCamera.GetComponent<IPostProcess>();
    const bool isActive = postProcess && postProcess->Active();
    // An active post process delivers the finished picture, so it gets the target and the camera
    // keeps its own. Without one, or with an inactive one, the camera draws straight into the
    // target.
    const Subscription redirection = isActive ? Redirect(*postProcess, target) : Redirect(_worldCamera, target);
    _worldCamera.Render();
}

}
