/*
 * Builds the entities of a village's sites and keeps them up to date as land is unlocked, cleaned
 * and owned. Each site gets a render group entity, to which the skin, edge and prop factories
 * attach their pieces. Create does this for a whole village, and the later updates find the render
 * groups again by querying the cell. AddSiteEdge takes the present state from the skins that are
 * drawn, not from records, so skins have to be up to date before edges are redrawn.
 */
#include "World/Land/SiteFactory.h"

#include "Base/Geometry/Cell.h"
#include "Base/Records/VillageLayout.h"
#include "Base/Types/DebugLogger.h"
#include "Model/Records/Village/SiteRecords.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"
#include "World/Land/SiteEdgeFactory.h"
#include "World/Land/SitePropFactory.h"
#include "World/Land/SiteSkinFactory.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger siteFactoryLogger("SiteFactory");
// Of the tallest things that stand on sites.
constexpr float SiteHeight = 64;

}

void SiteFactory::OnCreate() {
    _siteArchetype = Entities()
                         .CreateArchetype<VillageSiteIndexComponent, CellCoordShared, RenderBounds, RenderGroup,
                                          ActiveRenderGroup>();
}

SiteEntities SiteFactory::Create(const FCell2& cell, const VillageLayout& layout,
                                 const SiteCleanRecordSet& cleanRecords, const SiteGroupUnlockRecord& unlockRecord,
                                 const SiteSet& restrictAreas, ChunkSet restrictAreaChunks) {
    const ChunkSet& ownedChunks = cleanRecords.GetOwnedChunks(layout);
    // Owned land wins over restricted land, so no restricted border runs across it. The set was
    // passed by value, and the caller's stays whole.
    for (const CChunk2& chunk : ownedChunks) restrictAreaChunks.erase(chunk);
    SiteEntities siteEntities = CreateSiteEntities(cell, layout);
    for (const SiteLayout& site : layout.Sites()) {
        const Entity entity = siteEntities.at(site.Index);
        // A site gets one skin at most: one that is owned and also restricted is shown as clean,
        // and one that is neither has none.
        if (cleanRecords.IsOwnedSite(site.Index)) {
            _skins.CreateSiteSkin(entity, cell, site, SiteSkinType::CleanSite);
        } else if (restrictAreas.contains(site.Index)) {
            _skins.CreateSiteSkin(entity, cell, site, SiteSkinType::RestrictArea);
        }
        // Gets the chunks of the whole village and not just those of the site. Otherwise two owned
        // sites side by side would have a border between them.
        _edges.Create(cell, site, ownedChunks, entity, SiteSkinType::CleanSite);
        _edges.Create(cell, site, restrictAreaChunks, entity, SiteSkinType::RestrictArea);
    }
    _props.Create(cell, layout, cleanRecords, unlockRecord, siteEntities);
    return siteEntities;
}

SiteEntities SiteFactory::CreateSiteEntities(const FCell2& cell, const VillageLayout& layout) {
    const std::span<const SiteLayout> sites = layout.Sites();
    const NativeArray<Entity> created = BuildEntity(Entities(), _siteArchetype)
                                            .SetCellCoordShared(cell)
                                            .SetRenderGroup(RenderMask::Basic)
                                            .SetActiveRenderGroup(LOD::Basic)
                                            .InstantiateAndDestroyOriginal(static_cast<int>(sites.size()));
    // Keyed by site index, so callers need not know the order of the layout.
    SiteEntities entities;
    for (std::size_t i = 0; i < sites.size(); ++i) {
        entities[sites[i].Index] = BuildEntity(Entities(), created[static_cast<int>(i)])
                                       .Set(RenderBounds(sites[i].Rect().Translate(cell.Min()), SiteHeight, 1))
                                       .Set(VillageSiteIndexComponent{sites[i].Index})
                                       .GetEntity();
    }
    return entities;
}

Entity SiteFactory::TryGetSiteEntity(const FCell2& cell, VillageSiteIndex site) const {
    SiteEntities entities;
    // Goes through the sites of the whole cell for a single one. For several lookups it is cheaper
    // to collect once, as UpdateSitePropForUnlockGroup does.
    CollectSiteEntities(cell, entities);
    const auto found = entities.find(site);
    return found == entities.end() ? Entity::Null : found->second;
}

void SiteFactory::CollectSiteEntities(const FCell2& cell, SiteEntities& result) const {
    // Edge pieces carry a site index too. Asking for RenderGroup as well keeps them out, as they
    // are only members of one. Entries already in the result stay unless their site is found here.
    QueryCell<VillageSiteIndexComponent, RenderGroup>(Entities(), cell)
        .ForEach([&](Entity entity, const VillageSiteIndexComponent& site) { result[site.Value] = entity; });
}

