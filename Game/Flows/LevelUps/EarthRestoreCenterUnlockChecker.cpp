/*
 * Works out what a new level of the home unlocks, as one list in the order in which it is shown.
 * Features, land and buildings are those whose table entry names exactly the next level; the
 * current level serves only to see whether the home changes its look.
 */
#include "Game/Flows/LevelUps/EarthRestoreCenterUnlockChecker.h"

#include <algorithm>
#include <array>

#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Tables/Village/SiteGroupTable.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

// Sorts by type first and by key text within a type. A shop gets 2, and a type that is not listed
// gets 4, one past the end, and so comes last.
std::pair<std::ptrdiff_t, std::string> OrderOf(BuildingKey key) {
    using enum BuildingType;
    constexpr std::array order{Attraction, Special, Shop, Residence};
    return {std::ranges::find(order, BuildingKeyUtils::GetBuildingType(key)) - order.begin(), key.ToString()};
}

}

std::vector<UnlockInfoHolder> EarthRestoreCenterUnlockChecker::GetUnlockInfos(Level curLevel, Level nextLevel) const {
    std::vector<UnlockInfoHolder> unlocks;
    AddContents(nextLevel, unlocks);
    const std::vector<Level>& siteLevels = _siteGroups[_village.LayoutName()].UnlockLevels;
    if (std::ranges::find(siteLevels, nextLevel) != siteLevels.end()) unlocks.emplace_back(SiteUnlockInfoHolder());
    AddBuildings(nextLevel, unlocks);
    const std::string& home = _homeLevels.GetCurrentBuildingTemplate(nextLevel);
    // An empty template adds no entry, and neither does one that the current level already has.
    if (!home.empty() && home != _homeLevels.GetCurrentBuildingTemplate(curLevel)) {
        unlocks.emplace_back(ExtendBuildingUnlockInfoHolder{_structures.LoadBuildingTemplate(home)});
    }
    return unlocks;
}

void EarthRestoreCenterUnlockChecker::AddContents(Level level, std::vector<UnlockInfoHolder>& unlocks) const {
    std::vector<const ContentsUnlockFlagInfo*> contents;
    for (const ContentsUnlockFlagInfo& content : _contents) {
        if (content.IsVisible && content.Level == level) contents.push_back(&content);
    }
    // Sorts pointers, so the table rows stay in place. Rows with equal Sortby keep their table
    // order.
    std::ranges::stable_sort(contents, {}, &ContentsUnlockFlagInfo::Sortby);
    for (const ContentsUnlockFlagInfo* content : contents) unlocks.emplace_back(ContentsUnlockInfoHolder{*content});
}

void EarthRestoreCenterUnlockChecker::AddBuildings(Level level, std::vector<UnlockInfoHolder>& unlocks) const {
    std::vector<BuildingKey> buildings;
    for (const BuildingUnlockFlagInfo& building : _buildings) {
        if (building.Level == level) buildings.push_back(building.BuildingKey);
    }
    std::ranges::sort(buildings, {}, &OrderOf);
    for (const BuildingKey key : buildings) unlocks.emplace_back(NewBuildingUnlockInfoHolder{key});
}

}
