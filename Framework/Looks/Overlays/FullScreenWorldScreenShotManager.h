#pragma once

#include <optional>

#include "Base/Interface/FullScreenBehaviours.h"
#include "Base/Types/ToggleInt.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Framework/Looks/Overlays/FadingOverlay.h"

namespace Nimb::Framework {

// Lays a still picture over the world, taken when the first one asks for it.
class FullScreenWorldScreenShotManager : public Object, public IFullScreenWorldScreenShot {
public:
    using Interfaces = Types<IFullScreenWorldScreenShot>;

    // The picture is as large as the rectangle, and shown by its raw image.
    FullScreenWorldScreenShotManager(RectTransform& imageRectTransform,
                                     const WorldScreenShotService& worldScreenShotService);

    void Set() override;
    void Unset() override;
    void SetBlockRaycast(bool value) override;

private:
    void TakePicture();

    RectTransform& _imageRectTransform;
    const WorldScreenShotService& _worldScreenShotService;
    Handle<RawImage> _image;
    std::optional<FadingOverlay> _overlay;
    Owned<RenderTexture> _picture;
    ToggleInt _toggle;
};

}
