/*
 * Walks the tree below a canvas depth first and lists its graphics with the state that reached
 * them. Enter lets the enabled parts of an object change the state; Place then lists the graphic
 * and gives each child its own copy. Place therefore relies on Enter having run for the same
 * object.
 */
#include "Engine/Interface/CanvasPart.h"

#include <algorithm>

#include "Engine/Interface/Canvas.h"

namespace Nimb::Engine {

namespace {

enum class NestedCanvases { Included, Skipped };

// Brings the state from the parent's to that of the object.
void Enter(const SceneObject& object, CanvasState& state) {
    // Without this reset an object that has no graphic would list its parent's once more.
    state.Graphic = nullptr;
    state.Effects.clear();
    state.ChildrenClip = state.Clip;
    object.VisitEnabledComponents<ICanvasPart>([&](ICanvasPart& part) { part.ApplyTo(state); });
}

// Goes on from an object that was entered.
void Place(const SceneObject& object, CanvasState state, NestedCanvases nested, std::vector<PlacedGraphic>& placed) {
    if (state.Graphic) {
        placed.push_back({state.Graphic, state.SortingOrder, state.Alpha, state.BlocksRaycasts, state.Clip,
                          std::move(state.Effects)});
    }
    // Switched only after the graphic is listed, so a clip meant for the children does not cut the
    // object itself.
    state.Clip = state.ChildrenClip;
    const Transform& transform = object.GetTransform();
    for (int i = 0; i < transform.ChildCount(); ++i) {
        const SceneObject& child = transform.GetChild(i).Owner();
        if (!child.IsActiveSelf()) continue;
        CanvasState inner = state;
        Enter(child, inner);
        // Compared after Enter, since only then have the child's parts had their say about the
        // canvas.
        const bool isOther = inner.Canvas != state.Canvas;
        if (nested == NestedCanvases::Included || !isOther) Place(child, std::move(inner), nested, placed);
    }
}

}

std::vector<PlacedGraphic> PlaceGraphics(const Canvas& root) {
    std::vector<PlacedGraphic> placed;
    CanvasState state;
    Enter(root.Owner(), state);
    Place(root.Owner(), state, NestedCanvases::Included, placed);
    // They mostly are, and sorting copies them all.
    const bool isSorted = std::ranges::is_sorted(placed, {}, &PlacedGraphic::SortingOrder);
    // Stable, so graphics of equal sorting order stay as they stand in the tree.
    if (!isSorted) std::ranges::stable_sort(placed, {}, &PlacedGraphic::SortingOrder);
    return placed;
}

std::vector<PlacedGraphic> PlaceOwnGraphics(const Canvas& canvas) {
    std::vector<const Transform*> path{&canvas.GetTransform()};
    const Transform& root = canvas.RootCanvas().GetTransform();
    while (path.back() != &root) path.push_back(path.back()->Parent());
    CanvasState state;
    // From the root down, as each state builds on its parent's. The canvas itself keeps its own
    // clip, because Place still has to list its graphic.
    for (auto at = path.rbegin(); at != path.rend(); ++at) {
        Enter((*at)->Owner(), state);
        if (*at != path.front()) state.Clip = state.ChildrenClip;
    }
    std::vector<PlacedGraphic> placed;
    Place(canvas.Owner(), state, NestedCanvases::Skipped, placed);
    return placed;
}

}
