/*
 * Keeps a list of the enabled canvases and fits the roots among them to their screen at two steps
 * of the frame, and also when one is enabled. Fitting sets a root's size in canvas units, its
 * scale and its place. Canvases below a root take their scale factor and camera from it, and look
 * it up through the parents at each call instead of storing it.
 */
#include "Engine/Interface/Canvas.h"

#include <algorithm>

#include "Engine/Core/Event.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/CanvasPicture.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<Canvas> registeredCanvas;

std::vector<Canvas*>& Enabled() {
    static std::vector<Canvas*> canvases;
    return canvases;
}

void FitAll() {
    for (Canvas* canvas : Canvas::Roots()) canvas->FitScreen();
}

// At its start, so that the whole frame sees the window's size, and before drawing for what was made since.
const Subscription fitAtStart = FrameLoop::On(FrameLoop::Step::Input).Subscribe(FitAll);
const Subscription fitBeforeDrawing = FrameLoop::On(FrameLoop::Step::BeforeDrawing).Subscribe(FitAll);

}

Canvas::Canvas() : _picture(std::make_unique<CanvasPicture>()) {}
// Defined here because the header only declares CanvasPicture, which unique_ptr must see whole to
// delete.
Canvas::~Canvas() = default;

Camera* Canvas::WorldCamera() const {
    const Canvas& root = RootCanvas();
    return root.RenderMode == CanvasRenderMode::ScreenSpaceOverlay ? nullptr : root._camera.Get();
}

void Canvas::SetWorldCamera(Camera* camera) { _camera = camera; }

// Climbs all the way up and keeps the last enabled canvas it met, so a disabled one in between is
// passed over.
const Canvas& Canvas::RootCanvas() const {
    const Canvas* root = this;
    for (const Transform* at = GetTransform().Parent(); at; at = at->Parent()) {
        const auto* canvas = at->GetComponent<Canvas>();
        if (canvas && canvas->IsEnabled()) root = canvas;
    }
    return *root;
}

float Canvas::ScaleFactor() const { return RootCanvas()._scaleFactor; }

Vector2 Canvas::ScreenSize() const {
    if (const Camera* camera = WorldCamera()) {
        return {static_cast<float>(camera->PixelWidth()), static_cast<float>(camera->PixelHeight())};
    }
    const Vector2Int screen = Graphics::ScreenSize();
    return {static_cast<float>(screen.x), static_cast<float>(screen.y)};
}

// At 1920 by 1080 with factor 2 the rectangle becomes 960 by 540 units; as an overlay it is scaled
// by 2 and placed at (960, 540), so one unit of the world is one pixel.
void Canvas::FitScreen() {
    if (RenderMode == CanvasRenderMode::WorldSpace) return;
    const Vector2 screen = ScreenSize();
    const auto* scaler = GetComponent<CanvasScaler>();
    _scaleFactor = scaler && scaler->IsEnabled() ? scaler->ScaleFactorFor(screen) : 1;
    RectTransform& rectangle = Rectangle();
    rectangle.SetSize(screen / _scaleFactor);

    Camera* camera = WorldCamera();
    if (!camera) {
        rectangle.SetLocalScale(Vector3::One * _scaleFactor);
        rectangle.SetPosition({screen.x / 2, screen.y / 2, 0});
        return;
    }
    const float height = screen.y / _scaleFactor;
    // One unit of the world is then one of the canvas.
    if (camera->IsOrthographic) camera->OrthographicSize = height / 2;
    // The height of the world that the camera sees at the plane. With a field of view of 60
    // degrees and distance 100 it is 2 * 100 * tan(30 degrees), about 115.5, so a canvas 540 units
    // high is scaled by about 0.214.
    const float seen =
        camera->IsOrthographic ? height : 2 * PlaneDistance * std::tan(camera->FieldOfView / 2 * DegreesToRadians);
    const Transform& place = camera->GetTransform();
    rectangle.SetPositionAndRotation(place.Position() + place.Forward() * PlaneDistance, place.Rotation());
    rectangle.SetLocalScale(Vector3::One * (seen / height));
}

void Canvas::ApplyTo(CanvasState& state) {
    // No canvas in the state yet means that this is the root. A nested one with order 9 below a
    // root with order 5 stays at 5 unless it overrides.
    const bool isRoot = state.Canvas == nullptr;
    state.Canvas = this;
    if (isRoot || OverrideSorting) state.SortingOrder = SortingOrder;
}

void Canvas::OnEnable() {
    Enabled().push_back(this);
    if (IsRootCanvas()) FitScreen();
}

void Canvas::OnDisable() { std::erase(Enabled(), this); }

std::vector<Canvas*> Canvas::Roots() {
    std::vector<Canvas*> roots;
    std::ranges::copy_if(Enabled(), std::back_inserter(roots),
                         [](const Canvas* canvas) { return canvas->IsRootCanvas(); });
    return roots;
}

void Canvas::Describe(ComponentRecord<Canvas>& record) {
    using Self = Canvas;
    record.Requires<RectTransform>();
    record.Fields<&Self::RenderMode>();
    record.Field("WorldCamera", &Self::_camera);
    record.Fields<&Self::PlaneDistance, &Self::OverrideSorting, &Self::SortingOrder>();
}

}
