/*
 * Gives a raw image a render texture as large as the image is on the screen, and hands texture,
 * viewport and render root to a component that it adds to the UI camera. Each late update measures
 * the image again and replaces the texture once it has moved or changed size. _cameraInjection
 * also tells whether enabling went through, so late updates do nothing while it is empty.
 */
#include "Framework/Looks/Images/RenderIntoImageBehaviour.h"

#include <cmath>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIImage.h"

namespace Nimb::Framework {

void RenderIntoImageBehaviour::SetRenderRoot(SceneObject& root) {
    _renderRoot = root;
    if (_cameraInjection) _cameraInjection->SetRenderRoot(&root);
}

// For an image from (200, 100) to (500, 300) on a camera of 1920 by 1080, size becomes 300 by 200
// and the result is (-200, -100, 1920, 1080): the whole screen, shifted so that the image's lower
// left corner falls on the origin.
Rect RenderIntoImageBehaviour::GetViewportRect(const Camera& camera, const RectTransform& rectTransform,
                                               Vector2Int& size) {
    const auto corners = rectTransform.WorldCorners();
    // Starts at a corner, because a box begun at zero would take in the world origin too.
    Bounds bounds{corners[0], {}};
    for (const Vector3& corner : corners) bounds = bounds.Encapsulating(corner);
    const Vector3 min = camera.WorldToScreenPoint(bounds.Min());
    const Vector3 max = camera.WorldToScreenPoint(bounds.Max());
    size = {static_cast<int>(std::floor(max.x - min.x)), static_cast<int>(std::floor(max.y - min.y))};
    return {-min.x, -min.y, static_cast<float>(camera.PixelWidth()), static_cast<float>(camera.PixelHeight())};
}

void RenderIntoImageBehaviour::OnEnable() {
    const auto* canvas = GetComponentInParent<Canvas>();
    _uiCamera = canvas ? canvas->WorldCamera() : nullptr;
    _rawImage = GetComponent<RawImage>();
    if (!_uiCamera) return;
    _rect = GetViewportRect(*_uiCamera, _rawImage->Rectangle(), _size);
    // A copy, so that changes made to it leave the shared material alone.
    if (_imageMaterial) _ownMaterial = MakeOwned<Material>(*_imageMaterial);
    _rawImage->Material = _ownMaterial.get();
    MakeTexture();
    _cameraInjection = _uiCamera->Owner().AddComponent<RenderIntoImageCameraInjection>();
    _cameraInjection->Initialize(_rect, _renderRoot.Get(), _renderTexture.get(), _useZSort);
}

void RenderIntoImageBehaviour::MakeTexture() {
    _renderTexture.reset();
    // Nothing is drawn until the image has an area again.
    if (_size.x <= 0 || _size.y <= 0) return;
    _renderTexture =
        MakeOwned<RenderTexture>(RenderTextureDescription{.Width = _size.x, .Height = _size.y, .DepthBits = 24});
    _rawImage->Texture = *_renderTexture;
}

void RenderIntoImageBehaviour::OnLateUpdate() {
    if (!_cameraInjection) return;
    Vector2Int size;
    const Rect rect = GetViewportRect(*_uiCamera, _rawImage->Rectangle(), size);
    const Vector2 moved{rect.x - _rect.x, rect.y - _rect.y};
    // A shift of (0.6, 0.6) has the squared length 0.72 and is ignored; (0.8, 0.7) has 1.13 and is
    // not. _rect keeps the last accepted place, so small steps add up until they count.
    if (size == _size && moved.SquaredLength() < 1) return;
    _rect = rect;
    _size = size;
    MakeTexture();
    _cameraInjection->UpdateRenderTexture(_rect, _renderTexture.get(), _useZSort);
}

void RenderIntoImageBehaviour::OnDisable() {
    Destroy(_cameraInjection.Get());
    _cameraInjection = nullptr;
    _renderTexture.reset();
    _ownMaterial.reset();
}

void RenderIntoImageBehaviour::Describe(ComponentRecord<RenderIntoImageBehaviour>& record) {
    using Self = RenderIntoImageBehaviour;
    record.Requires<RawImage>();
    record.Fields<&Self::_renderRoot, &Self::_imageMaterial, &Self::_useZSort>();
}

namespace {
const RegisterComponent<RenderIntoImageBehaviour> registeredRenderIntoImageBehaviour;
}

}
