/*
 * Fills one mission cell with state, icon, text and reward, and passes taps on its two buttons to
 * the callbacks given in Init. LoadContents remembers the mission so that the handlers can name
 * it; calling it again reuses the cell for another mission.
 */
#include "Features/LiveOps/Events/Missions/UIEventMissionCellPresenter.h"

#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Missions/EventMissionTexts.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"

namespace Nimb::Game {

void UIEventMissionCellPresenter::Init(OnClickAction onClickActionButton, OnClickReceive onClickReceiveButton) {
    _onClickActionButton = std::move(onClickActionButton);
    _onClickReceiveButton = std::move(onClickReceiveButton);
}

void UIEventMissionCellPresenter::LoadContents(const EventMissionMemberInfo& missionMemberInfo,
                                               EventMemberState state) {
    _eventMissionKey = missionMemberInfo.Key;
    _missionMemberInfo = &missionMemberInfo;
    _state = state;
    // The enum's number is the state index, so the controller's states have to follow the order of
    // EventMemberState.
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(state));
    if (_icon) {
        _icon->SetCataloguedSpriteAsync(missionMemberInfo.MemberImage.IconAsset, Framework::Placeholder::Shown);
    }
    if (_missionText) _missionText->Text = DescribeMission(missionMemberInfo, *_playConditionTextBuilder, *_textRepo);
    // Just the first reward is shown, and a mission has to have at least one.
    const RewardPair reward = missionMemberInfo.RewardItems()[0];
    _itemInfo->LoadContents(reward.Key, reward.Amount);
}

void UIEventMissionCellPresenter::HandleOnClickReceiveButton() {
    // Calling an empty std::function would throw, so a cell without this callback ignores the tap.
    if (_onClickReceiveButton) _onClickReceiveButton(_eventMissionKey);
}

void UIEventMissionCellPresenter::HandleOnClickActionButton() {
    // The mission is dereferenced here, so LoadContents has to run before a tap can reach a set
    // callback.
    if (_onClickActionButton) _onClickActionButton(*_missionMemberInfo);
}

void UIEventMissionCellPresenter::Describe(ComponentRecord<UIEventMissionCellPresenter>& record) {
    using Self = UIEventMissionCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_icon, &Self::_missionText, &Self::_itemInfo>();
    record.Injects<&Self::_playConditionTextBuilder, &Self::_textRepo>();
    record.Operations<&Self::HandleOnClickReceiveButton, &Self::HandleOnClickActionButton>();
}

namespace {
const RegisterComponent<UIEventMissionCellPresenter> registeredUIEventMissionCellPresenter;
}

}
