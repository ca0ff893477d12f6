/*
 * Shows one mission in a row and passes taps on to the panel. LoadContents copies the item and
 * draws from it; a tap then reads the state of that copy to choose between leading to the mission
 * and claiming its reward. The row does not claim by itself: it looks claimed at once, and the
 * panel loads it anew when the outcome is known.
 */
#include "Features/LiveOps/Season/Missions/UIDailyMissionCellPresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Base/Records/ItemKey.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Sprite.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIDailyMissionCellPresenter> registeredUIDailyMissionCellPresenter;
}

void UIDailyMissionCellPresenter::Init(OnClickRewardButton onClickRewardButton, OnClickGoToButton onClickGoToButton) {
    _onClickRewardButton = std::move(onClickRewardButton);
    _onClickGoToButton = std::move(onClickGoToButton);
}

void UIDailyMissionCellPresenter::LoadContents(const DailyMissionCellItem& item) {
    _item = item;
    _didReceiveReward = false;
    // The state's number picks the look, so the states of the controller must stand in the order
    // of DailyMissionState: 0 in progress, 1 complete, 2 claimed.
    _stateFSMController->SetStateWithoutTransition(static_cast<int>(item.State()));
    _descText->Text = item.Desc;
    _progressText->Text = fmt::format("{}/{}", item.CurrentCount, item.MaxCount);
    // A mission that needs nothing shows a full gauge, which also avoids a division by zero. The
    // cast keeps the fraction: 3 of 4 gives 0.75, not 0.
    _gauge->FillAmount = item.MaxCount > 0 ? static_cast<float>(item.CurrentCount) / item.MaxCount : 1;
    _rewardItem->LoadContents(MiscItemType::VeskPassExp, static_cast<int>(item.RewardVeskPassExp.GetValue()));
    ShowSign();
}

void UIDailyMissionCellPresenter::ShowSign() const {
    const auto sign = std::ranges::find(_signs, _item.PlayEventType, &Sign::Kind);
    // A kind without a picture of its own leaves the sprite as it is.
    if (sign != _signs.end()) _sign->Sprite = sign->Icon;
}

void UIDailyMissionCellPresenter::ShowAsClaimed() {
    _didReceiveReward = true;
    _stateFSMController->SetStateWithoutTransition(static_cast<int>(DailyMissionState::ReceivedReward));
}

void UIDailyMissionCellPresenter::HandleOnClickButton() {
    if (_item.State() == DailyMissionState::Progress) return _onClickGoToButton(_item.PlayEventType);
    // The copied item still says complete after a tap, so the extra flag is what stops a second
    // claim.
    if (_item.State() != DailyMissionState::Complete || _didReceiveReward) return;
    const Vector3 start = _effectStart->Position();
    // Before the callback, because that may fail at once and load the row anew. Done afterwards,
    // this would hide the button that had just come back.
    ShowAsClaimed();
    _onClickRewardButton(_item.Key, {start.x, start.y});
}

void UIDailyMissionCellPresenter::Sign::Describe(Record<Sign>& record) { record.Fields<&Sign::Kind, &Sign::Icon>(); }

void UIDailyMissionCellPresenter::Describe(ComponentRecord<UIDailyMissionCellPresenter>& record) {
    using Self = UIDailyMissionCellPresenter;
    record.Fields<&Self::_stateFSMController, &Self::_descText, &Self::_progressText, &Self::_gauge, &Self::_rewardItem,
                  &Self::_effectStart, &Self::_sign, &Self::_signs>();
    record.Operations<&Self::HandleOnClickButton>();
}

}
