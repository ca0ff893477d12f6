#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Interface/CanvasPart.h"
#include "Engine/Interface/LayoutStamp.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Changes the graphic on its object. Several work one after another.
class VertexEffect : public Component, public ICanvasPart, public IVertexEffect {
public:
    void ApplyTo(CanvasState& state) override { state.Effects.push_back(this); }
};

// Multiplies the colours by a gradient over the whole graphic.
class GradientEffect : public VertexEffect {
public:
    // At the top or the left.
    Color FirstColor = Color::White;
    Color SecondColor = Color::White;
    Axis Direction = Axis::Vertical;

    void ModifyVertices(VertexList& vertices) const override;
    std::size_t LookStamp() const override { return Stamp(FirstColor, SecondColor, static_cast<int>(Direction)); }
    static void Describe(ComponentRecord<GradientEffect>& record);
};

// Repeats the graphic behind itself.
class ShadowEffect : public VertexEffect {
public:
    Color EffectColor{0, 0, 0, 0.5f};
    Vector2 EffectDistance{2, -2};

    void ModifyVertices(VertexList& vertices) const override;
    std::size_t LookStamp() const override { return Stamp(EffectColor, EffectDistance); }
    static void Describe(ComponentRecord<ShadowEffect>& record);
};

// Repeats it behind itself on all sides.
class OutlineEffect : public ShadowEffect {
public:
    void ModifyVertices(VertexList& vertices) const override;
};

// Takes the colours away.
class GrayscaleEffect : public VertexEffect {
public:
    // From 0 to 1.
    float Amount = 1;

    void ModifyVertices(VertexList& vertices) const override;
    std::size_t LookStamp() const override { return Stamp(Amount); }
    static void Describe(ComponentRecord<GrayscaleEffect>& record);
};

}
