#include "World/Core/WorldEntities.h"

#include "World/Core/Components/Places.h"

namespace Nimb::Game {

void DestroyAllEntities(World& world, const FCell2& cell) {
    EntityQuery inCell(world.Entities(), With<const CellCoordShared>());
    world.Entities().DestroyEntities(inCell.FilterBy(CellCoordShared{cell}));
}

void DestroyAllEntities(World& world) {
    world.Entities().DestroyEntities(EntityQuery(world.Entities(), With<const CellCoordShared>()));
    world.Update();
}

}
