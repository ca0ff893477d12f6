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

Subscription Redirect(Camera& camera, RenderTexture& target) {
    const auto before = std::exchange(camera.TargetTexture, Handle(&target));
    return Subscription([&camera, before] { camera.TargetTexture = before; });
}

void Release(const WorldScreenShotService::Picture& picture) {
    if (picture.IsTemporary) RenderTexture::ReleaseTemporary(picture.Texture);
}

}

Owned<Texture2D> WorldScreenShotService::TakeScreenShotTexture2D() const {
    const Vector2Int screen = Graphics::ScreenSize();
    return TakeScreenShotTexture2D(screen.x, screen.y);
}

Owned<Texture2D> WorldScreenShotService::TakeScreenShotTexture2D(int width, int height) const {
    const Picture picture = GetRenderTexture(width, height, SceneUtils::FindRootObjectOfType<ISkyRenderer>());
    auto texture = MakeOwned<Texture2D>(picture.Texture->Width(), picture.Texture->Height());
    TakeScreenShotTexture2D(*picture.Texture, *texture);
    Release(picture);
    return texture;
}

Owned<RenderTexture> WorldScreenShotService::TakeScreenShotRenderTexture(int width, int height) const {
    const Picture picture = GetRenderTexture(width, height, SceneUtils::FindRootObjectOfType<ISkyRenderer>());
    auto texture = MakeOwned<RenderTexture>(
        RenderTextureDescription{.Width = picture.Texture->Width(), .Height = picture.Texture->Height()});
    texture->Filter = FilterMode::Point;
    TakeScreenShotRenderTexture(*picture.Texture, *texture);
    Release(picture);
    return texture;
}

void WorldScreenShotService::TakeScreenShotTexture2D(RenderTexture& source, Texture2D& texture) {
    Graphics::SetActiveTarget(&source);
    const Subscription clear([] { Graphics::SetActiveTarget(nullptr); });
    texture.ReadPixels({0, 0, static_cast<float>(texture.Width()), static_cast<float>(texture.Height())}, 0, 0);
}

void WorldScreenShotService::TakeScreenShotRenderTexture(const RenderTexture& source, RenderTexture& texture) {
    Graphics::Blit(&source, &texture);
    Graphics::SetActiveTarget(nullptr);
}

WorldScreenShotService::Picture WorldScreenShotService::GetRenderTexture(int width, int height,
                                                                         ISkyRenderer* skyRenderer) const {
    auto* postProcess = _worldCamera.GetComponent<IPostProcess>();
    if (postProcess && !postProcess->Active()) postProcess = nullptr;
    if (!skyRenderer && postProcess) {
        _worldCamera.Render();
        return {postProcess->LastTempRenderTarget(), false};
    }
    RenderTexture& target =
        *RenderTexture::GetTemporary(RenderTextureDescription{.Width = width, .Height = height, .DepthBits = 24});
    if (skyRenderer) {
        const Subscription redirection = Redirect(*skyRenderer, target);
        skyRenderer->Render();
    }
    RenderWorld(target, postProcess);
    return {&target, true};
}

void WorldScreenShotService::RenderWorld(RenderTexture& target, IPostProcess* postProcess) const {
    const Subscription redirection = postProcess ? Redirect(*postProcess, target) : Redirect(_worldCamera, target);
    _worldCamera.Render();
}

}
