#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Game {

// An achievement with its steps, of which the player takes one after the other.
class UIAccountAchievementsListCellPresenter : public Component {
public:
    using ClaimReward = std::function<void(const AchievementAccountInfo& achievement)>;

    void Init(ClaimReward actionClaimReward) { _actionClaimReward = std::move(actionClaimReward); }
    // Without a group its place stays free.
    void LoadContents(const AchievementAccountGrouped* group);
    void HandleOnClickClaim();
    void HandleOnClickMove();
    static void Describe(ComponentRecord<UIAccountAchievementsListCellPresenter>& record);

private:
    enum class Look { CouldReceive, Received, InProgress };

    void ShowRewards(const AchievementAccountGrouped& group, int current, Look look) const;
    void ShowProgress(const PlayConditionProgress& progress) const;

    // As many steps as there is room for. The next one begins a new row.
    std::vector<Handle<UIAccountAchievementsListRewardPresenter>> _rewardList;
    Handle<SlicedFilledImage> _gauge;
    Handle<UIText> _gaugeText, _descriptionText;
    Handle<SceneObject> _moveButton;
    Handle<Framework::SimpleFSMController> _stateFSMController;
    const AchievementGroupProgressChecker* _progressChecker = nullptr;
    const PlayConditionTextBuilder* _playConditionTextBuilder = nullptr;
    Optional<IForceUIMoveService> _forceUIMoveService;
    const TextRepo* _textRepo = nullptr;

    ClaimReward _actionClaimReward;
    const AchievementAccountInfo* _processingMember = nullptr;
};

// Two of them side by side.
class UIAccountAchievementsListCellDoubleViewPresenter : public Component {
public:
    std::pair<UIAccountAchievementsListCellPresenter&, UIAccountAchievementsListCellPresenter&> Cells() const {
        return {*_left, *_right};
    }
    static void Describe(ComponentRecord<UIAccountAchievementsListCellDoubleViewPresenter>& record);

private:
    Handle<UIAccountAchievementsListCellPresenter> _left, _right;
};

}
