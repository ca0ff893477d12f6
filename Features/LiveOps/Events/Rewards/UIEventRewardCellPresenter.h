#pragma once

#include <functional>

#include "Base/Records/RewardPair.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Framework {
class UICompleteBadge;
}

namespace Nimb::Game {

class PlayConditionTextBuilder;
class UIRewardBubblePresenter;
enum class RewardState;

// How bubbles show it. Throws an ArgumentOutOfRangeException for a state that does not exist.
RewardState ToRewardState(EventMemberState state);

// The reward of a mission, of a day, or of anything else. Whatever a template leaves out is passed by.
class UIEventRewardCellPresenter : public Component {
public:
    std::function<void(EventMemberState state)> OnClick;
    std::function<void(const EventMissionMemberInfo& info)> OnClickActionButton;
    std::function<void(const EventMissionKey& key)> OnClickReceiveMissionButton;
    std::function<void(const EventAttendanceKey& key)> OnClickReceiveAttendanceButton;
    std::function<void()> OnLoadContents;

    void Init(const BlockDetailTable& blockDetailTable, BlockDetailPopupOpener& blockDetailPopupOpener);
    virtual void LoadContents(const EventMissionMemberInfo& info, EventMemberState state);
    virtual void LoadContents(const EventAttendanceMemberInfo& info, EventMemberState state, int dayCount);
    virtual void LoadContents(const RewardPair& reward, EventMemberState state);
    virtual void PlayReceiveAnimation();

    void HandleOnClickReceiveButton();
    void HandleOnClickActionButton();
    void HandleOnClick();
    // Throws an ArgumentOutOfRangeException for a state that does not exist.
    void HandleRewardState(RewardState rewardState);
    // The mission last loaded, if it was one.
    const Data::EventMissionMemberInfo* EventMissionMemberInfo() const { return _eventMissionMemberInfo; }
    // Whether the block turns.
    void UseRotation(bool value);
    static void Describe(ComponentRecord<UIEventRewardCellPresenter>& record);

private:
    void ShowState(EventMemberState state);
    void ShowReward(const RewardPair& reward);

    Handle<Framework::SimpleFSMController> _rewardFSMController;
    Handle<Framework::UIElementImageAsync> _icon;
    Handle<UIText> _missionText, _dayCountText;
    Handle<Framework::UICompleteBadge> _completeBadge;
    Handle<Framework::UIContentsLoaderItemInfo> _itemLoader;
    Handle<Framework::UIContentsLoaderBlockMesh> _blockLoader;
    Handle<Framework::UIContentsLoaderCostume> _costumeLoader;
    Handle<UIRewardBubblePresenter> _rewardBubblePresenter;
    const PlayConditionTextBuilder* _playConditionTextBuilder = nullptr;
    const TextRepo* _textRepo = nullptr;

    BlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    EventMissionKey _eventMissionKey;
    EventAttendanceKey _eventAttendanceKey;
    RewardPair _reward;
    EventMemberState _state{};
    const Data::EventMissionMemberInfo* _eventMissionMemberInfo = nullptr;
};

}
