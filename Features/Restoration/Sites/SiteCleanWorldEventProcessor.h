#pragma once

#include <span>
#include <vector>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/Site.h"
#include "Engine/Injection/Argument.h"
#include "Features/Restoration/Fwd.h"
#include "World/Land/SitePropFactory.h"

namespace Nimb::Game {

// Where the player's village lies in the scene, whose origin may move.
struct ISiteCleanCellCoordProvider {
    virtual ~ISiteCleanCellCoordProvider() = default;
    virtual FCell2 Get() const = 0;
};

class SiteCleanCellCoordProvider : public Object, public ISiteCleanCellCoordProvider {
public:
    using Interfaces = Types<ISiteCleanCellCoordProvider>;
    SiteCleanCellCoordProvider(const ICoordTranslator& translator, const VillageRecord& village)
        : _translator(translator), _village(village) {}

    FCell2 Get() const override;

private:
    const ICoordTranslator& _translator;
    const VillageRecord& _village;
};

// Lets the land of the player's village look as the records say, when the time for it has come.
class SiteCleanWorldEventProcessor : public Object {
public:
    SiteCleanWorldEventProcessor(SitePropFactory& props, MyVillageSiteFactory& sites, const SiteCleanRecordSet& records,
                                 const VillageLayout& layout, Named<Transform, "MyVillageRoot"> root,
                                 const ISiteCleanCellCoordProvider& cell, CleanableSiteStorage& cleanableSites)
        : _props(props),
          _sites(sites),
          _records(records),
          _layout(layout),
          _root(root),
          _cell(cell),
          _cleanableSites(cleanableSites) {}

    FCell2 GetCellCoord() const { return _cell.Get(); }

    // With lines around the given sites, since others may be cleaned while this one is shown.
    void UpdateSiteCleaned(const SiteLayout& siteLayout, std::span<const SiteLayout> drawCleanableSiteLayouts);
    void UpdateSiteListCleaned(std::span<const SiteLayout> siteLayoutList);
    std::vector<SiteLayout> CloneCleanableSiteLayouts() const;
    void UpdateSiteProp(const SiteLayout& siteLayout, const SiteCleanRecord& siteCleanRecord);
    void RegenerateCleanableSiteLines();

    // What can be cleaned next, once a site is the player's or all is collected there.
    void UpdateAfterExpand(VillageSiteIndex siteIndex);
    void UpdateCleanableSiteStorageForPropCollectComplete(VillageSiteIndex siteIndex);

    // A copy that shines takes the place of what stands on the site, below the village unless there is a parent.
    SitePropFactory::SelectedSiteProp CreateSelectObjectAndHideSitePropEntity(
        const SiteLayout& siteLayout, int collectingCount, const SitePropFactory::SelectOptions& options,
        Transform* parent = nullptr);
    void ShowSitePropEntity(const SiteLayout& siteLayout);
    void DestroySiteProp(VillageSiteIndex siteIndex);

private:
    SitePropFactory& _props;
    MyVillageSiteFactory& _sites;
    const SiteCleanRecordSet& _records;
    const VillageLayout& _layout;
    Transform& _root;
    const ISiteCleanCellCoordProvider& _cell;
    CleanableSiteStorage& _cleanableSites;
};

}
