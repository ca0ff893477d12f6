/*
 * Works out how long the next work on the home takes, and asks the server to start it.
 */
#include "Features/Restoration/Home/EarthRestoreCenterServant.h"

#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Features/Restoration/Home/EarthRestoreCenterStateProvider.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Rules/Villages/VillageBuffValueCalculator.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/UserApi.h"

namespace Nimb::Game {

// The build time of the current level goes through the village buffs.
Milliseconds EarthRestoreCenterServant::GetRequireTimeForRestore() const {
    return _buffs.Calculate(VillageBuffType::CleanTimeDecrease, _state.CurrentLevelInfo().BuildTimeSec);
}

Task<> EarthRestoreCenterServant::TryRestoreAsync(std::function<void()> onComplete) {
    // Only the robots are checked here, not the conditions of the level. On this path onComplete
    // is never called.
    if (!_state.IsEnoughCleanRobot()) {
        _popupOpener.OpenAsync("UICleanRobotListPopup");
        co_return;
    }
    co_await CommitAsync(_transactor, _userApi.StartWorkPlayerHomeLevelUpAsync(_segments.Home->Guid));
    if (onComplete) onComplete();
}

}
