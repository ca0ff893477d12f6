#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
class SpecialBuildingInfo;
class SpecialBuildingTable;
}

namespace Nimb::Game {

// Some special buildings can only be built by players who have so many of the Pipos that belong to them. Tells which of
// them new Pipos have made possible, out of those that do not stand yet. The player has the Pipos already.
class ConstructSpecialBuildingPossibilityChecker {
public:
    ConstructSpecialBuildingPossibilityChecker(const SpecialBuildingTable& buildings,
                                               const BuildingUnlockFlagTable& unlocks, const SegmentRecordSet& segments,
                                               const PerkPipoRecordSet& pipos)
        : _buildings(buildings), _unlocks(unlocks), _segments(segments), _pipos(pipos) {}

    // The first one, in the order of the table.
    std::optional<BuildingKey> Check(PerkKey newPipo) const;
    std::vector<BuildingKey> Check(std::span<const PerkKey> newPipos) const;

private:
    bool IsMadePossible(const SpecialBuildingInfo& building, std::span<const PerkKey> newPipos) const;
    // Nothing for a building that does not depend on Pipos.
    std::optional<int> FindNeededCount(const BuildingKey& building) const;

    const SpecialBuildingTable& _buildings;
    const BuildingUnlockFlagTable& _unlocks;
    const SegmentRecordSet& _segments;
    const PerkPipoRecordSet& _pipos;
};

}
