/*
 * Coordinates the factories for site entities, colliders, group lines and cleanable site lines, so
 * that they agree after each change to the village. Create builds everything in one cell, and the
 * update methods then replace only what a cleaned site or an unlocked group affects. Whether the
 * village is drawn is not stored but read from the site entities that exist in the cell. The
 * optional storage decides which sites can be cleaned, and the lines around those are attached to
 * the site entities, so these must exist first.
 */
#include "World/Land/MyVillageSiteFactory.h"

#include "Base/Geometry/Cell.h"
#include "Base/Records/VillageLayout.h"
#include "Model/Records/Village/SiteRecords.h"
#include "World/Land/CleanableSiteFactory.h"
#include "World/Land/CleanableSiteStorage.h"
#include "World/Land/ColliderFactory.h"
#include "World/Land/SiteFactory.h"
#include "World/Land/SiteGroupLineFactory.h"

namespace Nimb::Game {

namespace {

// Of those that the layout knows.
template <class Indices>
std::vector<SiteLayout> LayoutsOf(const Indices& sites, const VillageLayout& layout) {
    // The layouts are copied, and indices unknown to the layout are left out, so the result can be
    // shorter than the input. For a SiteSet its order is arbitrary.
    std::vector<SiteLayout> layouts;
    for (const VillageSiteIndex site : sites) {
        if (const SiteLayout* known = layout.TryGet(site)) layouts.push_back(*known);
    }
    return layouts;
}

}

void MyVillageSiteFactory::Create(const FCell2& cell, const VillageLayoutName& layoutName, const VillageLayout& layout,
                                  const UserRecord& user, const SiteCleanRecordSet& cleanRecords,
                                  const SiteGroupUnlockRecord& unlockRecord, const SiteSet& restrictAreas,
                                  ChunkSet restrictAreaChunks) {
    // The sites come first because the cleanable lines below need their entities.
    const SiteEntities siteEntities =
        _sites.Create(cell, layout, cleanRecords, unlockRecord, restrictAreas, std::move(restrictAreaChunks));
    // Has to come before GetSiteLayouts is read below, since Reset tells the storage which cell
    // the village was built in.
    if (_storage) _storage->Reset(cell);
    _siteGroupLines.Create(cell, layoutName, layout, user, unlockRecord);
    CreateColliders(cell, layout, cleanRecords, unlockRecord);
    if (_storage) {
        const std::vector<SiteLayout> ownedSites = LayoutsOf(cleanRecords.GetOwnedSites(), layout);
        _cleanableSites.Create(cell, _storage->GetSiteLayouts(), ownedSites, siteEntities);
    }
}

void MyVillageSiteFactory::CreateColliders(const FCell2& cell, const VillageLayout& layout,
                                           const SiteCleanRecordSet& cleanRecords,
                                           const SiteGroupUnlockRecord& unlockRecord) {
    std::vector<SiteLayout> unlocked, locked;
    for (const SiteLayout& site : layout.Sites()) {
        // Owned sites get no collider. Of the others, a site in an unlocked group is tapped by
        // itself, while one in a locked group stands for the whole group. With sites A owned, B
        // unlocked and C locked, only B gets a site collider and only C a group collider.
        if (cleanRecords.IsOwnedSite(site.Index)) continue;
        (unlockRecord.IsUnlocked(site.GroupIndex) ? unlocked : locked).push_back(site);
    }
    _colliders.CreateSite2D(cell, unlocked);
    _colliders.CreateSiteGroup2D(cell, locked);
}

bool MyVillageSiteFactory::ReplacePropBySkin(const FCell2& cell, const SiteLayout& site) {
    // The prop and the collider are removed before the site entity is looked up, so this happens
    // even when the method then returns false.
    _sites.DestroySiteProp(cell, site.Index);
    _colliders.DestroySite2D(cell, site.Index);
    const Entity entity = _sites.TryGetSiteEntity(cell, site.Index);
    if (entity == Entity::Null) return false;
    _sites.CreateSiteSkin(entity, cell, site);
    return true;
}

void MyVillageSiteFactory::UpdateSiteCleaned(const FCell2& cell, const VillageLayout& layout, const SiteLayout& site,
                                             const SiteSet& ownedSites, std::span<const SiteLayout> cleanableSites) {
    UpdateSiteListCleaned(cell, layout, {&site, 1}, ownedSites, cleanableSites);
}

void MyVillageSiteFactory::UpdateSiteListCleaned(const FCell2& cell, const VillageLayout& layout,
                                                 std::span<const SiteLayout> sites, const SiteSet& ownedSites,
                                                 std::span<const SiteLayout> cleanableSites) {
    for (const SiteLayout& site : sites) {
        // Leaves before any edges are added or lines redrawn. If the third of five sites is not
        // drawn, the first two have their skins by then, and the last two are untouched.
        if (!ReplacePropBySkin(cell, site)) return;
    }
    // The edges depend on all the skins.
    for (const SiteLayout& site : sites) _sites.AddSiteEdge(cell, layout, site);
    // A newly owned site changes the border of the own land, so the lines are built again as a
    // whole.
    RegenerateCleanableSiteLines(cell, layout, ownedSites, cleanableSites);
}

void MyVillageSiteFactory::UpdateSiteProp(const FCell2& cell, const SiteLayout& site, const SiteCleanRecord& record) {
    _sites.UpdateSiteProp(cell, site, record);
}

void MyVillageSiteFactory::UnlockSiteGroup(const FCell2& cell, SiteGroupIndex group,
                                           const VillageLayoutName& layoutName, const VillageLayout& layout,
                                           const UserRecord& user, const SiteGroupUnlockRecord& unlockRecord) {
    if (IsDrawn(cell)) {
        _siteGroupLines.RedrawAll(cell, layoutName, layout, user, unlockRecord);
        // The group colliders go before the site colliders come, so that a tap on this land finds
        // single sites and no longer the locked group.
        _colliders.DestroySiteGroup2D(cell, group);
        _colliders.CreateSite2D(cell, LayoutsOf(layout.GetIncludeSiteIndexes(group), layout));
        _sites.UpdateSitePropForUnlockGroup(cell, layout, group);
    }
    // Stands outside the check because the storage has to learn of the unlocked group even while
    // the village is not drawn. In that case the redraw finds no site entities and creates
    // nothing.
    RefreshCleanableSiteLines(cell);
}

void MyVillageSiteFactory::RefreshSiteGroupLine(const FCell2& cell, const VillageLayoutName& layoutName,
                                                const VillageLayout& layout, const UserRecord& user,
                                                const SiteGroupUnlockRecord& unlockRecord) {
    if (IsDrawn(cell)) _siteGroupLines.RedrawAll(cell, layoutName, layout, user, unlockRecord);
}

void MyVillageSiteFactory::RefreshCleanableSiteLines(const FCell2& cell) {
    // UpdateUnlocked is called for its effect on the storage as well as for its result. If it
    // reports no new sites, the present lines still hold and are kept.
    if (!_storage || _storage->UpdateUnlocked().empty()) return;
    // All cleanable sites are passed on, not just the new ones, because the redraw removes every
    // line first.
    RegenerateCleanableSiteLines(cell, _storage->CollectOwnedSiteLayouts(), _storage->GetSiteLayouts());
}

void MyVillageSiteFactory::RegenerateCleanableSiteLines(const FCell2& cell, const VillageLayout& layout,
                                                        const SiteSet& ownedSites,
                                                        std::span<const SiteLayout> cleanableSites) {
    // The temporary vector lives until the call ends, which is long enough for the span that
    // refers to it.
    RegenerateCleanableSiteLines(cell, LayoutsOf(ownedSites, layout), cleanableSites);
}

void MyVillageSiteFactory::RegenerateCleanableSiteLines(const FCell2& cell, std::span<const SiteLayout> ownedSites,
                                                        std::span<const SiteLayout> cleanableSites) {
    // Old lines are removed even if nothing can be drawn afterwards. The site entities are
    // collected afresh, as those returned by Create are not kept.
    _cleanableSites.DestroyAll(cell);
    SiteEntities siteEntities;
    _sites.CollectSiteEntities(cell, siteEntities);
    if (!siteEntities.empty()) _cleanableSites.Create(cell, cleanableSites, ownedSites, siteEntities);
}

// Collects all site entities of the cell just to see whether there are any, so the cost grows with
// the size of the village.
bool MyVillageSiteFactory::IsDrawn(const FCell2& cell) const {
    SiteEntities siteEntities;
    _sites.CollectSiteEntities(cell, siteEntities);
    return !siteEntities.empty();
}

}
