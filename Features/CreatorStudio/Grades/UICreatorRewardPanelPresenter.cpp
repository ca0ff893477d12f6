/*
 * Runs the list of reward nodes, with the ladder as the one source of what is reached, claimed and
 * pending. The list asks GetCell for its cells, and a click there or on the upgrade button starts
 * a claim or a grade-up in the flow. Both first mark the cells as taken, then send their request
 * through RequestAsync, which also refreshes the panel, and last present the gain. The installer
 * binds the ladder and the servant, and the action opens the panel behind a transition.
 */
#include "Features/CreatorStudio/Grades/UICreatorRewardPanelPresenter.h"

#include <algorithm>

#include "Base/Numbers/NumberText.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CreatorStudio/Grades/CreatorLadder.h"
#include "Features/CreatorStudio/Grades/CreatorRewardPanelServant.h"
#include "Features/CreatorStudio/Grades/UICreatorRewardListCellPresenter.h"
#include "Features/CreatorStudio/Grades/UIMoveToCreatorExpCursorBehaviour.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Previews/Transitions/UITransitionPlayer.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CreatorRewardPanelInstaller> registeredCreatorRewardPanelInstaller;
const RegisterComponent<UICreatorRewardPanelPresenter> registeredUICreatorRewardPanelPresenter;
const RegisterComponent<OpenCreatorRewardPanelActionBehaviour> registeredOpenCreatorRewardPanelActionBehaviour;

// So that the player sees what he has taken.
constexpr float shortestRequest = 0.3f;

// The exp values keep the order of the table, so the index of the cursor is also an index into the
// nodes and the list.
CreatorExpCursor FindCursor(const CreatorLadder& ladder) {
    std::vector<CreatorExp> nodes;
    for (const CreatorExpInfo& node : ladder.Nodes()) nodes.push_back(node.CreatorExp);
    return CreatorExpCursor::Find(nodes, ladder.Exp());
}

int IndexOf(const CreatorLadder& ladder, const CreatorExpInfo& node) {
    // Counts the distance from the first node in memory. The node must be a reference into the
    // ladder's own table; a copy would give a meaningless index.
    return static_cast<int>(&node - &*ladder.Nodes().begin());
}

}

void CreatorRewardPanelInstaller::InstallBindings(Container& container) {
    container.BindSingle<CreatorLadder>();
    container.BindSingle<CreatorRewardPanelServant>();
}

void UICreatorRewardPanelPresenter::OnStart() {
    // Comes first, because the refresh and the scroll below work on the list it sets up.
    _rewardListView->Initialize(_ladder->Nodes().Count(),
                                [this](ListView& view, int index) { return GetCell(view, index); });
    UpdateContents();
    MoveScroll();
}

void UICreatorRewardPanelPresenter::UpdateContents() const {
    const CreatorGradeInfo* next = _ladder->FindPendingGrade();
    const Upgrade upgrade = !next                           ? Upgrade::None
                            : _ladder->HasSoldEnough(*next) ? Upgrade::Possible
                                                            : Upgrade::NeedsSales;
    // The values of Upgrade are the numbers of the controller's states, so their order must match.
    _upgradeButtonFSMController->SetStateWithoutTransition(static_cast<int>(upgrade));
    _moveToExpCursorBehaviour->SetIndex(FindCursor(*_ladder).Index);
    // Cells out of view need no refresh, since GetCell fills them from the ladder when they
    // appear.
    _rewardListView->RefreshAllShownItems();
}

void UICreatorRewardPanelPresenter::MoveScroll() const {
    const auto waiting = _ladder->ListWaiting();
    // Rewards are taken from the front, so the first waiting node is the one to show.
    ShowCreatorNode(*_rewardListView,
                    waiting.empty() ? FindCursor(*_ladder).Index : IndexOf(*_ladder, *waiting.front()));
}

