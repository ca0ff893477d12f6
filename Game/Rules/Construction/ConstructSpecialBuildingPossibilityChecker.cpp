/*
 * Finds the special buildings whose Pipo condition was crossed by the latest Pipos. For each
 * building in the table it compares how many of its Pipos were owned before with how many are
 * owned now. The new Pipos must therefore be in the record set before Check is called.
 */
#include "Game/Rules/Construction/ConstructSpecialBuildingPossibilityChecker.h"

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

std::optional<int> ConstructSpecialBuildingPossibilityChecker::FindNeededCount(const BuildingKey& building) const {
    if (!_unlocks.Contains(building)) return std::nullopt;
    const std::optional<PlayCondition>& condition = _unlocks[building].UnlockCondition;
    // Conditions of another kind are left out, as Pipos do not decide them.
    if (!condition || condition->Key != PlayEventType::SpecialPerkCount) return std::nullopt;
    return condition->NeedValueAsInt();
}

bool ConstructSpecialBuildingPossibilityChecker::IsMadePossible(const SpecialBuildingInfo& building,
                                                                std::span<const PerkKey> newPipos) const {
    const std::optional<int> needed = FindNeededCount(building.BuildingKey);
    if (!needed || _segments.Has(building.BuildingKey)) return false;
    const auto isOwned = [&](PerkKey pipo) { return _pipos.Has(pipo); };
    // Rebuilds the earlier state by leaving the new Pipos out of those owned now.
    const auto wasOwned = [&](PerkKey pipo) {
        return isOwned(pipo) && std::ranges::find(newPipos, pipo) == newPipos.end();
    };
    // Only crossing the threshold counts. With 3 needed, going from 2 to 3 reports the building,
    // but going from 3 to 4 does not, since it was possible before.
    return std::ranges::count_if(building.PerkEntries(), wasOwned) < *needed &&
           std::ranges::count_if(building.PerkEntries(), isOwned) >= *needed;
}

std::vector<BuildingKey> ConstructSpecialBuildingPossibilityChecker::Check(std::span<const PerkKey> newPipos) const {
    std::vector<BuildingKey> possible;
    for (const SpecialBuildingInfo& building : _buildings) {
        if (IsMadePossible(building, newPipos)) possible.push_back(building.BuildingKey);
    }
    return possible;
}

std::optional<BuildingKey> ConstructSpecialBuildingPossibilityChecker::Check(PerkKey newPipo) const {
    // Views the single Pipo as a span of one, which is valid because the parameter lives until the
    // call returns.
    const std::vector<BuildingKey> possible = Check(std::span(&newPipo, 1));
    return possible.empty() ? std::nullopt : std::optional(possible.front());
}

}
