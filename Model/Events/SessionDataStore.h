#pragma once

#include <optional>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/DateTime.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Model {

// What screens remember until the program ends, through restarts of the game as well.
struct SessionDataStore {
    bool HasSeenFirstScrollInVeskPassPanel = false;
    std::optional<DateTime> StartedCityRatingTime;
    std::optional<DateTime> StartedCityTourTime;
    bool NeedToRefreshMail = false;
    // Where the list of rewards on the achievement board was left.
    AchievementKey AchievementBoardRewardListDataKey;
    int AchievementBoardRewardListItemIndex = 0;
    int AchievementBoardRewardListItemOffset = 0;
};

}
