/*
 * Fills a button from the player's creator record and from a ladder that Construct must have made
 * before LoadContents runs. At the last grade just the root state changes; otherwise the gauge,
 * the icon of the next grade and the reward part are filled. The reward part speaks of the rewards
 * that wait, or of the first node not yet reached when none does.
 */
#include "Features/CreatorStudio/Grades/UICreatorRewardButtonPresenter.h"

#include <algorithm>

#include "Base/Numbers/NumberText.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/CreatorStudio/Grades/CreatorLadder.h"
#include "Features/CreatorStudio/Grades/OpenCreatorGradeInfoTooltipBehaviour.h"
#include "Features/CreatorStudio/Grades/UICreatorExpSimpleGaugeBehaviour.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

using Keys = CreatorStudioTextKeys;

namespace {
const RegisterComponent<UICreatorRewardButtonPresenter> registeredUICreatorRewardButtonPresenter;
}

void UICreatorRewardButtonPresenter::Construct(Container& container) {
    _ladder = container.Instantiate<CreatorLadder>();
}

void UICreatorRewardButtonPresenter::LoadContents() const {
    const CreatorSimpleRecord& creator = _userRecord->Creator;
    const bool isLast = creator.Grade == CreatorGrade::Star;
    _rootFSMController->SetStateWithoutTransition(isLast);
    // Star counts as the last grade, and the code below asks for the grade after the present one.
    // The widgets below keep what they showed before.
    if (isLast) return;
    _creatorExpSimpleGaugeBehaviour->LoadContents(creator, UICreatorExpSimpleGaugeBehaviour::Animate::No);
    _nextGradeIconPresenter->SetGrade(CreatorGradeKey(creator.Grade).NextGrade().Grade, 1);
    LoadCreatorReward();
}

void UICreatorRewardButtonPresenter::LoadCreatorReward() const {
    const auto waiting = _ladder->ListWaiting();
    const CreatorExpTable& nodes = _ladder->Nodes();
    // The first unreached node in table order, which is the nearest one as long as the table rises
    // by exp.
    const auto next = std::ranges::find_if(nodes, [this](const auto& node) { return !_ladder->IsReached(node); });
    // Hidden only when nothing waits and all nodes are reached. Past the return below, an empty
    // waiting list therefore means that next points to a real node and may be read.
    _rewardRoot->SetActive(!waiting.empty() || next != nodes.end());
    if (!_rewardRoot->IsActiveSelf()) return;
    const int count = static_cast<int>(waiting.size());
    _remainExpText->Owner().SetActive(waiting.empty());
    if (waiting.empty()) {
        // With the next node at 500 and the player at 320, this shows 180.
        _remainExpText->Text = ToStringInCommaStyle((next->CreatorExp - _ladder->Exp()).GetValue());
    }
    // The item comes from the first waiting node, but the grade is sought from the last one. With
    // three nodes waiting, the player sees the item of the first and the grade that lies ahead of
    // the third.
    SetRewardInfo(waiting.empty() ? *next : *waiting.front());
    SetGradeInfo(waiting.empty() ? *next : *waiting.back(), !waiting.empty());
    _rewardInfoDescText->Text = TextRepoUtils::Format(*_textRepo, DescribeWaiting(count), count);
}

void UICreatorRewardButtonPresenter::SetRewardInfo(const CreatorExpInfo& node) const {
    // Only one item fits here, so the node is expected to carry a single reward.
    const RewardPair reward = node.RewardItems.Single();
    _rewardItemInfo->LoadContents(reward.Key, reward.Amount);
}

void UICreatorRewardButtonPresenter::SetGradeInfo(const CreatorExpInfo& node, bool hasReward) const {
    const CreatorGradeInfo* grade = _ladder->FindGradeAhead(node);
    // True only with a grade at hand, which is why the grade can be read below without another
    // check.
    const bool needsSales = grade && !_ladder->HasSoldEnough(*grade);
    _uiRewardGradeIconPresenter->Owner().SetActive(grade != nullptr);
    if (grade) _uiRewardGradeIconPresenter->SetGrade(grade->CreatorGrade, 1);
    if (needsSales) _openCreatorGradeInfoTooltipBehaviour->Init(grade->GradeUpRequiredSellingCount);
    // Missing sales outrank a waiting reward: with both, the badge tells of the sales. The order
    // of the Badge values is the order of the controller's states, so the two must change
    // together.
    const Badge badge = needsSales ? Badge::NeedsSales : hasReward ? Badge::Reward : Badge::None;
    _upgradeBadgeFSMController->SetStateWithoutTransition(static_cast<int>(badge));
}

TextKey UICreatorRewardButtonPresenter::DescribeWaiting(int count) const {
    if (count == 0) return Keys::UntilNextRewardText;
    // A pending grade changes the wording, as the rewards then lead up to it. In both wordings a
    // single reward has a text of its own.
    if (_ladder->FindPendingGrade()) {
        return count == 1 ? Keys::NextCreatorGradeReward : Keys::NextCreatorGradeRewardWithCount;
    }
    return count == 1 ? Keys::AvailableReward : Keys::AvailableRewardWithCount;
}

void UICreatorRewardButtonPresenter::Describe(ComponentRecord<UICreatorRewardButtonPresenter>& record) {
    using Self = UICreatorRewardButtonPresenter;
    record.Fields<&Self::_rootFSMController, &Self::_creatorExpSimpleGaugeBehaviour, &Self::_nextGradeIconPresenter,
                  &Self::_rewardRoot, &Self::_rewardInfoDescText, &Self::_remainExpText, &Self::_rewardItemInfo,
                  &Self::_uiRewardGradeIconPresenter, &Self::_upgradeBadgeFSMController,
                  &Self::_openCreatorGradeInfoTooltipBehaviour>();
    record.Injects<&Self::_textRepo, &Self::_userRecord>();
    record.Construct(&Self::Construct);
}

}
