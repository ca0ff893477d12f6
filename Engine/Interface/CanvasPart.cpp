#include "Engine/Interface/CanvasPart.h"

#include <algorithm>

#include "Engine/Interface/Canvas.h"

namespace Nimb::Engine {

namespace {

void Place(const SceneObject& object, CanvasState state, std::vector<PlacedGraphic>& placed) {
    if (!object.IsActiveInHierarchy()) return;
    state.Graphic = nullptr;
    state.Effects.clear();
    state.ChildrenClip = state.Clip;
    object.VisitEnabledComponents<ICanvasPart>([&](ICanvasPart& part) { part.ApplyTo(state); });
    if (state.Graphic) {
        placed.push_back({state.Graphic, state.Canvas, state.SortingOrder, 0, state.Alpha, state.BlocksRaycasts,
                          state.Clip, std::move(state.Effects)});
    }
    state.Clip = state.ChildrenClip;
    const Transform& transform = object.GetTransform();
    for (int i = 0; i < transform.ChildCount(); ++i) Place(transform.GetChild(i).Owner(), state, placed);
}

}

std::vector<PlacedGraphic> PlaceGraphics(const Canvas& root) {
    std::vector<PlacedGraphic> placed;
    Place(root.Owner(), {}, placed);
    std::ranges::stable_sort(placed, {}, &PlacedGraphic::SortingOrder);
    for (std::size_t i = 0; i < placed.size(); ++i) placed[i].Depth = static_cast<int>(i);
    return placed;
}

}
