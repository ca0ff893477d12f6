/*
 * Answers whether a building can be started now by joining its price, the free construction slots
 * and the number that may stand at the user's level. The public Summarize overloads differ only in
 * how they get the price, then share the private one.
 */
#include "Game/Rules/Construction/BuildingConstructionChecker.h"

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

ConstructionSlotChecker::ConstructionSlotChecker(const GeneralSettings& settings, const SegmentRecordSet& segments)
    : _segments(segments), _constructionSlotCount(settings.ConcurrentConstructionAmount) {}

bool ConstructionSlotChecker::HasUnusedConstructionSlot() const {
    // The slot for the new building must still be free, hence less than: with 2 slots, 1 running
    // construction leaves room and 2 do not.
    return _segments.CountUnderConstruction() < _constructionSlotCount;
}

BuildingConstructionSummary BuildingConstructionChecker::Summarize(const BuildingKey& building) const {
    return Summarize(building, _prices.Summarize(building));
}

BuildingConstructionSummary BuildingConstructionChecker::Summarize(const BuildingKey& building,
                                                                   BlueprintItemGuid blueprint) const {
    return Summarize(building, _prices.Summarize(building, blueprint));
}

BuildingConstructionSummary BuildingConstructionChecker::Summarize(const BuildingKey& building,
                                                                   BuildingConstructPriceSummary price) const {
    return {building, CalculateBuildableCount(_segments, _unlocks, building, _user.Level),
            _slots.HasUnusedConstructionSlot(), price};
}

}
