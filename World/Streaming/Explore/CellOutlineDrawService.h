#pragma once

#include <optional>

#include "Base/Geometry/Cell.h"
#include "Engine/Core/Object.h"
#include "Engine/Entities/EntityManager.h"
#include "Engine/Injection/Argument.h"
#include "World/Streaming/Explore/Fwd.h"

namespace Nimb::Game {

// Marks one cell of the island by a ring around it.
class CellOutlineDrawService : public Object {
public:
    CellOutlineDrawService(Named<EntityManager, "WorldExplore"> entities, PlateMeshRepo& plates,
                           const VillageExploreAssetCatalog& assets)
        : _entities(*entities), _plates(plates), _assets(assets) {}

    // In place of the last one. Only where a village may stand.
    void Draw(const FCell2& cell);
    void Undraw();

private:
    std::optional<Entity> FindRenderGroup(const FCell2& cell) const;

    EntityManager& _entities;
    PlateMeshRepo& _plates;
    const VillageExploreAssetCatalog& _assets;
};

}
