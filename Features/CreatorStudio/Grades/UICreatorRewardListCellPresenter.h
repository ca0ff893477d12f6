#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Flows/Rewards/UIRewardBubblePresenter.h"

namespace Nimb::Game {

// A node on the way of a creator, with what it pays and the grade that begins there.
class UICreatorRewardListCellPresenter : public Component {
public:
    struct Contents {
        const CreatorExpInfo& Node;
        // Null when none begins there.
        const CreatorGradeInfo* Grade = nullptr;
        RewardState Reward{};
        // The grade wants more sales than the player has.
        bool NeedsSales = false;
        std::string PlayerExp;
        float Progress = 0;
        bool HasPlayer = false;
    };

    void LoadContents(const Contents& contents, std::function<void()> onClickReward);
    void SetActiveReward() const;
    Vector2 RewardIconPosition() const;
    static void Describe(ComponentRecord<UICreatorRewardListCellPresenter>& record);

private:
    enum class NodeType { Normal, Step, Grade };

    void ShowGrade(const CreatorGradeInfo* grade) const;

    Handle<Framework::SimpleFSMController> _typeFSMController;
    Handle<UICreatorRewardListCellExpPresenter> _expProgressBar;
    Handle<UICreatorGradeIconPresenter> _smallCreatorGradeIconPresenter, _largeCreatorGradeIconPresenter;
    Handle<UIRewardBubblePresenter> _rewardBubble;
    Handle<UIText> _expValueText, _currentExpText;
    Handle<OpenCreatorGradeInfoTooltipBehaviour> _upgradeInfo;
    const TextRepo* _textRepo = nullptr;
};

}
