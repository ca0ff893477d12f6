#pragma once

#include <span>

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Injection/Argument.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Builds the sites of the player's own village and changes them while the land is restored. There, sites can be tapped,
// and lines show which land comes next. While the player is elsewhere and the village is not drawn, changes leave the
// world as it is.
class MyVillageSiteFactory : public ComponentSystem {
public:
    // Without a storage there are no lines around the sites that can be cleaned.
    MyVillageSiteFactory(ColliderFactory& colliders, SiteFactory& sites, CleanableSiteFactory& cleanableSites,
                         SiteGroupLineFactory& siteGroupLines, Optional<CleanableSiteStorage> storage)
        : _colliders(colliders),
          _sites(sites),
          _cleanableSites(cleanableSites),
          _siteGroupLines(siteGroupLines),
          _storage(storage) {}

    void Create(const FCell2& cell, const VillageLayoutName& layoutName, const VillageLayout& layout,
                const UserRecord& user, const SiteCleanRecordSet& cleanRecords,
                const SiteGroupUnlockRecord& unlockRecord, const SiteSet& restrictAreas, ChunkSet restrictAreaChunks);

    // The site has just become the player's.
    void UpdateSiteCleaned(const FCell2& cell, const VillageLayout& layout, const SiteLayout& site,
                           const SiteSet& ownedSites, std::span<const SiteLayout> cleanableSites);
    // Ends at the first site that is not drawn.
    void UpdateSiteListCleaned(const FCell2& cell, const VillageLayout& layout, std::span<const SiteLayout> sites,
                               const SiteSet& ownedSites, std::span<const SiteLayout> cleanableSites);
    void UpdateSiteProp(const FCell2& cell, const SiteLayout& site, const SiteCleanRecord& record);
    void UnlockSiteGroup(const FCell2& cell, SiteGroupIndex group, const VillageLayoutName& layoutName,
                         const VillageLayout& layout, const UserRecord& user,
                         const SiteGroupUnlockRecord& unlockRecord);

    void RefreshSiteGroupLine(const FCell2& cell, const VillageLayoutName& layoutName, const VillageLayout& layout,
                              const UserRecord& user, const SiteGroupUnlockRecord& unlockRecord);
    // Looks for sites that can be cleaned by now, and draws anew if there are any.
    void RefreshCleanableSiteLines(const FCell2& cell);
    void RegenerateCleanableSiteLines(const FCell2& cell, const VillageLayout& layout, const SiteSet& ownedSites,
                                      std::span<const SiteLayout> cleanableSites);
    void RegenerateCleanableSiteLines(const FCell2& cell, std::span<const SiteLayout> ownedSites,
                                      std::span<const SiteLayout> cleanableSites);

private:
    void CreateColliders(const FCell2& cell, const VillageLayout& layout, const SiteCleanRecordSet& cleanRecords,
                         const SiteGroupUnlockRecord& unlockRecord);
    bool IsDrawn(const FCell2& cell) const;
    // Returns false when the site is not drawn.
    bool ReplacePropBySkin(const FCell2& cell, const SiteLayout& site);

    ColliderFactory& _colliders;
    SiteFactory& _sites;
    CleanableSiteFactory& _cleanableSites;
    SiteGroupLineFactory& _siteGroupLines;
    Optional<CleanableSiteStorage> _storage;
};

}
