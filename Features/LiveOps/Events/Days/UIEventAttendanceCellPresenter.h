#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

class UIEventSpecialRewardPresenterBase;

// A day of an event, and what it brings.
class UIEventAttendanceCellPresenter : public Component {
public:
    using OnClick = std::function<void(EventMemberState state)>;

    void Init(OnClick onClick) { _onClick = std::move(onClick); }
    void LoadContents(const EventAttendanceMemberInfo& info, EventMemberState state, int dayCount);
    Task<> PlayAndWaitCompleteAnimationAsync();
    void HandleOnClick();
    static void Describe(ComponentRecord<UIEventAttendanceCellPresenter>& record);

private:
    void ShowReward(const EventAttendanceMemberInfo& info, int dayCount);
    void ShowRewardCell(const EventAttendanceMemberInfo& info, int dayCount);

    // Its states are those of the day.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<UIText> _dayCountText;
    // Templates have the view that suits them. The first one that can show the reward does.
    Handle<UIEventSpecialRewardPresenterBase> _specialRewardPresenterBase;
    Handle<UIEventRewardCellPresenter> _eventRewardPresenter;
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    Handle<Framework::UICompleteBadge> _completeBadge;
    const TextRepo* _textRepo = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
    BlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;

    OnClick _onClick;
    EventMemberState _state{};
};

}
