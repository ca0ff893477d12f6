/*
 * Passes changes of the village's land on to the factories that draw it, and adds the cell,
 * layout, owned sites and cleanable sites that they need. The cell is asked for anew at each call
 * and must not be kept. The two updates of the cleanable storage draw nothing, so they have to
 * come before the calls that draw lines from it.
 */
#include "Features/Restoration/Sites/SiteCleanWorldEventProcessor.h"

#include "Model/Records/Village/VillageRecords.h"
#include "World/Land/CleanableSiteStorage.h"
#include "World/Land/MyVillageSiteFactory.h"

namespace Nimb::Game {

FCell2 SiteCleanCellCoordProvider::Get() const { return _translator.ToFloating(_village.CellCoord()); }

// Draws lines for the sites that the caller hands over, while UpdateSiteListCleaned reads the
// storage at the time of the call.
void SiteCleanWorldEventProcessor::UpdateSiteCleaned(const SiteLayout& siteLayout,
                                                     std::span<const SiteLayout> drawCleanableSiteLayouts) {
    _sites.UpdateSiteCleaned(GetCellCoord(), _layout, siteLayout, _records.GetOwnedSites(), drawCleanableSiteLayouts);
}

void SiteCleanWorldEventProcessor::UpdateSiteListCleaned(std::span<const SiteLayout> siteLayoutList) {
    _sites.UpdateSiteListCleaned(GetCellCoord(), _layout, siteLayoutList, _records.GetOwnedSites(),
                                 _cleanableSites.GetSiteLayouts());
}

// Given by value, so the caller's list stays as it was when the storage changes later, for
// instance during a film.
std::vector<SiteLayout> SiteCleanWorldEventProcessor::CloneCleanableSiteLayouts() const {
    return _cleanableSites.GetSiteLayouts();
}

void SiteCleanWorldEventProcessor::UpdateSiteProp(const SiteLayout& siteLayout,
                                                  const SiteCleanRecord& siteCleanRecord) {
    _sites.UpdateSiteProp(GetCellCoord(), siteLayout, siteCleanRecord);
}

void SiteCleanWorldEventProcessor::RegenerateCleanableSiteLines() {
    _sites.RegenerateCleanableSiteLines(GetCellCoord(), _layout, _records.GetOwnedSites(),
                                        _cleanableSites.GetSiteLayouts());
}

void SiteCleanWorldEventProcessor::UpdateAfterExpand(VillageSiteIndex siteIndex) {
    _cleanableSites.UpdateAfterExpand(siteIndex);
}

void SiteCleanWorldEventProcessor::UpdateCleanableSiteStorageForPropCollectComplete(VillageSiteIndex siteIndex) {
    _cleanableSites.UpdateAfterResourcePropCollectComplete(siteIndex);
}

SitePropFactory::SelectedSiteProp SiteCleanWorldEventProcessor::CreateSelectObjectAndHideSitePropEntity(
    const SiteLayout& siteLayout, int collectingCount, const SitePropFactory::SelectOptions& options,
    Transform* parent) {
    // Culling hides the entity without destroying it, so ShowSitePropEntity can bring it back by
    // setting the basic level of detail.
    _props.UpdateSitePropLOD(LOD::Culled, GetCellCoord(), siteLayout);
    return _props.CreateSelectSitePropSceneObject(parent ? parent : &_root, siteLayout, collectingCount, options);
}

void SiteCleanWorldEventProcessor::ShowSitePropEntity(const SiteLayout& siteLayout) {
    _props.UpdateSitePropLOD(LOD::Basic, GetCellCoord(), siteLayout);
}

void SiteCleanWorldEventProcessor::DestroySiteProp(VillageSiteIndex siteIndex) {
    _props.Destroy(GetCellCoord(), siteIndex);
}

}
