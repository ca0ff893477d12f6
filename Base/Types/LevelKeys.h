#pragma once

#include <string>

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/ProgressKeys.h"

namespace Nimb::Base {

struct AbilityLevelKey {
    AbilityKey Ability;
    Base::Level Level;
};

struct BuildingLevelKey {
    Base::BuildingKey BuildingKey;
    Base::Level Level;
};

}
