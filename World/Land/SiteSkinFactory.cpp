/*
 * Lays one flat quad over a whole site, with a material that depends on the skin type. Each quad
 * carries its cell, type and site index, and the removal of restricted-area skins finds it by
 * these three.
 */
#include "World/Land/SiteSkinFactory.h"

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/Site.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

SiteSkinFactory::SiteSkinFactory(const PrimitiveMeshCatalog& meshes, const RoamingWorldMaterialCatalog& materials)
    : _ownedMesh{.Mesh = meshes.Quad, .Material = materials.SiteMaterialCatalog->SiteSkin, .ReceiveShadows = true},
      _restrictMesh{.Mesh = meshes.Quad, .Material = materials.SiteMaterialCatalog->Restrict, .ReceiveShadows = true} {}

void SiteSkinFactory::OnCreate() {
    _archetype = Entities()
                     .CreateArchetype<VillageSiteIndexComponent, CellCoordShared, RenderMesh, RenderMember,
                                      LocalToWorld, SiteSkinTypeShardComponent, SiteSkinTagComponent>();
}

// Does not look for a skin that is already there, so a second call for the same site adds a second
// quad.
void SiteSkinFactory::CreateSiteSkin(Entity renderGroup, const FCell2& cell, const SiteLayout& site,
                                     SiteSkinType skinType) {
    // The layout counts from the village's corner, so the cell's minimum is added to get world
    // chunks.
    const FChunkRect rect = site.Rect().Translate(cell.Min());
    const Vector2 size = rect.Size.ToUnit2F();
    // The quad is scaled to the size of the site and put at its centre: a site 4 units by 6 gets
    // the scale (4, 6, 1).
    BuildEntity(Entities(), _archetype)
        .SetCellCoordShared(cell)
        .SetRenderMesh(skinType == SiteSkinType::CleanSite ? _ownedMesh : _restrictMesh)
        .Set(SiteSkinTypeShardComponent{skinType})
        .SetRenderMember(renderGroup, LOD::Basic)
        .SetLocalToWorld(LayFlat(rect.Center().ToUnit3F(), {size.x, size.y, 1}))
        .Set(VillageSiteIndexComponent{site.Index});
}

void SiteSkinFactory::DestroyRestrictAreaSkin(const FCell2& cell, VillageSiteIndex site) {
    // Matches are gathered first and destroyed after the loop, so the entities do not change while
    // the query walks over them. The type filter spares a CleanSite skin on the same site.
    std::vector<Entity> found;
    QueryCell<SiteSkinTagComponent, SiteSkinTypeShardComponent, VillageSiteIndexComponent>(Entities(), cell)
        .FilterBy(SiteSkinTypeShardComponent{SiteSkinType::RestrictArea})
        .ForEach([&](Entity entity, const VillageSiteIndexComponent& index) {
            if (index.Value == site) found.push_back(entity);
        });
    Entities().DestroyEntities(found);
}

}
