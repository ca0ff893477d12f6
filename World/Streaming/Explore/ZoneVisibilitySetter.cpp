/*
 * Selects the entities of one zone by their shared zone coordinate and stashes, restores or
 * destroys them together. Each query leaves out terrain, so the land outlasts the villages on it.
 */
#include "World/Streaming/Explore/ZoneVisibilitySetter.h"

#include "World/Core/Components/Explore.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"

namespace Nimb::Game {

void ZoneVisibilitySetter::Hide(const FZone2& zone) const {
    EntityQuery shown(_entities, With<const ZoneCoordShared>().Without<StashedComponent, TerrainComponent>());
    _entities.AddComponent<StashedComponent>(shown.FilterBy(ZoneCoordShared{zone}));
    // Stashed entities must not be left out here, as the groups of this zone may just have been
    // stashed above. Their level is set to culled directly, and Show does not set it back.
    EntityQuery groups(_entities, With<const ZoneCoordShared, ActiveRenderGroup>().Without<TerrainComponent>());
    groups.FilterBy(ZoneCoordShared{zone}).ForEach([](ActiveRenderGroup& group) { group.LOD = LOD::Culled; });
}

void ZoneVisibilitySetter::Show(const FZone2& zone) const {
    EntityQuery hidden(_entities, With<const ZoneCoordShared, const StashedComponent>().Without<TerrainComponent>());
    _entities.RemoveComponent<StashedComponent>(hidden.FilterBy(ZoneCoordShared{zone}));
}

void ZoneVisibilitySetter::Destroy(const FZone2& zone) const {
    EntityQuery all(_entities, With<const ZoneCoordShared>().Without<TerrainComponent>());
    _entities.DestroyEntities(all.FilterBy(ZoneCoordShared{zone}));
}

}
