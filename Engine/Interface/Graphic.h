#pragma once

#include "Engine/Interface/CanvasPart.h"
#include "Engine/Interface/VertexList.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Something that a canvas shows in the rectangle of its object. All fields may be changed at any time; the next frame
// shows it. This class itself fills the rectangle with its colour.
class Graphic : public Component, public ICanvasPart {
public:
    Engine::Color Color = Color::White;
    // What a control lays over the colour while a finger is on it.
    Engine::Color Tint = Color::White;
    // Off, fingers reach what lies behind.
    bool RaycastTarget = true;
    // Off, it also shows outside of the masks above it.
    bool Maskable = true;
    // Drawn with this one, which finds the texture in "_MainTex". Null is the interface's own.
    Handle<Engine::Material> Material;

    RectTransform& Rectangle() const { return Owner().GetRectTransform(); }
    // The nearest one above. Null when there is none.
    Engine::Canvas* Canvas() const;

    // Adds its triangles, in its own space and without regard to masks and groups.
    virtual void Populate(VertexList& vertices);
    // One number for all that the triangles are made of, besides the rectangle and the pixels. The canvas keeps them
    // for as long as it stays the same, and asks for them in each frame when there is none.
    virtual std::optional<std::size_t> LookStamp() { return std::nullopt; }
    // Whether a finger at this place of its own space hits it.
    virtual bool IsHit(Vector2 point) const { return Rectangle().GetRect().Contains(point); }

    void ApplyTo(CanvasState& state) override { state.Graphic = this; }
    static void Describe(ComponentRecord<Graphic>& record);
};

// Takes fingers and shows nothing.
class TouchArea : public Graphic {
public:
    void Populate(VertexList&) override {}
    std::optional<std::size_t> LookStamp() override { return 0; }
};

// Cuts off all below its object that lies outside of its rectangle.
class RectangleMask : public Component, public ICanvasPart {
public:
    void ApplyTo(CanvasState& state) override;
    static void Describe(ComponentRecord<RectangleMask>& record);
};

}
