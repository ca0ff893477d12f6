/*
 * Shows a button for the running season, with its icon and dots, and opens the board on a click.
 * Refresh looks the season up when the button is enabled and again when a click has been dealt
 * with, and rebinds icon and dots if it has changed. Nothing here watches the clock in between, so
 * OpenAsync looks again before it opens the board.
 */
#include "Features/LiveOps/Achievements/Board/UIAchievementBoardRoamingModeButtonPresenter.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Achievements/Board/AchievementBoardDotService.h"
#include "Features/LiveOps/Achievements/Board/AchievementBoardPopupOpener.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

const AchievementDataInfo* UIAchievementBoardRoamingModeButtonPresenter::FindSeason() const {
    return _achievementDataTable->TryGetCurrentInfo(ClockUtils::Now(*_clock));
}

void UIAchievementBoardRoamingModeButtonPresenter::Refresh() {
    const AchievementDataInfo* season = FindSeason();
    _buttonRoot->SetActive(season);
    // A hidden button must not take up room in the layout.
    _layoutElement->IgnoreLayout = !season;
    // Stores the new season and compares it with the old one, by address. If both are the same, or
    // both null, icon and subscriptions already fit.
    if (std::exchange(_achievementDataInfo, season) == season) return;
    // From one season to the next this keeps ShowDots from being subscribed twice. From a season
    // to none it keeps an event from reaching ShowDots, which would dereference null.
    _dots.Dispose();
    if (!season) return;
    _seasonIconImage->SetCataloguedSpriteAsync(season->SeasonIconAsset, Framework::Placeholder::Shown);
    ShowDots();
    _dots += _dotService->OnNewDotChanged.Subscribe([this] { ShowDots(); });
    _dots += _dotService->OnGreenDotChanged.Subscribe([this] { ShowDots(); });
}

// Needs a season. Refresh calls it and subscribes it after the check for null.
void UIAchievementBoardRoamingModeButtonPresenter::ShowDots() const {
    _greenDotGO->SetActive(_dotService->CheckGreenDot(_achievementDataInfo->Key));
    _newDotGO->SetActive(_dotService->CheckNewDot(_achievementDataInfo->Key));
}

void UIAchievementBoardRoamingModeButtonPresenter::HandleOnClick() {
    _opening.Run([this] { return OpenAsync(); });
}

Task<> UIAchievementBoardRoamingModeButtonPresenter::OpenAsync() {
    const AchievementDataInfo* season = FindSeason();
    // If the button was drawn for one season and the clock is now in the next, or between two, the
    // player gets a message instead of a board other than the one shown.
    if (!season || season != _achievementDataInfo) {
        _alert->Pop(AchievementTextKeys::SeasonEndRefreshAlert);
    } else if (const SceneObject* board = co_await IfAlive(*this, _opener->TryOpenAsync())) {
        co_await IfAlive(*this, PopupViews::WaitUntilClosedAsync(*board));
    }
    // Reached after the message as well as after the board, so an outdated button turns to the new
    // season or hides.
    Refresh();
}

void UIAchievementBoardRoamingModeButtonPresenter::Describe(
    ComponentRecord<UIAchievementBoardRoamingModeButtonPresenter>& record) {
    using Self = UIAchievementBoardRoamingModeButtonPresenter;
    record.Fields<&Self::_seasonIconImage, &Self::_buttonRoot, &Self::_greenDotGO, &Self::_newDotGO,
                  &Self::_layoutElement>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_clock, &Self::_achievementDataTable, &Self::_dotService, &Self::_opener, &Self::_alert>();
}

namespace {
const RegisterComponent<UIAchievementBoardRoamingModeButtonPresenter>
    registeredUIAchievementBoardRoamingModeButtonPresenter;
}

}
