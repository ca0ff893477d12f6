#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// A level of the player's home, and what it takes to reach the next one.
struct PlayerHomeLevelInfo {
    Base::Level Level;
    Base::RewardItems RewardItems;
    // How much one crystal buys.
    int GreenEssencePurchasePerCrystal = 0;
    bool MajorLevel = false;
    std::vector<PlayCondition> UserCondition, CollectingCondition;
    Seconds BuildTimeSec;
    // Empty where the home still looks as before.
    std::string BuildingTemplate;

    static void Describe(Record<PlayerHomeLevelInfo>& record);
};

// The first row is level 1.
class PlayerHomeLevelTable : public RowList<PlayerHomeLevelInfo> {
public:
    using RowList::RowList;

    // Throws an IndexOutOfRangeException.
    const PlayerHomeLevelInfo& operator[](Level level) const { return RowList::operator[](level.ToIndex()); }
    Level GetMaxLevel() const { return RowList::operator[](Count() - 1).Level; }
    // Throws an IndexOutOfRangeException for a level above the highest.
    const std::string& GetCurrentBuildingTemplate(Level level) const;
};

}
