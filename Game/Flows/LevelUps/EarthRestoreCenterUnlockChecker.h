/*
 * Describes the things a level can unlock as alternatives of one variant, and the checker that
 * lists them. The checker reads tables and the village record and keeps no result, so each call
 * works from their present state. Callers pick the kinds they care about, as LevelUpFlow does for
 * new buildings.
 */
#pragma once

#include <variant>
#include <vector>

#include "Base/Records/StructureModel.h"
#include "Base/Types/LevelKeys.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Data {
struct ContentsUnlockFlagInfo;
}

namespace Nimb::Game {

// A feature of the game.
struct ContentsUnlockInfoHolder {
    // Refers to the row in the table, which must outlive the holder. The reference also rules out
    // assignment, so a list of holders can be copied and appended to but not sorted in place.
    const ContentsUnlockFlagInfo& Value;
};
// More land.
struct SiteUnlockInfoHolder {};
struct NewBuildingUnlockInfoHolder {
    BuildingKey Value;
};
// A larger home.
struct ExtendBuildingUnlockInfoHolder {
    StructureModel Value;
};
using UnlockInfoHolder = std::variant<ContentsUnlockInfoHolder, SiteUnlockInfoHolder, NewBuildingUnlockInfoHolder,
                                      ExtendBuildingUnlockInfoHolder>;

// Knows what a level of the home brings.
class EarthRestoreCenterUnlockChecker : public Object {
public:
    // Keeps references to all its arguments, so they must outlive it.
    EarthRestoreCenterUnlockChecker(const SiteGroupTable& siteGroups, const VillageRecord& village,
                                    const BuildingUnlockFlagTable& buildings, const ContentsUnlockFlagTable& contents,
                                    const PlayerHomeLevelTable& homeLevels, StructureRepo& structures)
        : _siteGroups(siteGroups),
          _village(village),
          _buildings(buildings),
          _contents(contents),
          _homeLevels(homeLevels),
          _structures(structures) {}

    // Features, land, buildings with the attractions first, and the home.
    std::vector<UnlockInfoHolder> GetUnlockInfos(Level curLevel, Level nextLevel) const;

private:
    // Both helpers append to the list, so the order of calls in GetUnlockInfos is the order of the
    // result.
    void AddContents(Level level, std::vector<UnlockInfoHolder>& unlocks) const;
    void AddBuildings(Level level, std::vector<UnlockInfoHolder>& unlocks) const;

    const SiteGroupTable& _siteGroups;
    const VillageRecord& _village;
    const BuildingUnlockFlagTable& _buildings;
    const ContentsUnlockFlagTable& _contents;
    const PlayerHomeLevelTable& _homeLevels;
    StructureRepo& _structures;
};

}
