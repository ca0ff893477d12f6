/*
 * Turns a condition about the village into a number, such as how many shops stand or how high a
 * building has grown. VillageCounts maps each supported play event type to a function that takes
 * the account state and the condition, and FindVillageCount hands that function out for the caller
 * to run. The functions keep no results, so each call reads the records anew. Those that concern
 * one building or ability take its key from the condition, and the rest ignore the condition.
 */
#include <unordered_map>

#include "Base/Records/PlayCondition.h"
#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Game/Quests/Conditions/AccountState.h"
#include "Model/Records/RecordCollection.h"
#include "Network/World/ArchivedAttractionRepo.h"

namespace Nimb::Game::AccountCounts {

using namespace PlayConditionUtils;

namespace {

using State = const AccountState&;
using Condition = const PlayCondition&;

const SegmentRecordSet& SegmentsOf(State state) { return state.Records.VillageRecord.SegmentRecordSet; }

// A building stands once it has reached its first level.
std::int64_t CountBuilt(const SegmentList& segments) {
    // Levels 0, 1 and 3 give 2, because the segment at level zero is left out.
    return std::ranges::count_if(segments, [](const auto& segment) { return segment->Level > Level::Zero; });
}

// Counts the segments of the building named by the condition that also pass the given test. The
// key is compared first, so the test runs on segments of that building alone.
template <class Matches>
std::int64_t CountOfKey(State state, Condition condition, Matches matches) {
    const BuildingKey key = GetValue1AsBuildingKey(condition);
    return std::ranges::count_if(SegmentsOf(state),
                                 [&](const auto& segment) { return segment->BuildingKey == key && matches(*segment); });
}

std::int64_t FindHighestLevel(State state, Condition condition) {
    const BuildingKey key = GetValue1AsBuildingKey(condition);
    // Starting at zero gives 0 for a building that the village does not have, the same as for one
    // still at level zero. Levels 2, 5 and 3 give 5.
    Level highest = Level::Zero;
    for (const auto& segment : SegmentsOf(state)) {
        if (segment->BuildingKey == key) highest = Level::Max(highest, segment->Level);
    }
    return highest.GetValue();
}

// Takes the highest level from any one source and does not add them up. With 2 in the user's own
// record, 4 in a standing building and 6 in one at level zero, the result is 4.
std::int64_t FindAbilityLevel(State state, Condition condition) {
    const AbilityKey ability(condition.Value1);
    Level highest = state.Records.UserAbilityLevelRecord[ability];
    for (const auto& segment : SegmentsOf(state)) {
        if (segment->Level > Level::Zero)
            highest = Level::Max(highest, segment->Abilities.GetOrDefault(ability, Level::Zero));
    }
    return highest.GetValue();
}

// Goes through the perks that the table lists for the building and counts those on record. Whether
// the building stands in the village plays no part.
std::int64_t CountPerkEntries(State state, Condition condition) {
    const auto& entries = state.Specials[GetValue1AsBuildingKey(condition)].PerkEntries();
    return std::ranges::count_if(entries, [&](PerkKey perk) { return state.Records.PerkPipoRecordSet.Has(perk); });
}

std::int64_t CountHappySpecials(State state, Condition) {
    return std::ranges::count_if(SegmentsOf(state).Specials(), [&](const auto& segment) {
        // The table is consulted just for segments that are running, since the first test cuts the
        // second one short.
        return segment->IsRunning() && state.Specials[segment->BuildingKey].HasHappinessPoint();
    });
}

// One for each tile, which has its lower left corner.
std::int64_t CountTiles(State state, Condition) {
    // A mask for one bit of the connection value: 5 & 1 is 1 and counts, while 6 & 1 is 0 and does
    // not.
    constexpr int leftBottom = 1;
    return std::ranges::count_if(state.Records.VillageRecord.SiteTileMap,
                                 [](const SiteTileModel& tile) { return (tile.Connection() & leftBottom) != 0; });
}

const std::unordered_map<PlayEventType, CountOf>& VillageCounts() {
    using enum PlayEventType;
    // Built on the first call and shared by all later ones, so it does not depend on the order in
    // which static objects of other files are set up.
    static const std::unordered_map<PlayEventType, CountOf> counts{
        {MaxSegmentLevelByBuildingKey, &FindHighestLevel},
        {ShopCount, [](State state, Condition) { return CountBuilt(SegmentsOf(state).Shops()); }},
        {ResidenceCount, [](State state, Condition) { return CountBuilt(SegmentsOf(state).Residences()); }},
        {AttractionCount,
         [](State state, Condition) {
             // The level test applies to the village part alone. Two standing attractions, one at
             // level zero and three archived ones give 2 + 3 = 5.
             return CountBuilt(SegmentsOf(state).Attractions()) +
                    state.ArchivedAttractions.TotalArchivedAttractionCount();
         }},
        {AbilityLevel, &FindAbilityLevel},
        {ConstructingSegmentCountByBuildingKey,
         [](State state, Condition condition) {
             return CountOfKey(state, condition, [](auto& segment) { return segment.IsClosed(); });
         }},
        {RunningSegmentCountByBuildingKey,
         [](State state, Condition condition) {
             return CountOfKey(state, condition, [](auto& segment) { return segment.IsRunning(); });
         }},
        {PlayEventType::HappinessPoint,
         [](State state, Condition) -> std::int64_t { return state.Happiness.Get().GetValue(); }},
        {BuiltRoad,
         [](State state, Condition) -> std::int64_t { return state.Records.VillageRecord.RoadTileMap.Count(); }},
        {OwnedChunk,
         [](State state, Condition) {
             // The const reference also keeps a returned temporary alive until its size has been
             // read.
             const auto& chunks = state.Records.VillageRecord.SiteCleanRecordSet.GetOwnedChunks(state.Layout);
             return static_cast<std::int64_t>(chunks.size());
         }},
        {ClearEmptyPropCount,
         [](State state, Condition) {
             const int owned = state.Records.VillageRecord.SiteCleanRecordSet.OwnedSiteCount();
             // Leaves out the sites that the layout counts as owned: 30 owned and 12 of the layout
             // give 18. The cast makes the subtraction signed, so a smaller first number gives a
             // negative result and does not wrap round.
             return owned - static_cast<std::int64_t>(state.Layout.OwnedSites().size());
         }},
        {SpecialPerkCount, &CountPerkEntries},
        {BuiltTile, &CountTiles},
        {BuildingSpecialCount, &CountHappySpecials},
        {BuildingShopInPipoCount,
         [](State state, Condition) {
             return static_cast<std::int64_t>(state.Records.ShopProductionRecord.GetAllPlacedPipoGuids().size());
         }},
        {PipoMannequinEditCount,
         [](State state, Condition) -> std::int64_t {
             return state.Records.VillageRecord.PipoMannequinRecordSet.PipoUsedCount();
         }},
    };
    return counts;
}

}

CountOf FindVillageCount(PlayEventType type) {
    // Callers must test the result for null, which stands for a type that has no entry here.
    const auto found = VillageCounts().find(type);
    return found == VillageCounts().end() ? nullptr : found->second;
}

}
