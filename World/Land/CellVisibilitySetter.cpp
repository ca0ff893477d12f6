/*
 * Works on all entities that share a cell coordinate, whatever factory made them, by adding or
 * removing StashedComponent.
 */
#include "World/Land/CellVisibilitySetter.h"

#include "World/Land/CellEntities.h"

namespace Nimb::Game {

void CellVisibilitySetter::Hide(const FCell2& cell) {
    EntityQuery shown = Query(With<const CellCoordShared>().Without<StashedComponent>());
    Entities().AddComponent<StashedComponent>(shown.FilterBy(CellCoordShared{cell}));
    // Groups are culled here at once, whereas Show leaves their LOD to the next culling.
    EntityQuery groups = Query(With<const CellCoordShared, ActiveRenderGroup>());
    groups.FilterBy(CellCoordShared{cell}).ForEach([](ActiveRenderGroup& group) { group.LOD = LOD::Culled; });
}

void CellVisibilitySetter::Show(const FCell2& cell) {
    Entities().RemoveComponent<StashedComponent>(QueryCell<StashedComponent>(Entities(), cell));
}

void CellVisibilitySetter::Destroy(const FCell2& cell) { Entities().DestroyEntities(QueryCell(Entities(), cell)); }

}
