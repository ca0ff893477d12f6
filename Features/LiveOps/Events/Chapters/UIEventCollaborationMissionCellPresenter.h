/*
 * Declares a mission cell that adds progress and a move button to the common one. It takes its
 * services through Init and not by injection, so whoever creates the cell has to supply them.
 */
#pragma once

#include "Features/LiveOps/Events/Missions/UIEventMissionCellPresenter.h"

namespace Nimb::Framework {
class SoundPlayOneShotBehaviour;
}

namespace Nimb::Game {

struct IForceUIMoveService;

// A mission of a chapter, with the way to it and how far the player has come.
class UIEventCollaborationMissionCellPresenter : public UIEventMissionCellPresenter {
public:
    // Hides the base class's Init, which takes the two handlers alone and would leave the services
    // null.
    void Init(const IForceUIMoveService& forceUIMoveService, const IAccountConditionChecker& accountConditionChecker,
              OnClickAction onClickActionButton, OnClickReceive onClickReceiveButton);
    void LoadContents(const EventMissionMemberInfo& missionMemberInfo, EventMemberState state) override;
    static void Describe(ComponentRecord<UIEventCollaborationMissionCellPresenter>& record);

private:
    // Needs the mission to be loaded, so it is called only from LoadContents.
    void ShowWay();

    Handle<Framework::SimpleFSMController> _moveButtonFSMController;
    Handle<SlicedFilledImage> _progressGauge;
    Handle<UIText> _progressText;
    Handle<Framework::SoundPlayOneShotBehaviour> _playOneShotBehaviour;

    // Null until Init; neither pointer is checked before use.
    const IForceUIMoveService* _forceUIMoveService = nullptr;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
};

}
