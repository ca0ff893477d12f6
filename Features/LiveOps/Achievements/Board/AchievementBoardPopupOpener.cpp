/*
 * Finds the season that is running now, brings its records in if the local ones belong to another
 * season, preloads the look of the board, then opens the popup and fills it. TryOpenAsync is the
 * one path for this: the ways offered for points and the interruption both go through it. The look
 * is kept in the opener, where the installer picks it up to bind it for the board.
 */
#include "Features/LiveOps/Achievements/Board/AchievementBoardPopupOpener.h"

#include "Base/Time/ClockUtils.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Features/LiveOps/Achievements/Board/AchievementBoardDesignSettings.h"
#include "Features/LiveOps/Achievements/Board/UIAchievementBoardPopupPresenter.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Flows/PopupViews.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/AchievementApi.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<AchievementBoardPopupInstaller> registeredAchievementBoardPopupInstaller;
}

Task<SceneObject*> AchievementBoardPopupOpener::TryOpenAsync() {
    const AchievementDataInfo* season = _services.Seasons.TryGetCurrentInfo(ClockUtils::Now(_services.Clock));
    if (!season) {
        DebugLogger("AchievementBoardPopupOpener").Error("현재 유효한 시즌 업적이 없습니다.");
        co_return nullptr;
    }
    // Lives in the coroutine's frame, so the flag is held across the awaits below and released on
    // return or on an exception.
    const Framework::LoadingFlagScope loading(_services.Loading);
    co_await FetchIfNewAsync(*season);
    const std::shared_ptr<AchievementBoardDesignSettings> design = MakeOwned<AchievementBoardDesignSettings>(*season);
    co_await design->PreloadAllAsync();
    // Set after the preload and before the popup opens: the installer binds what Design() holds
    // when it runs, which is null before the first opening.
    _design = design;
    auto* board =
        co_await PopupViews::OpenAsync<UIAchievementBoardPopupPresenter>(_services.Popups, "UIAchievementBoardPopup");
    board->LoadContents(*season);
    co_return &board->Owner();
}

Task<> AchievementBoardPopupOpener::FetchIfNewAsync(const AchievementDataInfo& season) {
    // Records of this season are kept as they are, and no request is sent.
    if (_services.Records.Key == season.Key) return {};
    return WaitForEnd(CommitAsync(_services.Transactor, _services.Api.GetSeasonAchievementInfoAsync(season.Key)));
}

std::vector<Way> AchievementBoardPopupOpener::GetWays() {
    // Asked at the time of the call, so the answer follows the lock and the clock. The lambda
    // holds this, so the opener must outlive the ways.
    const auto isOpen = [this](const PlayCondition&) {
        return _services.FeatureLock.IsUnlocked(FeatureType::SeasonAchievement) &&
               _services.Seasons.TryGetCurrentInfo(ClockUtils::Now(_services.Clock));
    };
    return {{{PlayEventType::OwnedAchievementPointCount}, isOpen, [this](const PlayCondition&) {
                 return WaitForEnd(TryOpenAsync());
             }}};
}

void AchievementBoardPopupInstaller::InstallBindings(Container& container) {
    container.BindSingle(container.Resolve<AchievementBoardPopupOpener>().Design());
}

Task<> AchievementBoardPopupInterruptionHandler::PlayAsync() {
    const SceneObject* board = co_await _opener.TryOpenAsync();
    // Without a season there is nothing to wait for, and the interruption ends at once.
    if (board) co_await PopupViews::WaitUntilClosedAsync(*board);
}

}
