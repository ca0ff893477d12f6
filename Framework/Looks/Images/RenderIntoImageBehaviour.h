#pragma once

#include "Engine/Rendering/Material.h"
#include "Framework/Looks/Images/RenderIntoImageCameraInjection.h"

namespace Nimb::Framework {

// Shows objects of the scene in the raw image of its object, at the place where the camera of the interface sees them.
class RenderIntoImageBehaviour : public Component {
public:
    void SetRenderRoot(SceneObject& root);
    // The whole picture of the camera as seen from the lower left corner of the rectangle, and the size of the latter.
    static Rect GetViewportRect(const Camera& camera, const RectTransform& rectTransform, Vector2Int& size);

    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<RenderIntoImageBehaviour>& record);

private:
    void MakeTexture();

    Handle<Camera> _uiCamera;
    Handle<SceneObject> _renderRoot;
    // Each image has a copy of its own.
    Handle<Material> _imageMaterial;
    Owned<Material> _ownMaterial;
    bool _useZSort = false;
    Owned<RenderTexture> _renderTexture;
    Handle<RawImage> _rawImage;
    Rect _rect;
    Vector2Int _size;
    Handle<RenderIntoImageCameraInjection> _cameraInjection;
};

}
