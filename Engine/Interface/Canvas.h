#pragma once

#include <memory>

#include "Engine/Interface/CanvasPart.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

class CanvasPicture;

enum class CanvasRenderMode {
    // Directly on the screen, in front of all that cameras draw.
    ScreenSpaceOverlay,
    // Fills the view of its camera.
    ScreenSpaceCamera,
    // Stands in the world like any other object.
    WorldSpace,
};

// Shows the graphics below its object. One without another canvas above it is a root; the others belong to theirs, and
// may have a sorting order of their own.
class Canvas : public Component, public ICanvasPart {
public:
    Canvas();
    ~Canvas() override;

    CanvasRenderMode RenderMode = CanvasRenderMode::ScreenSpaceOverlay;
    // In front of the camera.
    float PlaneDistance = 100;
    // Only for canvases below another one; roots always sort by their order.
    bool OverrideSorting = false;
    int SortingOrder = 0;

    // Of the root canvas. Null for an overlay, and for a canvas in the world that all cameras see.
    Camera* WorldCamera() const;
    void SetWorldCamera(Camera* camera);

    const Canvas& RootCanvas() const;
    bool IsRootCanvas() const { return &RootCanvas() == this; }
    RectTransform& Rectangle() const { return Owner().GetRectTransform(); }
    // How many pixels of the screen one unit of the root canvas takes.
    float ScaleFactor() const;
    // Makes a root canvas fill its screen, as every frame does by itself.
    void FitScreen();

    void ApplyTo(CanvasState& state) override;
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<Canvas>& record);

    // Active and enabled ones without another canvas above them.
    static std::vector<Canvas*> Roots();
    // What it is drawn with; kept from frame to frame.
    CanvasPicture& Picture() { return *_picture; }

private:
    Vector2 ScreenSize() const;

    Handle<Camera> _camera;
    float _scaleFactor = 1;
    std::unique_ptr<CanvasPicture> _picture;
};

}
