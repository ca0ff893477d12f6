#pragma once

#include <optional>
#include <vector>

#include "Engine/Core/Shapes.h"
#include "Engine/Interface/Fwd.h"

namespace Nimb::Engine {

class VertexList;

// A component that changes the vertices of the graphic on its object.
struct IVertexEffect {
    virtual ~IVertexEffect() = default;
    virtual void ModifyVertices(VertexList& vertices) const = 0;
    // One number for all fields that it goes by.
    virtual std::size_t LookStamp() const = 0;
};

// What holds at one object of a canvas, and what its children take over.
struct CanvasState {
    const Engine::Canvas* Canvas = nullptr;
    int SortingOrder = 0;
    float Alpha = 1;
    bool BlocksRaycasts = true;
    // In the space of the root canvas.
    std::optional<Rect> Clip;

    // Of the object alone.
    Engine::Graphic* Graphic = nullptr;
    std::vector<const IVertexEffect*> Effects;
    std::optional<Rect> ChildrenClip;
};

// A component that has a say in how a canvas shows its object.
struct ICanvasPart {
    virtual ~ICanvasPart() = default;
    virtual void ApplyTo(CanvasState& state) = 0;
};

// A graphic with all that decides about how it is drawn and whether it is hit.
struct PlacedGraphic {
    Engine::Graphic* Graphic;
    int SortingOrder;
    float Alpha;
    bool BlocksRaycasts;
    std::optional<Rect> Clip;
    std::vector<const IVertexEffect*> Effects;
};

// All active graphics of a root canvas, from back to front: by sorting order first, then as they stand in the tree.
std::vector<PlacedGraphic> PlaceGraphics(const Canvas& root);
// Those of one canvas without the canvases below it.
std::vector<PlacedGraphic> PlaceOwnGraphics(const Canvas& canvas);

}
