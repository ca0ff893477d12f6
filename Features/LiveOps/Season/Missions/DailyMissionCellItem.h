#pragma once

#include <string>

#include "Base/Types/Amounts.h"
#include "Base/Types/PlayEventType.h"
#include "Base/Types/ProgressKeys.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

enum class DailyMissionState { Progress, Complete, ReceivedReward };

// A mission of the day as the panel lists it.
struct DailyMissionCellItem {
    DailyMissionKey Key;
    std::string Desc;
    int CurrentCount = 0, MaxCount = 0;
    bool ReceivedCompleteReward = false;
    VeskPassExp RewardVeskPassExp;
    Base::PlayEventType PlayEventType{};

    DailyMissionState State() const {
        if (ReceivedCompleteReward) return DailyMissionState::ReceivedReward;
        return CurrentCount >= MaxCount ? DailyMissionState::Complete : DailyMissionState::Progress;
    }
    // What can be claimed comes first, and what was claimed last.
    int SortOrderByState() const {
        const DailyMissionState state = State();
        if (state == DailyMissionState::ReceivedReward) return 2;
        return state == DailyMissionState::Complete ? 0 : 1;
    }
};

}