ListViewItem* UICreatorRewardPanelPresenter::GetCell(ListView& view, int index) {
    ListViewItem& item = view.NewListViewItem();
    item.InjectOnce(*_container);
    // The click handler keeps this reference, and StateOf and IndexOf go by its address. It must
    // therefore stay a reference into the table.
    const CreatorExpInfo& node = _ladder->Nodes()[index];
    const CreatorGradeInfo* ahead = _ladder->FindGradeAhead(node);
    const CreatorExpCursor cursor = FindCursor(*_ladder);
    // Only the last node can show MAX, and only once it is reached: of ten nodes, that is index 9.
    const bool hasAll = index + 1 == _ladder->Nodes().Count() && _ladder->IsReached(node);
    item.GetComponent<UICreatorRewardListCellPresenter>()->LoadContents(
        {.Node = node,
         .Grade = _ladder->Grades().TryGetInfoByExp(node.CreatorExp),
         .Reward = StateOf(node),
         .NeedsSales = ahead && !_ladder->HasSoldEnough(*ahead),
         .PlayerExp = hasAll ? "MAX" : ToStringInCommaStyle(_ladder->Exp().GetValue()),
         .Progress = cursor.ProgressAt(index),
         .HasPlayer = cursor.Index == index},
        [this, &node] { OnClickReward(node); });
    // The player's picture may reach over the next cell.
    if (cursor.Index == index) item.GetTransform().SetAsLastSibling();
    return &item;
}

// Only the first waiting node can be active, which keeps the claims in order. If two nodes wait,
// the second stays locked until the first is taken. The nodes are compared by address, not by
// value.
RewardState UICreatorRewardPanelPresenter::StateOf(const CreatorExpInfo& node) const {
    if (_ladder->IsClaimed(node)) return RewardState::Received;
    const auto waiting = _ladder->ListWaiting();
    if (waiting.empty() || waiting.front() != &node) return RewardState::Lock;
    const CreatorGradeInfo* grade = _ladder->FindGradeAhead(node);
    // A node that leads to a grade stays locked until the player has sold enough for it.
    return !grade || _ladder->HasSoldEnough(*grade) ? RewardState::Active : RewardState::Lock;
}

// The state is asked anew, as it may have changed since the cell was filled. An active node with a
// grade ahead starts the whole grade-up, any other active node its own claim. When the node is not
// active, missing sales are named before the order of claims. An unreached node whose sales are no
// hindrance gives no answer.
void UICreatorRewardPanelPresenter::OnClickReward(const CreatorExpInfo& node) {
    const CreatorGradeInfo* grade = _ladder->FindGradeAhead(node);
    if (StateOf(node) == RewardState::Active) {
        _flow.Run([&] { return grade ? UpgradeAsync(*grade) : ReceiveRewardAsync(node); });
    } else if (grade && !_ladder->HasSoldEnough(*grade)) {
        _alert->Pop(
            Format(CreatorStudioTextKeys::CreatorUpgradeTooltipRequireSellCount, grade->GradeUpRequiredSellingCount));
    } else if (_ladder->IsReached(node)) {
        _alert->Pop(CreatorStudioTextKeys::AlertReceiveFrontRewardMessage);
    }
}

void UICreatorRewardPanelPresenter::HandleOnClickUpgrade() {
    const CreatorGradeInfo* next = _ladder->FindPendingGrade();
    // Checked here as well as in the button's state, so a click without a possible grade does
    // nothing.
    if (next && _ladder->HasSoldEnough(*next)) _flow.Run([&] { return UpgradeAsync(*next); });
}

Task<> UICreatorRewardPanelPresenter::ReceiveRewardAsync(const CreatorExpInfo& node) {
    // The place is read before the request, because the refresh at its end may fill the cells
    // anew.
    const Vector2 place = TakeFrom(node);
    const auto result =
        co_await IfAlive(*this, RequestAsync([&] { return _servant->ReceiveCreatorRewardAsync(node.CreatorExp); }));
    co_await IfAlive(*this, _servant->GainRewardAsync(result, place, Owner().GetRectTransform()));
}

