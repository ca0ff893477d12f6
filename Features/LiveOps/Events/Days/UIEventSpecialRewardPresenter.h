#pragma once

#include <vector>

#include "Base/Records/RewardGroup.h"
#include "Engine/Core/Event.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

class UIBlockUnlockCellPresenter;
class UIBlueprintPresetPresenter;

// Shows rewards that deserve more than an icon.
class UIEventSpecialRewardPresenterBase : public Component {
public:
    // Whether there is something to show.
    virtual bool LoadContents(const RewardGroup& rewardGroup) = 0;
    void Dispose() { _disposables.Dispose(); }

    void OnDestroy() override { Dispose(); }
    static void Describe(ComponentRecord<UIEventSpecialRewardPresenterBase>& record);

protected:
    // A blueprint that comes alone.
    bool TryShowPreset(const RewardGroup& rewardGroup);
    // Either may be empty. The target has to live as long as this.
    void SetHandleOnLongPress(const Component& target, std::function<void()> onLongPressDown,
                              std::function<void()> onPointerUp);

    BlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;

private:
    Handle<UIBlueprintPresetPresenter> _blueprintPreset;
    Framework::UIItemSimpleTooltipOpener* _itemSimpleTooltipOpener = nullptr;

    Subscriptions _disposables;
};

// All that is in the reward.
class UIEventSpecialRewardPresenter : public UIEventSpecialRewardPresenterBase {
public:
    bool LoadContents(const RewardGroup& rewardGroup) override;
    static void Describe(ComponentRecord<UIEventSpecialRewardPresenter>& record);

private:
    std::vector<Handle<UIEventRewardCellPresenter>> _eventRewardCells;
};

// The special blocks of a seventh day.
class UIEventSpecialRewardAttendance7ThPresenter : public UIEventSpecialRewardPresenterBase {
public:
    bool LoadContents(const RewardGroup& rewardGroup) override;
    static void Describe(ComponentRecord<UIEventSpecialRewardAttendance7ThPresenter>& record);

private:
    std::vector<Handle<UIBlockUnlockCellPresenter>> _specialBlocks;
};

}
