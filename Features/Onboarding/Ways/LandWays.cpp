/*
 * Makes the ways that fly the camera to a piece of land and, for a site, offer the work on it. A
 * site way wraps a Find method, which tells whether the way is open and is asked again for the
 * target when the journey starts. Some finders take from the cleanable sites, while others search
 * the whole layout through FindInMiddle. The way to the clouds needs no finder: it opens for a
 * locked site group and ends with the flight.
 */
#include "Features/Onboarding/Ways/LandWays.h"

#include <algorithm>

#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Engine/Core/Random.h"
#include "Engine/Tasks/Await.h"
#include "Features/Restoration/Sites/SiteWorkStarter.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Land/CleanableSiteStorage.h"

namespace Nimb::Game {

using enum PlayEventType;

namespace {

constexpr float flightToLand = 0.5f;
// Until the screens are gone.
constexpr double pauseBeforeFlight = 0.1;

std::optional<VillageSiteIndex> PickAny(const SiteSet& sites) {
    if (sites.empty()) return std::nullopt;
    // Needs an exclusive upper bound: with four sites it goes 0 to 3 steps from the beginning and
    // does not reach the end.
    return *std::next(sites.begin(), Random::Range(0, static_cast<int>(sites.size())));
}

// Measured from the site's lowest chunk, not from its center. A site at (45, 52) gives 9 + 16 =
// 25. The square is enough, as the values are just compared with each other.
int DistanceFromMiddle(const SiteLayout& site) { return (site.ChunkMin - CChunk2(48, 48)).SqrMagnitude(); }

}

std::vector<Way> LandWays::GetWays() {
    return {ToClouds(),
            ToSite({ClearEmptyPropCount, ClearSiteCount, OwnedChunk}, &LandWays::FindCleanable),
            ToSite({GetEmptyProp}, &LandWays::FindCleanableWithProp),
            ToSite({CollectResourcePropItem}, &LandWays::FindCollecting),
            ToSite({GetResourcePropGroupKey, CollectResourceProp}, &LandWays::FindWithPropGroup),
            ToSite({Event_SpendFunctionalItem, Home_SpendFunctionalItem}, &LandWays::FindToSpendOn)};
}

Way LandWays::ToSite(std::vector<PlayEventType> kinds, Find find) {
    return {.Kinds = std::move(kinds),
            .IsOpen = [this, find](const PlayCondition& condition) { return (this->*find)(condition).has_value(); },
            .GoAsync =
                [this, find](const PlayCondition& condition) {
                    // Sought anew, since things may have changed after the test. Without a site
                    // the journey ends here and the camera stays.
                    const Site site = (this->*find)(condition);
                    return site ? GoToUnlockSiteAsync(*site) : Task<>();
                },
            .IsAtHome = true};
}

Way LandWays::ToClouds() {
    using PlayConditionUtils::GetValue1AsSiteGroupIndex;
    return {.Kinds = {UnlockSiteGroup},
            .IsOpen =
                [this](const PlayCondition& condition) {
                    // Open while the group is still locked, the reverse of what FindInMiddle asks
                    // of a site.
                    return _land.Village.SiteGroupUnlockRecord.IsLocked(GetValue1AsSiteGroupIndex(condition));
                },
            .GoAsync =
                [this](const PlayCondition& condition) {
                    return LookAtAsync(_land.Layout[GetValue1AsSiteGroupIndex(condition)].Center());
                },
            .IsAtHome = true};
}

LandWays::Site LandWays::FindCleanable(const PlayCondition&) const {
    // A locked feature closes this way even when there are cleanable sites. The pick is random, so
    // the test and the journey may get different sites.
    return _featureLock.IsLocked(FeatureType::CleanSite) ? std::nullopt : PickAny(_land.Cleanable.GetSiteIndices());
}

LandWays::Site LandWays::FindCleanableWithProp(const PlayCondition& condition) const {
    const ResourcePropKey prop = PlayConditionUtils::GetValue1AsResourcePropKey(condition);
    for (const SiteLayout& site : _land.Cleanable.GetSiteLayouts()) {
        // Takes the first match in the order of the storage, not the nearest to the middle.
        if (site.PropKey == prop) return site.Index;
    }
    return std::nullopt;
}

LandWays::Site LandWays::FindCollecting(const PlayCondition&) const {
    const auto sites = _land.Cleanable.GetCollectingSiteIndices();
    // The set is captured by reference, which works because FindInMiddle runs the test before it
    // returns and does not keep it.
    return FindInMiddle([&](const SiteLayout& site) { return sites.contains(site.Index); });
}

LandWays::Site LandWays::FindWithPropGroup(const PlayCondition& condition) const {
    const ResourcePropGroupKey group = PlayConditionUtils::GetValue1AsResourcePropGroupKey(condition);
    return FindInMiddle([&](const SiteLayout& site) {
        // A site of the right group still drops out when its work has begun and nothing can be
        // collected yet.
        return _land.PropGroups.GetGroupKey(site.PropKey) == group && HasSomethingToCollect(site);
    });
}

LandWays::Site LandWays::FindToSpendOn(const PlayCondition& condition) const {
    const ItemKey item(PlayConditionUtils::GetValue1AsFunctionalItemKey(condition));
    return FindInMiddle([&](const SiteLayout& site) {
        const auto price = _land.Props.GetRewardInfo(site).PriceItems.FunctionalItems();
        // The count is tested first, so that Single is asked when there is exactly one entry. A
        // price of two functional items does not fit, even if one of them is the item sought.
        return price.Count() == 1 && price.Single().Key == item;
    });
}

LandWays::Site LandWays::FindInMiddle(FunctionRef<bool(const SiteLayout& site)> fits) const {
    std::vector<SiteLayout> sites;
    // Ownership and clouds are tested before the caller's condition, so the finders need not
    // repeat these tests.
    std::ranges::copy_if(_land.Layout.Sites(), std::back_inserter(sites), [&](const SiteLayout& site) {
        return !_land.Village.SiteCleanRecordSet.IsOwnedSite(site.Index) &&
               _land.Village.SiteGroupUnlockRecord.IsUnlocked(site.GroupIndex) && fits(site);
    });
    if (sites.empty()) return std::nullopt;
    // With distances of 25 and 9 the site at 9 is taken, and among equals the first in the layout.
    // The list must not be empty here.
    return std::ranges::min_element(sites, {}, &DistanceFromMiddle)->Index;
}

bool LandWays::HasSomethingToCollect(const SiteLayout& site) const {
    const SiteCleanRecord* record = _land.Village.SiteCleanRecordSet.TryGetProgressSite(site.Index);
    // A site without a progress record counts as collectable; otherwise the record decides by the
    // collecting count of the site's reward.
    return !record || record->IsCollectable(_land.Props.GetRewardInfo(site).CollectingCount);
}

Task<> LandWays::GoToUnlockSiteAsync(VillageSiteIndex site) {
    // The offer waits for the end of the flight, so it comes when the camera has reached the site.
    co_await LookAtAsync(_land.Layout[site].Center());
    _siteWorkStarter.Offer(site);
}

Task<> LandWays::LookAtAsync(CMeter2 place) {
    co_await Delay(pauseBeforeFlight);
    // Places in the layout count from the village's lowest chunk, so its position in meters is
    // added: 100 for the village and 20 for the place give 120 on that axis.
    co_await _camera.TweenAsync(_land.Village.ChunkMin().ToMeter() + place.ToScalar(), flightToLand);
}

}
