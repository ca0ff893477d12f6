/*
 * Finds the graphics of one canvas that lie under a finger. The screen position becomes a ray from
 * the event camera, and each graphic that takes fingers, is not clipped away there and reports a
 * hit is added with its order and depth.
 */
#include "Engine/Interface/GraphicRaycaster.h"

#include <ranges>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<GraphicRaycaster> registeredGraphicRaycaster;

// Overlays lie in front of all that cameras draw, whatever the orders.
constexpr int OverlayOrder = 1 << 20;

}

// The canvas's own camera goes first. Without one, a root in world space takes the first camera
// that sees this layer; other canvases get null.
Camera* GraphicRaycaster::EventCamera() const {
    const auto* canvas = GetComponent<Canvas>();
    if (!canvas) return nullptr;
    if (Camera* camera = canvas->WorldCamera()) return camera;
    if (canvas->RootCanvas().RenderMode != CanvasRenderMode::WorldSpace) return nullptr;
    for (Camera* camera : Camera::All()) {
        if (camera->SeesLayer(Owner().Layer)) return camera;
    }
    return nullptr;
}

void GraphicRaycaster::Raycast(Vector2 position, std::vector<RaycastResult>& hits) {
    const auto* canvas = GetComponent<Canvas>();
    if (!canvas || !canvas->IsEnabled()) return;
    const Canvas& root = canvas->RootCanvas();
    const Camera* camera = EventCamera();
    const Ray ray = ScreenPointToRay(camera, position);
    // Clips are tested on the plane of the root canvas, but hits on the plane of each graphic,
    // since that may be tilted against the root.
    const Vector2 onCanvas = PointOnPlane(root.GetTransform(), ray);
    const int depth = FindDepth(root, camera);
    const int base = root.RenderMode == CanvasRenderMode::ScreenSpaceOverlay ? OverlayOrder : 0;
    // Backwards, so that graphics placed later are added to the hits earlier.
    for (const PlacedGraphic& placed : PlaceOwnGraphics(*canvas) | std::views::reverse) {
        const Graphic& graphic = *placed.Graphic;
        if (!graphic.RaycastTarget || !placed.BlocksRaycasts) continue;
        if (placed.Clip && graphic.Maskable && !placed.Clip->Contains(onCanvas)) continue;
        if (!graphic.IsHit(PointOnPlane(graphic.GetTransform(), ray))) continue;
        hits.push_back({graphic.Owner(), *this, base + placed.SortingOrder, depth});
    }
}

void GraphicRaycaster::Describe(ComponentRecord<GraphicRaycaster>& record) { record.Requires<Canvas>(); }

}
