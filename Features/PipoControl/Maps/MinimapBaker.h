#pragma once

#include <memory>

#include "Base/Geometry/Cell.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Draws a village as it is seen from straight above, with nothing but its buildings and roads.
class MinimapBaker : public Object {
public:
    MinimapBaker(Named<EntityManager, "WorldRoaming"> entities, Named<ElementMaskManager, "WorldRoaming"> elements,
                 RenderGroupCullSystem& culling, const ICoordTranslator& coordTranslator, MapLook& look)
        : _entities(*entities), _elements(*elements), _culling(culling), _coords(coordTranslator), _look(look) {}

    // As many pixels for each metre of the cell.
    Owned<RenderTexture> CaptureMinimap(const GCell2& cell, int multiplier) const;
    void CaptureMinimap(RenderTexture& target, const GCell2& cell) const;

private:
    // Of all else nothing is drawn, wherever the camera of the world looks.
    void SetRenderAllInCell(const FCell2& cell) const;

    EntityManager& _entities;
    ElementMaskManager& _elements;
    RenderGroupCullSystem& _culling;
    const ICoordTranslator& _coords;
    MapLook& _look;
};

// That of the village in which the player walks, as it was when he came.
class MinimapProvider : public Object {
public:
    MinimapProvider(const MinimapBaker& baker, const PipoControlModeInputModel& inputs);
    RenderTexture& Minimap() const { return *_minimap; }

private:
    const Owned<RenderTexture> _minimap;
};

}
