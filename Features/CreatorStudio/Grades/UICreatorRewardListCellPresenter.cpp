/*
 * Fills one cell of the reward list from what the panel has worked out about a node. A cell can be
 * filled again for another node, so its optional parts are switched on or off on each load. The
 * panel later uses the same reward bubble to play the taking of a reward and to learn where the
 * icon is.
 */
#include "Features/CreatorStudio/Grades/UICreatorRewardListCellPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Creators/CreatorExpTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/CreatorStudio/Grades/OpenCreatorGradeInfoTooltipBehaviour.h"
#include "Features/CreatorStudio/Grades/UICreatorRewardListCellExpPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorRewardListCellPresenter> registeredUICreatorRewardListCellPresenter;
}

void UICreatorRewardListCellPresenter::LoadContents(const Contents& contents, std::function<void()> onClickReward) {
    using enum UICreatorRewardListCellExpPresenter::ShowPlayer;
    _expProgressBar->SetProgress(contents.Progress, contents.HasPlayer ? Yes : No);
    _expValueText->Text = ToStringInCommaStyle(contents.Node.CreatorExp.GetValue());
    _currentExpText->Text = contents.PlayerExp;
    ShowGrade(contents.Grade);
    _upgradeInfo->Owner().SetActive(contents.NeedsSales);
    if (contents.NeedsSales) _upgradeInfo->Init(contents.Grade->GradeUpRequiredSellingCount);
    const bool hasReward = !contents.Node.RewardItems.IsEmpty();
    // A node without items hides the bubble and ends here, so the bubble keeps its earlier handler
    // and contents unseen.
    _rewardBubble->Owner().SetActive(hasReward);
    if (!hasReward) return;
    // The state that the bubble hands over is ignored, since the panel works out the node's state
    // anew on each click.
    _rewardBubble->Init([onClickReward = std::move(onClickReward)](RewardState) { onClickReward(); });
    // Only the first entry of the group is shown.
    _rewardBubble->LoadContents(contents.Node.RewardItems.ToRewardGroup()[0]);
    _rewardBubble->SetRewardState(contents.Reward);
}

void UICreatorRewardListCellPresenter::ShowGrade(const CreatorGradeInfo* grade) const {
    // No grade makes a plain node, a main grade a large sign, and any other grade a small one. The
    // type also serves as the number of the controller's state, so the order of NodeType matters.
    const NodeType type = !grade ? NodeType::Normal : grade->IsMainGrade() ? NodeType::Grade : NodeType::Step;
    _typeFSMController->SetStateWithoutTransition(static_cast<int>(type));
    // Without a grade neither icon is touched, and the state set above decides what is seen.
    if (!grade) return;
    const auto& icon = type == NodeType::Grade ? _largeCreatorGradeIconPresenter : _smallCreatorGradeIconPresenter;
    icon->SetGrade(grade->CreatorGrade, grade->CreatorGradeSubLevel);
    icon->SetGradeName((*_textRepo)[grade->Desc]);
}

// This only starts the animation. The received state comes when the panel refreshes its cells
// after the request.
void UICreatorRewardListCellPresenter::SetActiveReward() const { _rewardBubble->PlayActiveAnimation(); }

Vector2 UICreatorRewardListCellPresenter::RewardIconPosition() const {
    // The depth is dropped, as the panel passes the place on as a flat point.
    const Vector3 place = _rewardBubble->RewardIconPosition();
    return {place.x, place.y};
}

void UICreatorRewardListCellPresenter::Describe(ComponentRecord<UICreatorRewardListCellPresenter>& record) {
    using Self = UICreatorRewardListCellPresenter;
    record.Fields<&Self::_typeFSMController, &Self::_expProgressBar, &Self::_smallCreatorGradeIconPresenter,
                  &Self::_largeCreatorGradeIconPresenter, &Self::_rewardBubble, &Self::_expValueText,
                  &Self::_currentExpText, &Self::_upgradeInfo>();
    record.Injects<&Self::_textRepo>();
}

}
