#pragma once

#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
struct CreatorGradeInfo;
}

namespace Nimb::Game {

// What a level or a grade adds to the buildings on offer. In the order of the table.
class UnlockBuildingChecker : public Object {
public:
    struct UnlockedBuilding {
        Base::BuildingKey BuildingKey;
        // Or else more of them can stand in the village than before.
        bool IsNew = false;
        bool operator==(const UnlockedBuilding&) const = default;
    };

    explicit UnlockBuildingChecker(const BuildingUnlockFlagTable& unlocks) : _unlocks(unlocks) {}

    std::vector<UnlockedBuilding> GetUnlockBuildings(Level userLevel) const;
    std::vector<BuildingKey> GetAllBuildingsByLevel(Level userLevel) const;
    std::vector<BuildingKey> GetUnlockBuildings(const CreatorGradeInfo& grade) const;
    std::vector<BuildingKey> GetAllBuildingsByCreatorGrade(const CreatorGradeInfo& grade) const;

private:
    const BuildingUnlockFlagTable& _unlocks;
};

}
