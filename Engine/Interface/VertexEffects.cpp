/*
 * Alters the finished vertices of a graphic. Gradient and grayscale change them in place; shadow
 * and outline build a new list with tinted copies first, so that the original lies on top. Each
 * effect takes the list as it finds it, so their order matters: a shadow after an outline also
 * copies the outline.
 */
#include "Engine/Interface/VertexEffects.h"

#include "Engine/Interface/VertexList.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<GradientEffect> registeredGradientEffect;
const RegisterComponent<ShadowEffect> registeredShadowEffect;
const RegisterComponent<OutlineEffect> registeredOutlineEffect;
const RegisterComponent<GrayscaleEffect> registeredGrayscaleEffect;

void AddCopy(VertexList& all, const VertexList& original, Vector2 distance, Color color) {
    VertexList copy = original;
    for (InterfaceVertex& vertex : copy.Vertices) {
        vertex.Position += Vector3{distance.x, distance.y, 0};
        // Takes the effect's colour but multiplies both alphas, so a shadow fades with its
        // graphic: 0.5 on 0.5 gives 0.25.
        vertex.Color = Color32(color.WithAlpha(color.a * Color(vertex.Color).a));
    }
    all.Append(copy);
}

}

void GradientEffect::ModifyVertices(VertexList& vertices) const {
    const Rect bounds = vertices.Bounds();
    for (InterfaceVertex& vertex : vertices.Vertices) {
        // Runs from 0 at the left to 1 at the right, or from 0 at the top to 1 at the bottom, as y
        // grows upwards. The lower bound keeps flat bounds from dividing by zero.
        const float place = Direction == Axis::Horizontal
                                ? (vertex.Position.x - bounds.x) / std::max(bounds.width, 1e-6f)
                                : 1 - (vertex.Position.y - bounds.y) / std::max(bounds.height, 1e-6f);
        vertex.Color = Color32(Color(vertex.Color) * Lerp(FirstColor, SecondColor, place));
    }
}

void GradientEffect::Describe(ComponentRecord<GradientEffect>& record) {
    using Self = GradientEffect;
    record.Fields<&Self::FirstColor, &Self::SecondColor, &Self::Direction>();
}

void ShadowEffect::ModifyVertices(VertexList& vertices) const {
    VertexList all;
    AddCopy(all, vertices, EffectDistance, EffectColor);
    all.Append(vertices);
    vertices = std::move(all);
}

void ShadowEffect::Describe(ComponentRecord<ShadowEffect>& record) {
    using Self = ShadowEffect;
    record.Fields<&Self::EffectColor, &Self::EffectDistance>();
}

void OutlineEffect::ModifyVertices(VertexList& vertices) const {
    VertexList all;
    // Four copies and the original make five times the vertices: a quad of 4 becomes 20.
    for (const Vector2 side : {Vector2{1, 1}, {1, -1}, {-1, 1}, {-1, -1}}) {
        AddCopy(all, vertices, EffectDistance * side, EffectColor);
    }
    all.Append(vertices);
    vertices = std::move(all);
}

void GrayscaleEffect::ModifyVertices(VertexList& vertices) const {
    // Replaces the value, so of two such effects the later one counts.
    for (InterfaceVertex& vertex : vertices.Vertices) vertex.Grayscale = Amount;
}

void GrayscaleEffect::Describe(ComponentRecord<GrayscaleEffect>& record) { record.Fields<&GrayscaleEffect::Amount>(); }

}
