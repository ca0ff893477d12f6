/*
 * Turns the pieces of the site borders into entities, with a mesh for each type and a picture from
 * the catalog. The meshes are made once in the constructor; Create places the pieces of one cell,
 * and each becomes a render member of its site's entity. The other methods find the pieces again
 * by CleanableSiteComponent.
 */
#include "World/Land/CleanableSiteFactory.h"

#include "Base/Geometry/Cell.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Catalogs/ModelProperty.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"
#include "World/Land/CleanableSiteBorder.h"

namespace Nimb::Game {

CleanableSiteFactory::CleanableSiteFactory(const CleanableSiteCatalog& catalog) : _catalog(catalog) {
    for (std::size_t i = 0; i < _meshes.size(); ++i) {
        const SceneObject* original = catalog.GetTemplate(static_cast<CleanableSiteType>(i));
        // Stored at the number of its type, which Create uses as the index.
        _meshes[i] = ModelPropertyUtils::GetRenderMesh(original, ShadowCastingMode::Off, true);
    }
}

void CleanableSiteFactory::OnCreate() {
    _archetype = Entities()
                     .CreateArchetype<VillageSiteIndexComponent, SiteDecoTagComponent, CellCoordShared, RenderMesh,
                                      RenderMember, LocalToWorld, MaterialProperty, CleanableSiteComponent>();
}

void CleanableSiteFactory::Create(const FCell2& cell, std::span<const SiteLayout> cleanableSites,
                                  std::span<const SiteLayout> ownedSites, const SiteEntities& siteEntities) {
    // Checked for all sites up front, so a failure leaves no half-drawn border and the lookup of a
    // piece's site below finds its entity.
    for (const SiteLayout& site : cleanableSites) {
        if (!siteEntities.contains(site.Index)) {
            throw KeyNotFoundException("Site " + site.Index.ToString() + " is not drawn.");
        }
    }
    for (const CleanableSitePiece& piece : FindCleanableSiteBorder(cleanableSites, ownedSites)) {
        const TextureAtlasVariant* picture = _catalog.GetTextureVariant(piece.Type);
        // A type without a picture is left out; the other pieces are still drawn.
        if (!picture) continue;
        // Pieces are placed relative to the cell, so its lower corner is added.
        const Vector3 position = cell.Min().ToUnit3F() + piece.Position.ToUnit3F();
        BuildEntity(Entities(), _archetype)
            .SetCellCoordShared(cell)
            .SetRenderMesh(_meshes[static_cast<std::size_t>(piece.Type)])
            .Set(VillageSiteIndexComponent{piece.Site})
            .SetRenderMember(siteEntities.at(piece.Site), LOD::Basic)
            .SetLocalToWorld(PlaceOnGround(position, piece.Rotation))
            .SetMaterialProperty(picture->GetUv4());
    }
}

void CleanableSiteFactory::DestroyAll(const FCell2& cell) {
    Entities().DestroyEntities(QueryCell<CleanableSiteComponent>(Entities(), cell));
}

void CleanableSiteFactory::SetLODToCulledForSpawnedEntities() {
    SetLODOfMembers<CleanableSiteComponent>(Entities(), LOD::Culled);
}

void CleanableSiteFactory::RestoreLODForSpawnedEntities() {
    // Basic is the LOD that Create gives.
    SetLODOfMembers<CleanableSiteComponent>(Entities(), LOD::Basic);
}

}
