#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Game/Previews/Fwd.h"

// From the interface into a picture, and from a camera into the interface.
namespace Nimb::Game {

// Takes a picture of the part of the interface that its object covers, to be shared or kept.
class RenderUIIntoTextureBehaviour : public Component {
public:
    // Smaller or larger than it is on the screen.
    Owned<Texture2D> Capture(float scale);
    // So many pixels wide, whatever the screen.
    Owned<Texture2D> CaptureWidth(int width);
    // On the screen. The size is in whole pixels.
    static Rect GetRect(const Camera& camera, const RectTransform& rectTransform, Vector2Int& size);
    static void Describe(ComponentRecord<RenderUIIntoTextureBehaviour>& record);

private:
    Camera& Viewer() const;

    // That of the canvas when there is none.
    Handle<Camera> _camera;
};

// Shows what a camera sees in the raw image of its object, as large as that is.
class RawImageFromCamera : public Component {
public:
    void OnStart() override { Reset(); }
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<RawImageFromCamera>& record);

private:
    Vector2Int CurrentSize() const;
    void Reset();

    Handle<Camera> _camera;
    Owned<RenderTexture> _renderTexture;
    Vector2Int _size;
};

// Draws the finished picture of its camera once more, through a material.
class SimplePostprocess : public Component, public IImageEffect {
public:
    void OnRenderImage(RenderTexture& source, RenderTexture* destination) override;
    static void Describe(ComponentRecord<SimplePostprocess>& record);

private:
    Handle<Material> _postprocessMaterial;
};

}
