/*
 * Fetches the season's achievement progress and reserves the board popup at most once per game
 * day. The constructor starts FetchAsync without waiting, and ReserveBoard follows only after a
 * successful answer.
 */
#include "Features/LiveOps/Achievements/Progress/AchievementGetProgressDaemon.h"

#include "Base/Time/Calendar.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Model/Events/GameModes.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/AchievementApi.h"

namespace Nimb::Game {

Task<> AchievementGetProgressDaemon::FetchAsync() {
    const AchievementDataInfo* season = _services.Seasons.TryGetCurrentInfo(ClockUtils::Now(_services.Clock));
    // Between seasons there is nothing to ask for, and no board is reserved.
    if (!season) co_return;
    // Nobody waits for it, and the board asks again. So a failure is no reason to begin the game anew.
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.GetSeasonAchievementInfoIndirectAsync(season->Key));
    if (answer.Failed()) {
        DebugLogger("AchievementGetProgressDaemon").Error("The season's achievements did not come.");
        co_return;
    }
    ReserveBoard();
}

void AchievementGetProgressDaemon::ReserveBoard() {
    // Leaves before the date is stored, so a feature unlocked later today can still open the board
    // at the next start.
    if (_services.FeatureLock.IsLocked(FeatureType::SeasonAchievement)) return;
    PrefInt& lastOpened = _services.Preferences.LastAchievementBoardPopupOpenDate;
    const GameDate today = _services.Calendar.Today();
    // With nothing stored, 0 counts as the last day and today is later. A second start on the same
    // day stops here, as does a calendar set back.
    if (!today.IsFutureThan(GameDate(lastOpened.GetOrDefault(0)))) return;
    _services.Interruptions.Reserve(InterruptionType::AchievementBoardPopup);
    lastOpened.Set(today.GetValue());
}

}
