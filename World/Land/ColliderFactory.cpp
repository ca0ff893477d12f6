/*
 * Builds and removes the entities that taps are tested against, each made of a raycast target,
 * which says what was hit, and a 2D rectangle, which says where. OnCreate prepares one archetype
 * for each kind of target, and the create methods start from these. Each entity also carries its
 * cell and its own key as components, and the destroy methods use those two to find it again, so
 * callers need to keep no entity handles for sites or groups.
 */
#include "World/Land/ColliderFactory.h"

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/Site.h"
#include "World/Core/Components/RaycastTargets.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

void ColliderFactory::OnCreate() {
    _siteArchetype =
        Entities()
            .CreateArchetype<RaycastTargetComponent, Collider2DComponent, CellCoordShared, VillageSiteIndexComponent>();
    _segmentArchetype = Entities()
                            .CreateArchetype<RaycastTargetComponent, Collider2DComponent, CellCoordShared,
                                             SegmentGuidComponent, GroupEntityComponent>();
    _siteGroupArchetype =
        Entities()
            .CreateArchetype<RaycastTargetComponent, Collider2DComponent, CellCoordShared, SiteGroupIndexComponent>();
}

// Site rectangles are relative to the cell, so they are shifted by its minimum: with a minimum of
// (64, 0), a rectangle that starts at (2, 3) ends up at (66, 3). Existing colliders are not looked
// for, so a second call for the same site adds a second one.
void ColliderFactory::CreateSite2D(const FCell2& cell, std::span<const SiteLayout> sites) {
    for (const SiteLayout& site : sites) {
        BuildEntity(Entities(), _siteArchetype)
            .SetCellCoordShared(cell)
            .Set(RaycastTargetComponent::CreateSite2D(site.Index))
            .Set(Collider2DComponent(site.Rect().Translate(cell.Min())))
            .Set(VillageSiteIndexComponent{site.Index});
    }
}

void ColliderFactory::CreateSiteGroup2D(const FCell2& cell, std::span<const SiteLayout> sites) {
    for (const SiteLayout& site : sites) {
        BuildEntity(Entities(), _siteGroupArchetype)
            .SetCellCoordShared(cell)
            .Set(RaycastTargetComponent::CreateSiteGroup2D(site.GroupIndex))
            .Set(Collider2DComponent(site.Rect().Translate(cell.Min())))
            .Set(SiteGroupIndexComponent{site.GroupIndex});
    }
}

void ColliderFactory::DestroySite2D(const FCell2& cell, VillageSiteIndex site) {
    DestroyInCell<VillageSiteIndexComponent, Collider2DComponent>(
        Entities(), cell, [site](const VillageSiteIndexComponent& index) { return index.Value == site; });
}

// A group has one collider for each of its sites, all with the same group index, so one call
// removes them all.
void ColliderFactory::DestroySiteGroup2D(const FCell2& cell, SiteGroupIndex group) {
    DestroyInCell<SiteGroupIndexComponent, Collider2DComponent>(
        Entities(), cell, [group](const SiteGroupIndexComponent& index) { return index.Value == group; });
}

// Unlike the site rectangles, this one is stored as given, so the caller has to pass it in world
// coordinates already.
Entity ColliderFactory::CreateSegment2D(const SegmentGuid& segment, const FChunkRect& rect, const FCell2& cell,
                                        Entity group) {
    return BuildEntity(Entities(), _segmentArchetype)
        .SetCellCoordShared(cell)
        .Set(RaycastTargetComponent::CreateSegment2D(segment))
        .Set(Collider2DComponent(rect))
        .Set(SegmentGuidComponent{segment})
        .Set(GroupEntityComponent{group})
        .GetEntity();
}

}
