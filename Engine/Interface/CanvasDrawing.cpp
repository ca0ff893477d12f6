/*
 * Before a camera culls, fills its two command lists with the canvases it has to show: one list
 * for those it sees itself, drawn after transparent things, and one for overlays, drawn after
 * everything. The lists are added to a camera once and afterwards only emptied and filled again.
 * Each canvas updates its picture just before that is added to a list.
 */
#include <algorithm>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasPicture.h"
#include "Engine/Interface/GlyphAtlas.h"
#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {

namespace {

// What a camera draws of the interface.
struct CameraLists {
    Handle<Camera> Target;
    Owned<DrawCommandList> Canvases;
    Owned<DrawCommandList> Overlays;
};

CameraLists& ListsOf(Camera& camera) {
    static std::vector<CameraLists> all;
    // Forgets cameras that are gone. The reference given back holds only until the next call,
    // which may move the entries.
    std::erase_if(all, [](const CameraLists& lists) { return !lists.Target; });
    const auto found = std::ranges::find(all, &camera, [](const CameraLists& lists) { return lists.Target.Get(); });
    if (found != all.end()) return *found;
    all.push_back({camera, MakeOwned<DrawCommandList>("Canvases"), MakeOwned<DrawCommandList>("Overlays")});
    camera.AddCommandList(CameraEvent::AfterTransparent, *all.back().Canvases);
    camera.AddCommandList(CameraEvent::AfterEverything, *all.back().Overlays);
    return all.back();
}

bool IsSeenBy(const Canvas& canvas, const Camera& camera) {
    if (canvas.RenderMode == CanvasRenderMode::ScreenSpaceOverlay) return false;
    // A canvas with a camera is seen by that one alone, whatever its layer; the layer counts only
    // for canvases in the world without one.
    if (const Camera* own = canvas.WorldCamera()) return own == &camera;
    return canvas.RenderMode == CanvasRenderMode::WorldSpace && camera.SeesLayer(canvas.Owner().Layer);
}

// Overlays are in front of everything, so the last camera that draws on the screen takes them along.
bool DrawsOverlays(const Camera& camera) {
    const Camera* last = nullptr;
    for (const Camera* other : Camera::All()) {
        if (!other->TargetTexture) last = other;
    }
    return last == &camera;
}

// An overlay's own matrix leads to pixels, and outer takes these into the view of the camera: at
// 1920 by 1080 the pixel (960, 540) lands in the middle.
void Draw(Canvas& canvas, DrawCommandList& list, const Matrix4x4& outer) {
    canvas.Picture().Update(canvas);
    canvas.Picture().AddTo(list, outer * canvas.GetTransform().LocalToWorldMatrix());
}

// From back to front.
std::vector<Canvas*> SortedRoots(const Camera& camera) {
    std::vector<Canvas*> roots = Canvas::Roots();
    // Canvases with equal order and depth stay in the order in which they were enabled.
    std::ranges::stable_sort(roots, {}, [&camera](const Canvas* canvas) {
        return std::pair(canvas->SortingOrder, FindDepth(*canvas, &camera));
    });
    return roots;
}

void DrawCanvases(Camera& camera) {
    CameraLists& lists = ListsOf(camera);
    lists.Canvases->Clear();
    // Emptied even when this camera draws no overlays now, as it may have drawn them the frame
    // before.
    lists.Overlays->Clear();
    GlyphAtlas::Trim();
    const bool drawsOverlays = DrawsOverlays(camera);
    // The places of overlays are pixels, which this turns into places before the camera.
    const Matrix4x4 pixelsToWorld =
        drawsOverlays ? (camera.ProjectionMatrix() * camera.WorldToCameraMatrix()).Inverse() *
                            Matrix4x4::Orthographic(0, static_cast<float>(camera.PixelWidth()), 0,
                                                    static_cast<float>(camera.PixelHeight()), -1000, 1000)
                      : Matrix4x4::Identity;
    for (Canvas* canvas : SortedRoots(camera)) {
        if (IsSeenBy(*canvas, camera)) {
            Draw(*canvas, *lists.Canvases, Matrix4x4::Identity);
        } else if (drawsOverlays && canvas->RenderMode == CanvasRenderMode::ScreenSpaceOverlay) {
            Draw(*canvas, *lists.Overlays, pixelsToWorld);
        }
    }
}

const Subscription drawing = Camera::OnAnyPreCull().Subscribe(DrawCanvases);

}

}
