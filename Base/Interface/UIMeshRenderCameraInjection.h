#pragma once

#include "Base/Interface/UIMeshRender.h"
#include "Engine/Core/Event.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Base {

// Draws the meshes of an image right before the camera of its canvas takes its picture.
class UIMeshRenderCameraInjection : public Component, public ICameraCallbacks {
public:
    void Init(UIMeshRender& meshRender) { _source = meshRender; }
    void ForceRender();
    // Makes a texture of the size of the image.
    void ResetRenderTexture();
    // Half of what is seen of the model's space. Throws an ArgumentOutOfRangeException for an unknown mode.
    static Vector2 CalculateOrthoBoundary(EScaleMode scaleMode, float halfWidth, float halfHeight);

    void OnPreRender() override { ForceRender(); }
    void OnEnable() override;
    void OnDisable() override { _beforeDrawing.Dispose(); }

private:
    Vector2Int ImageSize() const;
    void Draw() const;
    Matrix4x4 ModelMatrix() const;

    Handle<UIMeshRender> _source;
    Owned<RenderTexture> _rt;
    Subscription _beforeDrawing;
};

}
