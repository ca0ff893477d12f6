/*
 * Opens a small popup about one achievement and fills it with its description, progress and
 * reward. The opener waits for the popup to exist before it calls LoadContents. A click closes the
 * popup and, once that is done, pushes the panel with all achievements.
 */
#include "Features/LiveOps/Achievements/Account/UIAccountAchievementsPopupPresenter.h"

#include <algorithm>

#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Achievements/Account/AchievementDescription.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIAccountAchievementsPopupPresenter> registeredUIAccountAchievementsPopupPresenter;
}

void UIAccountAchievementsPopupPresenter::LoadContents(const AchievementAccountInfo& achievement) {
    const PlayConditionProgress progress = _progressChecker->GetProgress(achievement);
    _descriptionText->Text = DescribeAchievement(achievement, *_textRepo, *_playConditionTextBuilder);
    // The rate can exceed 1, as with 8 of 5, and the gauge stops at full. The text below caps the
    // current value in the same way and reads as 5 of 5.
    _gauge->FillAmount = std::min(progress.GetProgressRate(), 1.0f);
    // "8/5" would only puzzle players.
    _gaugeText->Text =
        PlayConditionProgress(std::min(progress.Current, progress.Target), progress.Target).ToDisplayString();
    const RewardPair reward = achievement.RewardItems.Single();
    _reward->LoadContents(reward.Key, reward.Amount);
}

void UIAccountAchievementsPopupPresenter::HandleOnClick() {
    // The exit begins here, while Owner() still exists, and its task is passed on to be awaited.
    // The opener is passed as a reference because the continuation can't rely on this presenter's
    // members.
    OpenAllAsync(*_panelOpener, Framework::PopupUtils::ExitNearestPopupAsync(Owner()));
}

// Goes on when the popup has gone.
Task<> UIAccountAchievementsPopupPresenter::OpenAllAsync(Framework::PanelOpener& panels, Task<> closed) {
    // From here on the presenter may be destroyed, so nothing but the parameters may be used.
    co_await closed;
    co_await panels.PushAsync("UIAchievementPanel");
}

void UIAccountAchievementsPopupPresenter::Describe(ComponentRecord<UIAccountAchievementsPopupPresenter>& record) {
    using Self = UIAccountAchievementsPopupPresenter;
    record.Fields<&Self::_gauge, &Self::_gaugeText, &Self::_descriptionText, &Self::_reward>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_progressChecker, &Self::_playConditionTextBuilder, &Self::_textRepo, &Self::_panelOpener>();
}

Task<> AccountAchievementsToastOpener::OpenAsync(const AchievementAccountInfo& achievement) {
    using Popup = UIAccountAchievementsPopupPresenter;
    // The achievement is a reference that is read after this wait, so it has to outlive the
    // opening of the popup.
    Popup* popup = co_await PopupViews::OpenAsync<Popup>(_popupOpener, "UIAchievementToast");
    popup->LoadContents(achievement);
}

}
