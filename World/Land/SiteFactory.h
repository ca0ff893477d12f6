#pragma once

#include "Engine/Entities/ComponentSystem.h"
#include "World/Core/Components/Land.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Builds the sites of a village: for each a render group with its skin, its edges and what stands on it.
class SiteFactory : public ComponentSystem {
public:
    SiteFactory(SiteSkinFactory& skins, SitePropFactory& props, SiteEdgeFactory& edges)
        : _skins(skins), _props(props), _edges(edges) {}

    // Returns the render groups of all sites.
    SiteEntities Create(const FCell2& cell, const VillageLayout& layout, const SiteCleanRecordSet& cleanRecords,
                        const SiteGroupUnlockRecord& unlockRecord, const SiteSet& restrictAreas,
                        ChunkSet restrictAreaChunks);

    // The null entity when there is none.
    Entity TryGetSiteEntity(const FCell2& cell, VillageSiteIndex site) const;
    void CollectSiteEntities(const FCell2& cell, SiteEntities& result) const;

    void DestroySiteProp(const FCell2& cell, VillageSiteIndex site);
    // Shows how far the site is cleaned.
    void UpdateSiteProp(const FCell2& cell, const SiteLayout& site, const SiteCleanRecord& record);
    void UpdateSitePropForUnlockGroup(const FCell2& cell, const VillageLayout& layout, SiteGroupIndex group);

    // For a site that the player has just come to own: first the skin, then the edges.
    void CreateSiteSkin(Entity siteEntity, const FCell2& cell, const SiteLayout& site);
    void AddSiteEdge(const FCell2& cell, const VillageLayout& layout, const SiteLayout& site);

    void CollectSiteSkinEntities(const FCell2& cell, SiteEntities& result, SiteSkinType skinType) const;
    ChunkSet CollectDrawnChunks(const FCell2& cell, const VillageLayout& layout, SiteSkinType skinType) const;

    // The skins of all villages.
    void SetLODToCulledForSpawnedEntities();
    void RestoreLODForSpawnedEntities();

private:
    void OnCreate() override;

    SiteEntities CreateSiteEntities(const FCell2& cell, const VillageLayout& layout);

    SiteSkinFactory& _skins;
    SitePropFactory& _props;
    SiteEdgeFactory& _edges;
    const Archetype* _siteArchetype = nullptr;
};

}