void SiteFactory::DestroySiteProp(const FCell2& cell, VillageSiteIndex site) { _props.Destroy(cell, site); }

void SiteFactory::UpdateSiteProp(const FCell2& cell, const SiteLayout& site, const SiteCleanRecord& record) {
    // Happens before the lookup, so the old prop is gone even if the site turns out to have no
    // render group and just an error is logged.
    DestroySiteProp(cell, site.Index);
    const Entity entity = TryGetSiteEntity(cell, site.Index);
    if (entity == Entity::Null) {
        siteFactoryLogger.Error(site.Index.ToString() + "에 해당하는 SiteEntity를 찾지 못했습니다.");
    } else {
        _props.Create(cell, site, record.CollectingCount, entity, SitePropFactory::Look::Normal);
    }
}

void SiteFactory::UpdateSitePropForUnlockGroup(const FCell2& cell, const VillageLayout& layout, SiteGroupIndex group) {
    SiteEntities entities;
    CollectSiteEntities(cell, entities);
    for (const VillageSiteIndex site : layout.GetIncludeSiteIndexes(group)) {
        const auto entity = entities.find(site);
        if (entity == entities.end()) continue;
        _props.Destroy(cell, site);
        // The sites of a group that has just been unlocked start with a count of 0. Sites without
        // a render group were skipped above and keep what they had.
        _props.Create(cell, layout[site], 0, entity->second, SitePropFactory::Look::Normal);
    }
}

void SiteFactory::CreateSiteSkin(Entity siteEntity, const FCell2& cell, const SiteLayout& site) {
    // Without this the restricted skin would stay beside the clean one, and CollectDrawnChunks
    // would go on counting the site as restricted.
    _skins.DestroyRestrictAreaSkin(cell, site.Index);
    _skins.CreateSiteSkin(siteEntity, cell, site, SiteSkinType::CleanSite);
}

void SiteFactory::AddSiteEdge(const FCell2& cell, const VillageLayout& layout, const SiteLayout& site) {
    ChunkSet clean = CollectDrawnChunks(cell, layout, SiteSkinType::CleanSite);
    // The site counts as clean here whether or not its new skin has been created yet.
    for (const CChunk2& chunk : site.Rect()) clean.insert(chunk);
    ChunkSet restricted = CollectDrawnChunks(cell, layout, SiteSkinType::RestrictArea);
    // The same precedence as in Create: a chunk that is clean is no longer restricted.
    for (const CChunk2& chunk : clean) restricted.erase(chunk);

    SiteEntities entities;
    CollectSiteEntities(cell, entities);
    // A new owned site also changes the borders of those around it, where straight pieces vanish
    // and corners change. So they are redrawn along with it.
    std::vector<SiteLayout> redrawn{site};
    VillageLayoutUtils::CollectNearbySites(layout, site.Index, redrawn);
    for (const SiteLayout& changed : redrawn) {
        const auto entity = entities.find(changed.Index);
        if (entity == entities.end()) continue;
        // Removes both kinds of border, which is why both are created again below.
        _edges.Destroy(cell, changed.Index);
        _edges.Create(cell, changed, clean, entity->second, SiteSkinType::CleanSite);
        _edges.Create(cell, changed, restricted, entity->second, SiteSkinType::RestrictArea);
    }
}

void SiteFactory::CollectSiteSkinEntities(const FCell2& cell, SiteEntities& result, SiteSkinType skinType) const {
    QueryCell<SiteSkinTagComponent, SiteSkinTypeShardComponent, VillageSiteIndexComponent>(Entities(), cell)
        .FilterBy(SiteSkinTypeShardComponent{skinType})
        .ForEach([&](Entity entity, const VillageSiteIndexComponent& site) { result[site.Value] = entity; });
}

ChunkSet SiteFactory::CollectDrawnChunks(const FCell2& cell, const VillageLayout& layout, SiteSkinType skinType) const {
    SiteEntities skins;
    CollectSiteSkinEntities(cell, skins, skinType);
    ChunkSet chunks;
    for (const auto& [site, skin] : skins) {
        // The layout must be that of the village in this cell, since the indices come from its
        // entities.
        for (const CChunk2& chunk : layout[site].Rect()) chunks.insert(chunk);
    }
    return chunks;
}

// Reaches skins only. Edge pieces have no skin tag and are switched by SiteEdgeFactory.
void SiteFactory::SetLODToCulledForSpawnedEntities() { SetLODOfMembers<SiteSkinTagComponent>(Entities(), LOD::Culled); }

void SiteFactory::RestoreLODForSpawnedEntities() { SetLODOfMembers<SiteSkinTagComponent>(Entities(), LOD::Basic); }

}
