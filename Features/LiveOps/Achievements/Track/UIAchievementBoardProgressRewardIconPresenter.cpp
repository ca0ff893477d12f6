/*
 * Draws one reward on the bar and decides what a click on it does. The board calls Init once with
 * the claim handler and LoadContents at every update; the state kept from there steers
 * HandleOnClick.
 */
#include "Features/LiveOps/Achievements/Track/UIAchievementBoardProgressRewardIconPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Openers/Details.h"

namespace Nimb::Game {

void UIAchievementBoardProgressRewardIconPresenter::LoadContents(const AchievementPointRewardInfo& info, State state) {
    // Taken as the entry's one item; the icon has room for no more.
    _reward = info.RewardItems.Single();
    _state = state;
    _itemInfo->LoadContents(_reward.Key, _reward.Amount);
    _pointText->Text = ToStringInCommaStyle(info.AchievementPoint.GetValue());
    // The number of the enumerator picks the look, so the order of State and that of the
    // controller's states must agree.
    _mainFSMController->SetStateWithoutTransition(static_cast<int>(state));
    // State 1 for a badge, 0 for anything else.
    _iconScaleFSMController->SetStateWithoutTransition(_reward.Key.Type == ItemType::Badge);
}

void UIAchievementBoardProgressRewardIconPresenter::HandleOnClick() {
    // Claiming goes first, so a badge that can be received is claimed and not shown in detail.
    if (_state == State::Receivable) return _onRewardReceiveClick();
    const auto badge = _reward.Key.TryCast<BadgeKey>();
    // The details open for badges not yet received. Items of other kinds, and badges already
    // received, ignore the click.
    if (badge && _state != State::Received) _badgeDetailPopupOpener->OpenAsync({*badge}, 0);
}

void UIAchievementBoardProgressRewardIconPresenter::Describe(
    ComponentRecord<UIAchievementBoardProgressRewardIconPresenter>& record) {
    using Self = UIAchievementBoardProgressRewardIconPresenter;
    record.Fields<&Self::_mainFSMController, &Self::_iconScaleFSMController, &Self::_itemInfo, &Self::_pointText>();
    record.Operations<&Self::HandleOnClick>();
    // The only pointer that comes by injection; the claim handler comes through Init.
    record.Injects<&Self::_badgeDetailPopupOpener>();
}

namespace {
const RegisterComponent<UIAchievementBoardProgressRewardIconPresenter>
    registeredUIAchievementBoardProgressRewardIconPresenter;
}

}
