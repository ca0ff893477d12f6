#pragma once

#include <array>

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Entities/RenderMesh.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Core/Components/Land.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Lays the borders of restored land and of restricted areas.
class SiteEdgeFactory : public ComponentSystem {
public:
    SiteEdgeFactory(const SiteEdgeCatalog& edges, const SiteEdgeCatalog& dangerEdges);

    // The pieces that lie on this site, of the border around all the chunks.
    void Create(const FCell2& cell, const SiteLayout& site, const ChunkSet& chunks, Entity renderGroup,
                SiteSkinType skinType);
    void Destroy(const FCell2& cell, VillageSiteIndex site);

    // The pieces of all villages.
    void SetLODToCulledForSpawnedEntities();
    void RestoreLODForSpawnedEntities();

private:
    struct Look {
        const SiteEdgeCatalog& Catalog;
        std::array<RenderMesh, 3> Meshes;
    };
    struct Site {
        const FCell2& Cell;
        VillageSiteIndex Index;
        Entity RenderGroup;
        SiteSkinType SkinType;
    };

    void OnCreate() override;
    void CreateOnChunk(const Site& site, const CChunk2& chunk, const ChunkSet& chunks);
    void CreatePiece(const Site& site, const CChunk2& chunk, SiteEdgeType type, int quarterTurns);

    Look _clean;
    Look _danger;
    const Archetype* _archetype = nullptr;
};

}
