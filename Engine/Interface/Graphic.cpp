/*
 * Gives a plain graphic its one quad and turns rectangle masks into clips. A mask reads the clip
 * that reaches it from the canvas state and leaves a narrower one for its children, measured in
 * the space of the root canvas.
 */
#include "Engine/Interface/Graphic.h"

#include <algorithm>

#include "Engine/Interface/Canvas.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<Graphic> registeredGraphic;
const RegisterComponent<TouchArea> registeredTouchArea;
const RegisterComponent<RectangleMask> registeredRectangleMask;

// Without an overlap, max is raised to min, so no size gets negative: 0 to 10 with 20 to 30 gives
// 20 to 20.
Rect Intersect(const Rect& a, const Rect& b) {
    const Vector2 min{std::max(a.Min().x, b.Min().x), std::max(a.Min().y, b.Min().y)};
    const Vector2 max{std::max(min.x, std::min(a.Max().x, b.Max().x)), std::max(min.y, std::min(a.Max().y, b.Max().y))};
    return Rect::FromCorners(min, max);
}

}

Canvas* Graphic::Canvas() const { return GetComponentInParent<Engine::Canvas>(); }

void Graphic::Populate(VertexList& vertices) {
    vertices.AddQuad(Rectangle().GetRect(), {0, 0, 1, 1}, Color32(Color), nullptr);
}

void Graphic::Describe(ComponentRecord<Graphic>& record) {
    using Self = Graphic;
    record.Requires<RectTransform>();
    record.Fields<&Self::Color, &Self::RaycastTarget, &Self::Maskable, &Self::Material>();
}

void RectangleMask::ApplyTo(CanvasState& state) {
    if (!state.Canvas) return;
    const Matrix4x4 toCanvas = state.Canvas->RootCanvas().GetTransform().WorldToLocalMatrix();
    // Starts inside out, so that the first corner sets both ends. A turned mask clips by the
    // upright box around its corners.
    Vector3 min = Vector3::One * 1e30f, max = -min;
    for (const Vector3 corner : Owner().GetRectTransform().WorldCorners()) {
        const Vector3 point = toCanvas.MultiplyPoint3x4(corner);
        min = Min(min, point);
        max = Max(max, point);
    }
    const Rect own = Rect::FromCorners({min.x, min.y}, {max.x, max.y});
    state.ChildrenClip = state.Clip ? Intersect(*state.Clip, own) : own;
}

void RectangleMask::Describe(ComponentRecord<RectangleMask>& record) { record.Requires<RectTransform>(); }

}
