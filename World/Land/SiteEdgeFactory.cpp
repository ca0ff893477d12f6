/*
 * Lays border pieces along the edge of a set of chunks, one site at a time. Create walks over the
 * chunks of the site, CreateOnChunk compares each with its eight neighbours in the whole set, and
 * CreatePiece spawns a piece in the look of the skin type. Pieces carry the site index, by which
 * Destroy finds them again.
 */
#include "World/Land/SiteEdgeFactory.h"

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/Site.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

namespace {

// Clockwise from +Z, as pieces are turned.
const std::array<UChunk2, 4> edgeDirections{UChunk2::Forward, UChunk2::Right, UChunk2::Back, UChunk2::Left};

}

SiteEdgeFactory::SiteEdgeFactory(const SiteEdgeCatalog& edges, const SiteEdgeCatalog& dangerEdges)
    : _clean{edges, edges.GetRenderMeshes(ShadowCastingMode::Off, true)},
      _danger{dangerEdges, dangerEdges.GetRenderMeshes(ShadowCastingMode::Off, true)} {}

void SiteEdgeFactory::OnCreate() {
    _archetype = Entities()
                     .CreateArchetype<CellCoordShared, RenderMesh, SiteSkinTypeShardComponent, RenderMember,
                                      VillageSiteIndexComponent, MaterialProperty, LocalToWorld, SiteEdgeComponent>();
}

void SiteEdgeFactory::Create(const FCell2& cell, const SiteLayout& site, const ChunkSet& chunks, Entity renderGroup,
                             SiteSkinType skinType) {
    // Most sites have nothing to do with restricted areas.
    if (chunks.empty()) return;
    // The temporary Site refers to the caller's cell, so it must not be kept beyond the call.
    for (const CChunk2& chunk : site.Rect()) CreateOnChunk({cell, site.Index, renderGroup, skinType}, chunk, chunks);
}

void SiteEdgeFactory::CreateOnChunk(const Site& site, const CChunk2& chunk, const ChunkSet& chunks) {
    const bool isInside = chunks.contains(chunk);
    std::array<bool, 4> hasSide, hasCorner;
    for (std::size_t i = 0; i < 4; ++i) {
        const UChunk2& next = edgeDirections[(i + 1) % 4];
        hasSide[i] = chunks.contains(chunk + edgeDirections[i]);
        // Corner i lies between side i and the next one clockwise: corner 0 is forward right,
        // corner 3 is left forward.
        hasCorner[i] = chunks.contains(chunk + edgeDirections[i] + next);
    }
    const auto isFalse = [](bool value) { return !value; };
    // A chunk on its own has no border.
    if (std::ranges::all_of(hasSide, isFalse) && std::ranges::all_of(hasCorner, isFalse)) return;
    for (std::size_t i = 0; i < 4; ++i) {
        const bool hasNextSide = hasSide[(i + 1) % 4];
        const int turns = static_cast<int>(i);
        // Comes before the corner test, because a straight piece does not depend on the diagonal
        // chunk.
        if (isInside && !hasSide[i]) CreatePiece(site, chunk, SiteEdgeType::Straight, turns);
        if (hasCorner[i]) continue;
        // In an L of three chunks, the one in the bend has both sides but not the diagonal between
        // them, and gets an inner corner there. The chunks at the ends get outer corners where two
        // neighbouring sides are missing.
        if (hasSide[i] && hasNextSide) CreatePiece(site, chunk, SiteEdgeType::InnerCorner, turns);
        if (isInside && !hasSide[i] && !hasNextSide) CreatePiece(site, chunk, SiteEdgeType::OuterCorner, turns);
    }
}

void SiteEdgeFactory::CreatePiece(const Site& site, const CChunk2& chunk, SiteEdgeType type, int quarterTurns) {
    const Look& look = site.SkinType == SiteSkinType::CleanSite ? _clean : _danger;
    const TextureAtlasVariant* picture = look.Catalog.GetTextureVariant(type);
    // A look without a picture for this type leaves the piece out.
    if (!picture) return;
    const Vector3 center = site.Cell.Min().ToUnit3F() + chunk.Center().ToUnit3F();
    BuildEntity(Entities(), _archetype)
        .SetCellCoordShared(site.Cell)
        .SetRenderMesh(look.Meshes[static_cast<std::size_t>(type)])
        .Set(SiteSkinTypeShardComponent{site.SkinType})
        .SetRenderMember(site.RenderGroup, LOD::Basic)
        .Set(VillageSiteIndexComponent{site.Index})
        .SetMaterialProperty(picture->GetUv4())
        .SetLocalToWorld(PlaceOnGround(center, static_cast<RotationCW4>(quarterTurns)));
}

void SiteEdgeFactory::Destroy(const FCell2& cell, VillageSiteIndex site) {
    // Matches by site and not by skin type, so clean and restricted borders go together. Whoever
    // redraws one kind has to create the other again too.
    DestroyInCell<VillageSiteIndexComponent, SiteEdgeComponent>(
        Entities(), cell, [site](const VillageSiteIndexComponent& index) { return index.Value == site; });
}

void SiteEdgeFactory::SetLODToCulledForSpawnedEntities() {
    SetLODOfMembers<SiteEdgeComponent>(Entities(), LOD::Culled);
}

void SiteEdgeFactory::RestoreLODForSpawnedEntities() { SetLODOfMembers<SiteEdgeComponent>(Entities(), LOD::Basic); }

}
