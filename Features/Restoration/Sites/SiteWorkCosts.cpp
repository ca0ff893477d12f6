/*
 * Answers what work a site asks for next and what that costs in essence, items and time. The mode
 * decides price and time: cleaning goes by how much land the player has, other work by the table
 * row for the site. Nothing is cached, so each answer follows the records as they are at the call.
 */
#include "Features/Restoration/Sites/SiteWorkCosts.h"

#include <algorithm>

#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/LandPriceTables.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Game/Rules/Villages/VillageBuffValueCalculator.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Game {

using enum ResourceSiteBubbleMode;

ResourceSiteBubbleMode SiteWorkCosts::GetMode(const SiteLayout& site) const {
    // Asked first, so a restricted site is never Clean or HarvestResource, whatever its record
    // says.
    if (_restrictAreas.TryGetRestrictArea(site.Index)) return Restrict;
    const SiteCleanRecord* record = _sites.TryGetProgressSite(site.Index);
    return _props.GetRewardInfo(site).IsCleanEnable(record ? record->CollectingCount : 0) ? Clean : HarvestResource;
}

GreenEssence SiteWorkCosts::GetPrice(const SiteLayout& site) const {
    return GreenEssence(GetMode(site) == Clean ? GetSiteCleanPriceInfo().GetPrice()
                                               : _props.GetRewardInfo(site).GetCollectPrice());
}

ItemKeyAndAmount SiteWorkCosts::GetNeedItem(const SiteLayout& site) const {
    return _props.GetRewardInfo(site).GetCollectItem();
}

Seconds SiteWorkCosts::GetNeedTime(const SiteLayout& site) const {
    const Seconds time =
        GetMode(site) == Clean ? GetSiteCleanPriceInfo().CleanTimeSec : _props.GetRewardInfo(site).CollectTimeSec;
    // The buff applies to both kinds of work, and a fraction is dropped: 90.9 seconds become 90.
    return _buffs.Calculate(VillageBuffType::CleanTimeDecrease, time).FloorToSeconds();
}

const SiteCleanPriceInfo& SiteWorkCosts::GetSiteCleanPriceInfo() const {
    return _prices.Get(GetOwnedChunkCountExpectRestrictArea());
}

int SiteWorkCosts::GetOwnedChunkCountExpectRestrictArea() const {
    const auto& restricted = _restrictAreas.RestrictAreaChunks();
    auto count = static_cast<int>(std::ranges::count_if(
        _sites.GetOwnedChunks(_layout), [&](const CChunk2& chunk) { return !restricted.contains(chunk); }));
    // Land still being cleaned already counts towards the price row. With 12 owned chunks, 2 of
    // them restricted, and a robot cleaning a site of 2 by 3, the count is 10 + 6 = 16.
    for (const CleanRobotRecord* robot : _robots.GetWorkCleanRobot(WorkStateType::SiteClean)) {
        count += _layout[robot->GetWorkValueAsVillageSiteIndex()].Size.Area();
    }
    return count;
}

}
