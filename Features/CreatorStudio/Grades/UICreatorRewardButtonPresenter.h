#pragma once

#include <memory>

#include "Engine/Interface/UIText.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Leads to the player's way as a creator, and shows what waits there or comes next.
class UICreatorRewardButtonPresenter : public Component {
public:
    void Construct(Container& container);
    // After each change, too.
    void LoadContents() const;
    static void Describe(ComponentRecord<UICreatorRewardButtonPresenter>& record);

private:
    // What the badge tells.
    enum class Badge { None, Reward, NeedsSales };

    void LoadCreatorReward() const;
    void SetRewardInfo(const CreatorExpInfo& node) const;
    void SetGradeInfo(const CreatorExpInfo& node, bool hasReward) const;
    TextKey DescribeWaiting(int count) const;

    // Its second state belongs to the last grade.
    Handle<Framework::SimpleFSMController> _rootFSMController;
    Handle<UICreatorExpSimpleGaugeBehaviour> _creatorExpSimpleGaugeBehaviour;
    Handle<UICreatorGradeIconPresenter> _nextGradeIconPresenter;
    Handle<SceneObject> _rewardRoot;
    Handle<UIText> _rewardInfoDescText, _remainExpText;
    Handle<Framework::UIContentsLoaderItemInfo> _rewardItemInfo;
    Handle<UICreatorGradeIconPresenter> _uiRewardGradeIconPresenter;
    Handle<Framework::SimpleFSMController> _upgradeBadgeFSMController;
    Handle<OpenCreatorGradeInfoTooltipBehaviour> _openCreatorGradeInfoTooltipBehaviour;
    const TextRepo* _textRepo = nullptr;
    const UserRecord* _userRecord = nullptr;
    // With what the studio knows of the player's sales.
    std::shared_ptr<const CreatorLadder> _ladder;
};

}
