/*
 * Moves pictures between cameras and the interface. One component renders a camera into a
 * temporary texture and cuts out the rectangle of its object, another keeps a texture as large as
 * its raw image for a camera to draw into, and a third draws a camera's picture through a
 * material. The first redirects its camera for a single render, the second for as long as the
 * image has an area.
 */
#include "Game/Previews/Pictures/CameraPictures.h"

#include <cmath>

#include "Engine/Core/Event.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<RenderUIIntoTextureBehaviour> registeredRenderUIIntoTextureBehaviour;
const RegisterComponent<RawImageFromCamera> registeredRawImageFromCamera;
const RegisterComponent<SimplePostprocess> registeredSimplePostprocess;

// Halves to the even number.
int RoundToInt(float number) { return static_cast<int>(std::nearbyint(number)); }

}

Rect RenderUIIntoTextureBehaviour::GetRect(const Camera& camera, const RectTransform& rectTransform, Vector2Int& size) {
    const auto corners = rectTransform.WorldCorners();
    // Begun at a corner, since bounds begun at the origin would take that in as well.
    Bounds bounds{corners[0], {}};
    for (const Vector3& corner : corners) bounds = bounds.Encapsulating(corner);
    const Vector3 min = camera.WorldToScreenPoint(bounds.Min());
    const Vector3 max = camera.WorldToScreenPoint(bounds.Max());
    // Rounded down, so from 10.4 to 110.9 it is 100 wide. The corner keeps its fraction.
    size = {static_cast<int>(std::floor(max.x - min.x)), static_cast<int>(std::floor(max.y - min.y))};
    return {min.x, min.y, static_cast<float>(size.x), static_cast<float>(size.y)};
}

Camera& RenderUIIntoTextureBehaviour::Viewer() const {
    return _camera ? *_camera : *GetComponentInParent<Canvas>()->WorldCamera();
}

// Measures first to find the scale: 400 pixels on the screen, wanted as 512, give 1.28, and
// Capture rounds 400 times 1.28 back to 512. The divisor is at least 1, so that an empty rectangle
// causes no division by zero.
Owned<Texture2D> RenderUIIntoTextureBehaviour::CaptureWidth(int width) {
    Vector2Int size;
    GetRect(Viewer(), Owner().GetRectTransform(), size);
    return Capture(static_cast<float>(width) / static_cast<float>(std::max(size.x, 1)));
}

Owned<Texture2D> RenderUIIntoTextureBehaviour::Capture(float scale) {
    const Handle<Camera> camera(&Viewer());
    Vector2Int size;
    const Rect place = GetRect(*camera, Owner().GetRectTransform(), size);
    // The whole view is drawn at the new scale and then cut. At 2, a view of 1920 by 1080 becomes
    // 3840 by 2160, and a part at 100, 50 is read from 200, 100.
    RenderTexture* const screen =
        RenderTexture::GetTemporary({.Width = RoundToInt(static_cast<float>(camera->PixelWidth()) * scale),
                                     .Height = RoundToInt(static_cast<float>(camera->PixelHeight()) * scale),
                                     .DepthBits = 24});
    // Has to come before the camera is redirected, since it captures the former target to put it
    // back.
    const Subscription givenBack([screen, camera, before = camera->TargetTexture] {
        camera->TargetTexture = before;
        Graphics::SetActiveTarget(nullptr);
        RenderTexture::ReleaseTemporary(screen);
    });
    camera->TargetTexture = screen;
    camera->Render();

    const Rect read{place.x * scale, place.y * scale, place.width * scale, place.height * scale};
    auto picture = MakeOwned<Texture2D>(RoundToInt(read.width), RoundToInt(read.height));
    // ReadPixels is given no source, it reads the active target.
    Graphics::SetActiveTarget(screen);
    picture->ReadPixels(read, 0, 0);
    return picture;
}

void RenderUIIntoTextureBehaviour::Describe(ComponentRecord<RenderUIIntoTextureBehaviour>& record) {
    record.Fields<&RenderUIIntoTextureBehaviour::_camera>();
}

Vector2Int RawImageFromCamera::CurrentSize() const {
    const Vector2 size = Owner().GetRectTransform().Size();
    return {static_cast<int>(std::floor(size.x)), static_cast<int>(std::floor(size.y))};
}

void RawImageFromCamera::OnUpdate() {
    // Whole pixels are compared, so growing from 200.3 to 200.9 builds no new texture.
    if (CurrentSize() != _size) Reset();
}

// Without its texture, the camera would draw over the whole screen.
void RawImageFromCamera::OnDestroy() {
    if (_camera) _camera->SetEnabled(false);
    _renderTexture.reset();
}

// The size is remembered even without an area, so OnUpdate does not reset again until it changes.
// The camera is off in that case, as there is no texture for it to draw into.
void RawImageFromCamera::Reset() {
    _size = CurrentSize();
    RawImage& image = *GetComponent<RawImage>();
    const bool hasArea = _size.x > 0 && _size.y > 0;
    _camera->SetEnabled(hasArea);
    _renderTexture.reset();
    if (!hasArea) {
        image.Texture = Texture2D::Black();
        return;
    }
    _renderTexture =
        MakeOwned<RenderTexture>(RenderTextureDescription{.Width = _size.x, .Height = _size.y, .DepthBits = 24});
    _camera->TargetTexture = *_renderTexture;
    image.Texture = *_renderTexture;
    image.Color = Color::White;
}

void RawImageFromCamera::Describe(ComponentRecord<RawImageFromCamera>& record) {
    record.Requires<RawImage>();
    record.Fields<&RawImageFromCamera::_camera>();
}

void SimplePostprocess::OnRenderImage(RenderTexture& source, RenderTexture* destination) {
    Graphics::Blit(&source, destination, _postprocessMaterial.Get());
}

void SimplePostprocess::Describe(ComponentRecord<SimplePostprocess>& record) {
    record.Fields<&SimplePostprocess::_postprocessMaterial>();
}

}
