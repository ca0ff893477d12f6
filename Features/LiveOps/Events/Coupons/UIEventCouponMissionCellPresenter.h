#pragma once

#include "Features/LiveOps/Events/Missions/UIEventMissionCellPresenter.h"

namespace Nimb::Game {

class UIRewardBubbleGroupPresenter;

// A mission as a card that gets a stamp for each deed.
class UIEventCouponMissionCellPresenter : public UIEventMissionCellPresenter {
public:
    void Init(const IAccountConditionChecker& accountConditionChecker, BlockDetailPopupOpener& blockDetailPopupOpener,
              const BlockDetailTable& blockDetailTable, OnClickAction onClickActionButton,
              OnClickReceive onClickReceiveButton);
    // Throws an ArgumentOutOfRangeException for a state that does not exist, if there is a bubble to show it.
    void LoadContents(const EventMissionMemberInfo& info, EventMemberState state) override;
    virtual void PlayReceiveAnimation();
    static void Describe(ComponentRecord<UIEventCouponMissionCellPresenter>& record);

private:
    void ShowCounts();
    void ShowWantedBlock();

    Handle<UIEventRewardCellPresenter> _uiEventRewardCellPresenter;
    Handle<Framework::SimpleFSMController> _conditionMaxFSMController, _conditionPresentFSMController;
    Handle<UIText> _conditionMaxText, _conditionPresentText;
    Handle<UIRewardBubbleGroupPresenter> _rewardBubbleGroupPresenter;

    const IAccountConditionChecker* _accountConditionChecker = nullptr;
};

}
