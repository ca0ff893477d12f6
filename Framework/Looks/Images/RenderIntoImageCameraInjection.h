#pragma once

#include <vector>

#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Draws some objects into a texture whenever the camera of its object takes a picture, as that camera sees them.
class RenderIntoImageCameraInjection : public Component, public ICameraCallbacks {
public:
    // The texture is a part of the picture, and the rectangle the whole picture seen from the texture's corner. Both in
    // pixels.
    void Initialize(const Rect& rect, SceneObject* root, RenderTexture* renderTexture, bool useZSort);
    void UpdateRenderTexture(const Rect& rect, RenderTexture* renderTexture, bool useZSort);
    void SetRenderRoot(SceneObject* root) { _root = root; }

    void OnPreRender() override;

    // By their render queues, and then from back to front where depth counts. Those without a material come last.
    static void SortRenderers(std::vector<Renderer*>& renderers, bool useZSort);

private:
    Matrix4x4 Projection() const;

    Rect _rect;
    Handle<SceneObject> _root;
    Handle<RenderTexture> _renderTexture;
    std::vector<Renderer*> _renderers;
    bool _useZSort = false;
};

}