// All that waits before the grade comes with it.
Task<> UICreatorRewardPanelPresenter::UpgradeAsync(const CreatorGradeInfo& grade) {
    Vector2 place;
    // Each waiting cell is marked as taken, but only the last place is kept, so the whole gain
    // starts from the last waiting node.
    for (const CreatorExpInfo* node : _ladder->ListWaiting()) place = TakeFrom(*node);
    const auto result =
        co_await IfAlive(*this, RequestAsync([&] { return _servant->GradeUpCreatorAsync(grade.CreatorGrade); }));
    // The new grade is presented to its end before the rewards are.
    co_await IfAlive(*this, _servant->PresentGradeAsync(grade));
    co_await IfAlive(*this, _servant->GainRewardAsync(result, place, Owner().GetRectTransform()));
    // The grade-up has changed what waits, so the list moves to the next reward or to where the
    // player stands.
    MoveScroll();
}

template <class Request>
Task<ItemUpdateCommitResult> UICreatorRewardPanelPresenter::RequestAsync(Request request) {
    // Lives as long as this coroutine, so input is ignored during the request and the pause. It
    // goes after the refresh below, since locals are destroyed in reverse order.
    const Framework::InputIgnoreFlagScope input(*_inputIgnoreFlag, *this);
    // Also after a refusal, when all is as before.
    const Subscription refresh([panel = Handle(this)] {
        // Runs when the coroutine's locals are destroyed, by which time the panel may be gone too;
        // hence the handle and not a plain pointer.
        if (panel) panel->UpdateContents();
    });
    // Made before the request so that the two overlap. A request that takes 0.1 is stretched to
    // 0.3, while one that takes 1 waits no longer.
    const Task<> pause = Delay(shortestRequest);
    auto result = co_await IfAlive(*this, request());
    co_await IfAlive(*this, pause);
    co_return result;
}

Vector2 UICreatorRewardPanelPresenter::TakeFrom(const CreatorExpInfo& node) const {
    // A node scrolled out of view has no cell to animate, so its reward starts from the panel's
    // own position.
    const ListViewItem* item = _rewardListView->FindShownItem(IndexOf(*_ladder, node));
    if (!item) {
        const Vector3 middle = GetTransform().Position();
        return {middle.x, middle.y};
    }
    const auto& cell = *item->GetComponent<UICreatorRewardListCellPresenter>();
    cell.SetActiveReward();
    return cell.RewardIconPosition();
}

void UICreatorRewardPanelPresenter::Describe(ComponentRecord<UICreatorRewardPanelPresenter>& record) {
    using Self = UICreatorRewardPanelPresenter;
    record.Fields<&Self::_rewardListView, &Self::_upgradeButtonFSMController, &Self::_moveToExpCursorBehaviour>();
    record.Operations<&Self::HandleOnClickUpgrade>();
    record.Injects<&Self::_ladder, &Self::_servant, &Self::_inputIgnoreFlag, &Self::_alert, &Self::_container>();
}

void OpenCreatorRewardPanelActionBehaviour::Execute() {
    // The task runs later than this call, so it holds a handle that can be checked, not a bare
    // pointer.
    _transitions->PlayAsync("UITransition_CreatorChallenge", [studio = Handle(this)]() -> Task<> {
        // The player may have left it before the screen was covered.
        if (studio) co_await studio->_panelOpener->PushAsync("UICreatorRewardPanel", *studio->_container);
    });
}

void OpenCreatorRewardPanelActionBehaviour::Describe(ComponentRecord<OpenCreatorRewardPanelActionBehaviour>& record) {
    using Self = OpenCreatorRewardPanelActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_panelOpener, &Self::_transitions, &Self::_container>();
}

}
