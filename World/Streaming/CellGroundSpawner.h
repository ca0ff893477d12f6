/*
 * Declares how a cell gets its ground. CellStorage knows only the interface; the class behind it
 * joins the terrain map, the coordinates and the factory.
 */
#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

struct ICellGroundSpawner {
    virtual ~ICellGroundSpawner() = default;
    virtual void Create(const FCell2& cell) = 0;
};

// Gives a cell the ground that the island has there.
class CellGroundSpawner : public Object, public ICellGroundSpawner {
public:
    using Interfaces = Types<ICellGroundSpawner>;
    CellGroundSpawner(CellGroundFactory& factory, TerrainMapProvider& terrain, const ICoordTranslator& coords)
        : _factory(factory), _terrain(terrain), _coords(coords) {}

    void Create(const FCell2& cell) override;

private:
    // None of the three is owned, so they must outlive the spawner.
    CellGroundFactory& _factory;
    TerrainMapProvider& _terrain;
    const ICoordTranslator& _coords;
};

}
