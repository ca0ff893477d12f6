/*
 * Shows a still picture of the world while somebody holds it. The Set() that flips the toggle
 * takes the picture and fades it in; the Unset() that flips it back fades it out, and the texture
 * is let go only when the overlay has gone, since the image shows it until then.
 */
#include "Framework/Looks/Overlays/FullScreenWorldScreenShotManager.h"

#include <cmath>

#include "Base/Interface/WorldScreenShotService.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Interface/UIImage.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger fullScreenWorldScreenShotManagerLogger{"FullScreenWorldScreenShotManager"};
}

FullScreenWorldScreenShotManager::FullScreenWorldScreenShotManager(RectTransform& imageRectTransform,
                                                                   const WorldScreenShotService& worldScreenShotService)
    : _imageRectTransform(imageRectTransform),
      _worldScreenShotService(worldScreenShotService),
      _image(imageRectTransform.GetComponent<RawImage>()) {
    if (_image) _overlay.emplace(*_image, [this] { _picture.reset(); });
}

void FullScreenWorldScreenShotManager::Set() {
    // Counts before it looks for the image, so that Set() and Unset() stay balanced even without
    // one.
    if (!_toggle.Inc() || !_image) return;
    TakePicture();
    _overlay->Show(Fading::Smooth);
}

void FullScreenWorldScreenShotManager::Unset() {
    if (_toggle.Dec() && _image) _overlay->Hide(Fading::Smooth);
}

void FullScreenWorldScreenShotManager::SetBlockRaycast(bool value) {
    if (!_image) return fullScreenWorldScreenShotManagerLogger.ShouldNotBeNull("_image");
    _image->RaycastTarget = value;
}

void FullScreenWorldScreenShotManager::TakePicture() {
    const Vector2 size = _imageRectTransform.Size();
    // Rounded up, so that the picture is not smaller than the rectangle: 1080.2 by 1920 gives 1081
    // by 1920.
    _picture = _worldScreenShotService.TakeScreenShotRenderTexture(static_cast<int>(std::ceil(size.x)),
                                                                   static_cast<int>(std::ceil(size.y)));
    _image->Texture = *_picture;
}

}
