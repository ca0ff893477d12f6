/*
 * Lists the ways from play conditions about buildings to the screen or the building where they can
 * be met. A way joins event kinds with a test, IsOpen, and an action, GoAsync. Ways to existing
 * buildings come from ToBuilding, which wraps one of the Find methods. The lambdas hold this
 * object, so it must outlive the ways it hands out. They read locks, segments and production when
 * they are called, not when the list is made.
 */
#include "Features/Onboarding/Ways/BuildingWays.h"

#include <algorithm>

#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Engine/Core/Random.h"
#include "Engine/Tasks/Await.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/Buildings.h"
#include "Game/Travel/Focus/SegmentFocusCameraTweener.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

namespace Nimb::Game {

using enum PlayEventType;

namespace {

constexpr float flightToBuilding = 0.6f;

bool IsRunning(const std::shared_ptr<SegmentRecord>& segment) { return segment->IsRunning(); }

std::shared_ptr<SegmentRecord> PickAny(const SegmentList& segments) {
    if (segments.empty()) return nullptr;
    // Relies on the upper bound being exclusive: with three segments the index must be 0, 1 or 2,
    // as 3 would lie past the end. An empty list has no valid index, hence the check before it.
    return segments[static_cast<std::size_t>(Random::Range(0, static_cast<int>(segments.size())))];
}

SegmentList Filter(const SegmentList& segments, auto condition) {
    SegmentList found;
    std::ranges::copy_if(segments, std::back_inserter(found), condition);
    return found;
}

}

std::vector<Way> BuildingWays::GetWays() {
    const auto always = [](const PlayCondition&) { return true; };
    const auto toBridge = [this](const PlayCondition&) { return WaitForEnd(_screens.Bridge.OpenAsync()); };
    using enum Way::Guide;
    // Entries without field names fill Kinds, IsOpen, GoAsync and AtItsEnd in this order, so they
    // depend on the order of the fields in Way.
    return {
        {{ShopCount},
         [this](const PlayCondition&) { return _featureLock.IsUnlocked(FeatureType::BuildShop); },
         toBridge,
         Kind},
        {{ResidenceCount, HappinessPoint, BuildingSpecialCount}, always, toBridge, Kind},
        {{BlueprintApplyCount, Event_BlueprintApplyCount},
         always,
         [this](const PlayCondition&) { return WaitForEnd(_screens.Catalog.OpenAsync(BuildingType::Attraction)); }},
        {{BuildAttraction},
         always,
         [this](const PlayCondition&) { return WaitForEnd(_screens.Catalog.OpenAttractionTypeAsync()); }},
        {.Kinds = {UserLevel},
         .IsOpen = always,
         .GoAsync = [this](const PlayCondition&) { return _screens.Home.OpenAsync(true); },
         .IsAtHome = true},
        ToNewBuilding(),
        ToFountainAlone(),
        ToBuilding({CollectProfitFromCoinFountain}, &BuildingWays::FindFountain, None),
        ToBuilding({BuildingShopInPipoCount}, &BuildingWays::FindOldestShop, None),
        ToBuilding({CollectProfitFromShopSegment, Event_CollectProfitFromShopSegment},
                   &BuildingWays::FindShopToCollectFrom, None),
        ToBuilding({RegisterSignatureBuilding, CompleteBlockEdit, BlockEditCountAttraction, Event_CompleteBlockEdit},
                   &BuildingWays::FindSmallAttraction, Kind),
        ToBuilding({BlockEditCountByBuildingKey}, &BuildingWays::FindSmallAttraction, None),
        ToBuilding({PipoMannequinEditCount, EnterAttractionSharing, Event_AttractionSharing_ClientCheckOnly},
                   &BuildingWays::FindAttraction, Kind)};
}

// The finder runs once for the test and again for the journey, so the building is chosen anew at
// the start. With a random finder, such as FindAttraction, the journey may lead to another
// building than the one that opened the way.
Way BuildingWays::ToBuilding(std::vector<PlayEventType> kinds, Find find, Way::Guide guide) {
    return {.Kinds = std::move(kinds),
            .IsOpen = [this, find](const PlayCondition&) { return (this->*find)() != nullptr; },
            .GoAsync = [this, find](const PlayCondition&) { return OpenAsync((this->*find)()); },
            .AtItsEnd = guide,
            .IsAtHome = true};
}

// Value1 of the condition holds the building key, both for the test and for the page on which the
// catalog opens.
Way BuildingWays::ToNewBuilding() {
    return {{ConstructingSegmentCountByBuildingKey, RunningSegmentCountByBuildingKey},
            [this](const PlayCondition& condition) { return CanBuild(BuildingKey(condition.Value1)); },
            [this](const PlayCondition& condition) {
                return WaitForEnd(_screens.Catalog.OpenAsync(BuildingKey(condition.Value1)));
            }};
}

// Ends with the camera flight: unlike the other way to the fountain it opens no details panel, and
// it asks for the guide of its kind instead.
Way BuildingWays::ToFountainAlone() {
    return {
        .Kinds = {Event_CollectProfitFromCoinFountain, Home_CollectProfitFromCoinFountain},
        .IsOpen = [this](const PlayCondition&) { return FindFountain() != nullptr; },
        .GoAsync =
            [this](const PlayCondition&) { return WaitForEnd(_camera.TweenAsync(*FindFountain(), flightToBuilding)); },
        .AtItsEnd = Way::Guide::Kind,
        .IsAtHome = true};
}

Task<> BuildingWays::OpenAsync(Segment segment) {
    // The flight is not awaited, so the panel opens while the camera still moves, and the returned
    // task covers the panel alone.
    _camera.TweenAsync(*segment, flightToBuilding);
    return _screens.Details.OpenAsync(segment->Guid);
}

bool BuildingWays::CanBuild(const BuildingKey& key) const {
    // A building type without a case here cannot be built, so the way to it stays closed. A new
    // type needs its own feature lock in this switch.
    switch (BuildingKeyUtils::GetBuildingType(key)) {
        case BuildingType::Special: return _featureLock.IsUnlocked(FeatureType::BuildSpecial);
        case BuildingType::Residence: return _featureLock.IsUnlocked(FeatureType::BuildResidence);
        case BuildingType::Shop: return _featureLock.IsUnlocked(FeatureType::BuildShop);
        case BuildingType::Attraction: return _featureLock.IsUnlocked(FeatureType::BuildAttraction);
        default: return false;
    }
}

BuildingWays::Segment BuildingWays::FindFountain() const {
    const Segment fountain = _segments.TryGetFirst(BuildingKeys::CoinFountain);
    // The null test has to come first. A fountain that is not running counts as none.
    return fountain && fountain->IsRunning() ? fountain : nullptr;
}

BuildingWays::Segment BuildingWays::FindOldestShop() const {
    const SegmentList shops = Filter(_segments.Shops(), &IsRunning);
    // For an empty list min_element would give the end, which must not be dereferenced.
    if (shops.empty()) return nullptr;
    return *std::ranges::min_element(shops, [](const Segment& a, const Segment& b) {
        return SegmentRecord::CompareRawConstructionCompleteTime(*a, *b);
    });
}

BuildingWays::Segment BuildingWays::FindShopToCollectFrom() const {
    const SegmentList& shops = _segments.Shops();
    const auto full = std::ranges::find_if(shops, [this](const Segment& shop) {
        return shop->IsRunning() && _production.Summarize(shop->Guid).ProducedItemCount > 0;
    });
    // Falls back to a running shop without products, or to null when no shop runs. With A at 0
    // items and B at 3, both running, B is taken; with both at 0, FindOldestShop decides.
    return full != shops.end() ? *full : FindOldestShop();
}

BuildingWays::Segment BuildingWays::FindAttraction() const {
    // Structures with an alternative block are left out before the draw, so the random pick falls
    // on a fitting attraction or gives null.
    return PickAny(Filter(_segments.Attractions(), [this](const Segment& segment) {
        return segment->IsRunning() && !_replacements.HasAltBlock(segment->Structure);
    }));
}

BuildingWays::Segment BuildingWays::FindSmallAttraction() const {
    // Narrower than FindAttraction by the building key. A player whose attractions all have other
    // keys gets null here, though FindAttraction may still find one.
    return PickAny(Filter(_segments.Attractions(), [this](const Segment& segment) {
        return segment->BuildingKey == BuildingKeys::Attraction2x2 && segment->IsRunning() &&
               !_replacements.HasAltBlock(segment->Structure);
    }));
}

}
