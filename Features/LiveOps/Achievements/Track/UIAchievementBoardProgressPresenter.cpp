/*
 * Shows a season's point rewards twice, as icons along a bar and as cells in a list, and claims
 * those that are reached. LoadContents sets the season, fills the list and places the icons; from
 * then on UpdateProgress redraws the bar and its icons from the achievement records. Clicks on
 * icons and cells both lead to ReceiveAll, which sends one request for everything reached and then
 * refreshes both views. FindFirstBeyond supplies the index that the icon states, the fill, the
 * claim and the scroll position are built on. The scroll position outlives the board in the
 * session data.
 */
#include "Features/LiveOps/Achievements/Track/UIAchievementBoardProgressPresenter.h"

#include <algorithm>
#include <cmath>

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Achievements/Track/UIAchievementBoardProgressRewardIconPresenter.h"
#include "Features/LiveOps/Achievements/Track/UIAchievementBoardRewardCellPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Flows.h"
#include "Model/Events/SessionDataStore.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/AchievementApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

void UIAchievementBoardProgressPresenter::Construct(TransactionNotifier& notifier) {
    // Points that the pages below have brought.
    _subscriptions += notifier.Subscribe<ReceiveAchievementPointCommand>([this] {
        // A command can arrive before LoadContents, when there is no season to draw yet.
        if (!_achievementDataInfo) return;
        // The list holds its own copy of each state in the cells, so the shown ones are loaded
        // again apart from the bar.
        _rewardListView->RefreshAllShownItems();
        UpdateProgress(BarMove::Smooth);
    });
}

void UIAchievementBoardProgressPresenter::LoadContents(const AchievementDataInfo& season) {
    // Set before the list is initialized, because GetCell reads the rewards through it.
    _achievementDataInfo = &season;
    _rewardListView->Initialize(static_cast<int>(season.PointRewardInfos.size()),
                                [this](ListView& view, int index) { return GetCell(view, index); });
    // A finger rolls the list as far as it likes.
    _subscriptions +=
        _rewardListView->OnSnapItemFinished.Subscribe([this](int) { _rewardListView->IsSnapEnabled = false; });
    // The icons have to exist before UpdateProgress, which gives each of them its state.
    AddIcons();
    UpdateProgress(BarMove::AtOnce);
}

ListViewItem* UIAchievementBoardProgressPresenter::GetCell(ListView& view, int index) {
    const auto& rewards = _achievementDataInfo->PointRewardInfos;
    // An index outside the rewards gets no item.
    if (index < 0 || index >= std::ssize(rewards)) return nullptr;
    ListViewItem& item = view.NewListViewItem();
    auto& cell = *item.GetComponent<UIAchievementBoardRewardCellPresenter>();
    // The handler is set only along with the injection. An item that is used again keeps it and
    // just gets new contents below.
    if (item.InjectOnce(*_diContainer)) {
        cell.Init([this] { ReceiveAll(); });
    }
    // The first amount decides what is reached, the second what has been claimed already.
    cell.LoadContents(rewards[static_cast<std::size_t>(index)], _achievementRecordSet->AchievementPoint,
                      _achievementRecordSet->LastRewardReceivedAchievementPoint);
    return &item;
}

void UIAchievementBoardProgressPresenter::AddIcons() {
    const Vector3 start = _startDot->Position(), way = _endDot->Position() - start;
    const std::size_t count = _achievementDataInfo->PointRewardInfos.size();
    for (std::size_t i = 0; i < count; ++i) {
        auto& icon = Templates::Instantiate(*_iconTemplate, _barRoot.Get(), *_diContainer);
        icon.Owner().SetActive(true);
        icon.Init([this] { ReceiveAll(); });
        // The last icon stands on the end dot and none on the start dot: four rewards stand at
        // 0.25, 0.5, 0.75 and 1 of the way. CalculateFill divides the bar in the same way, so a
        // change here needs one there.
        icon.GetTransform().SetPosition(start + way * (static_cast<float>(i + 1) / static_cast<float>(count)));
        _rewardIconPresenters.emplace_back(icon);
    }
}

// Works from the records alone and can be called again at will. Icon i belongs to reward i. With
// rewards at 100, 200, 300 and 400, 250 points and 100 claimed, next is 2 and the icons read
// Received, Receivable, Locked_Next and Locked.
void UIAchievementBoardProgressPresenter::UpdateProgress(BarMove move) {
    const AchievementPoint points = _achievementRecordSet->AchievementPoint;
    _pointText->Text = ToStringInCommaStyle(points.GetValue());
    // The start dot is lit by the very first point, long before the first reward may be reached.
    _startDotFSMController->SetStateWithoutTransition(points > AchievementPoint());
    const int next = FindFirstBeyond(points);
    for (int i = 0; i < std::ssize(_rewardIconPresenters); ++i) {
        const auto place = static_cast<std::size_t>(i);
        using enum UIAchievementBoardProgressRewardIconPresenter::State;
        const AchievementPointRewardInfo& reward = _achievementDataInfo->PointRewardInfos[place];
        // Asked before the comparison with next, since a claimed reward also lies below next and
        // would otherwise be offered again.
        const bool isReceived = reward.AchievementPoint <= _achievementRecordSet->LastRewardReceivedAchievementPoint;
        _rewardIconPresenters[place]->LoadContents(reward, isReceived  ? Received
                                                           : i < next  ? Receivable
                                                           : i == next ? Locked_Next
                                                                       : Locked);
    }
    MoveBar(CalculateFill(), move);
}

// Rewards stand at equal distances, however many points lie between them.
float UIAchievementBoardProgressPresenter::CalculateFill() const {
    const auto& rewards = _achievementDataInfo->PointRewardInfos;
    const auto points = static_cast<float>(_achievementRecordSet->AchievementPoint.GetValue());
    const int next = FindFirstBeyond(_achievementRecordSet->AchievementPoint);
    // Everything is reached, or there are no rewards at all. Leaving here keeps the index below
    // valid and the divisor above zero.
    if (next == std::ssize(rewards)) return 1;
    const auto pointsAt = [&](int index) {
        // The stretch before the first reward starts at zero points.
        return index < 0 ? 0 : static_cast<float>(rewards[static_cast<std::size_t>(index)].AchievementPoint.GetValue());
    };
    // The reward at next lies beyond the points and the one before it does not, so the points fall
    // between the two. With rewards at 100, 300 and 700 and 200 points, next is 1 and share is
    // (200 - 100) / (300 - 100) = 0.5.
    const float from = pointsAt(next - 1), share = (points - from) / (pointsAt(next) - from);
    // Whole stretches plus the share of the current one: (1 + 0.5) / 3 fills half of the bar in
    // the same example.
    return (static_cast<float>(next) + std::clamp(share, 0.0f, 1.0f)) / static_cast<float>(rewards.size());
}

void UIAchievementBoardProgressPresenter::MoveBar(float fill, BarMove move) {
    // A tween still running would go on writing the fill and overwrite the new value, so it ends
    // first in both cases.
    _progressTween.Kill();
    if (move == BarMove::AtOnce) {
        _bar->FillAmount = fill;
        return;
    }
    // Starts from whatever the bar shows now, so a move that was cut short continues without a
    // jump.
    _progressTween = TweenValue<float>([this] { return _bar->FillAmount; },
                                       [this](float value) { _bar->FillAmount = value; }, fill, _progressTweenDuration)
                         .SetEase(_progressTweenEasingFunction)
                         .SetTarget(*this);
}

int UIAchievementBoardProgressPresenter::FindFirstBeyond(AchievementPoint points) const {
    const auto& rewards = _achievementDataInfo->PointRewardInfos;
    const auto beyond =
        std::ranges::find_if(rewards, [&](const auto& reward) { return reward.AchievementPoint > points; });
    return static_cast<int>(beyond - rewards.begin());
}

void UIAchievementBoardProgressPresenter::SetExpanded(bool isExpanded) {
    _isExpanded = isExpanded;
    _pageAnimator->SetBool(_isExpandedParamName, isExpanded);
    // Only the first opening sets the position; later ones leave the list where it was. Closing
    // does not touch the flag, because the exchange is skipped then.
    if (isExpanded && !std::exchange(_scrollPosInitialized, true)) RestorePosition();
}

void UIAchievementBoardProgressPresenter::RestorePosition() {
    const int last = static_cast<int>(_achievementDataInfo->PointRewardInfos.size()) - 1;
    // A position saved for another season means nothing here, so the key has to match.
    if (_sessionDataStore->AchievementBoardRewardListDataKey == _achievementDataInfo->Key) {
        // A saved index past the end lands on the last reward.
        _rewardListView->MoveToItem(std::clamp(_sessionDataStore->AchievementBoardRewardListItemIndex, 0, last),
                                    static_cast<float>(_sessionDataStore->AchievementBoardRewardListItemOffset));
        return;
    }
    const float cell = _rewardListView->ItemTemplates.front().Original->GetRectTransform().Size().x;
    // Centres the next reward to reach, or the last one when all are reached. A viewport of 1000
    // and a cell of 200 leave an offset of 400 on either side.
    _rewardListView->MoveToItem(std::min(FindFirstBeyond(_achievementRecordSet->AchievementPoint), last),
                                (_rewardListView->Viewport().Size().x - cell) / 2);
}

// The next board of this season begins where the player has left this one.
void UIAchievementBoardProgressPresenter::OnDisable() {
    // A list that was never opened has no position of its own, and saving it would overwrite the
    // one kept from before.
    if (!_scrollPosInitialized) return;
    for (int i = 0; i < _rewardListView->ShownItemCount(); ++i) {
        const ListViewItem& item = _rewardListView->ShownItem(i);
        const float left = _rewardListView->Viewport().InverseTransformPoint(item.GetTransform().Position()).x -
                           _rewardListView->Viewport().GetRect().Min().x;
        // Skips items that begin left of the viewport. With items at -120, 80 and 280 the second
        // is saved with an offset of 80, and RestorePosition puts it back there. If none
        // qualifies, the earlier position stays.
        if (left < 0) continue;
        _sessionDataStore->AchievementBoardRewardListDataKey = _achievementDataInfo->Key;
        _sessionDataStore->AchievementBoardRewardListItemIndex = item.ItemIndex;
        _sessionDataStore->AchievementBoardRewardListItemOffset = static_cast<int>(std::nearbyint(left));
        return;
    }
}

void UIAchievementBoardProgressPresenter::OnDestroy() {
    _subscriptions.Dispose();
    // The tween's callbacks write to the bar through this presenter, so it must not outlive it.
    _progressTween.Kill();
}

void UIAchievementBoardProgressPresenter::ReceiveAll() {
    // Icons and cells both come here, so all claims share the one _receiving flow.
    _receiving.Run([this] { return ReceiveAchievementPointRewardAsync(); });
}

Task<> UIAchievementBoardProgressPresenter::ReceiveAchievementPointRewardAsync() {
    // Both ends are fixed before the request, since the records may have moved on when it returns
    // and the range would then be empty. With rewards at 100, 200 and 300, 100 claimed and 250
    // points, first and last are both 1.
    const int first = FindFirstBeyond(_achievementRecordSet->LastRewardReceivedAchievementPoint);
    const int last = FindFirstBeyond(_achievementRecordSet->AchievementPoint) - 1;
    // Nothing is reached that has not been claimed already.
    if (last < first) co_return;
    const AchievementPoint reached =
        _achievementDataInfo->PointRewardInfos[static_cast<std::size_t>(last)].AchievementPoint;
    // The threshold of the last reached reward is sent, not the player's points, and stands for
    // all rewards up to it. The code after each wait uses members, hence IfAlive around both.
    const auto [answer, commits] = co_await IfAlive(
        *this, CommitAsync(*_transactor, _achievementApi->ReceiveSeasonAchievementRewardAsync(reached)));
    // The icons turn to received before the rewards are presented; the cells follow only
    // afterwards.
    UpdateProgress(BarMove::AtOnce);
    ItemUpdateCommitResult received(answer.Response->itemupdateresult(), commits);
    // Emptiness is checked first, because the result is moved into the flow.
    if (!received.IsEmpty()) co_await IfAlive(*this, _rewardReceiveFlow->RunAsync(std::move(received), {}));
    _rewardListView->RefreshAllShownItems();
    // Comes after the refresh, so that the animation plays on cells that are already in their new
    // state.
    if (_isExpanded) ShowReceived(first, last);
}

void UIAchievementBoardProgressPresenter::ShowReceived(int first, int last) {
    for (int i = first; i <= last; ++i) {
        // Cells that are scrolled out of view have no item and are passed over.
        const ListViewItem* item = _rewardListView->FindShownItem(i);
        if (item) item->GetComponent<UIAchievementBoardRewardCellPresenter>()->PlayRewardReceiveAnimation();
    }
    // After the final reward there is no next one to roll to.
    if (last + 1 == std::ssize(_achievementDataInfo->PointRewardInfos)) return;
    // Snapping is normally off and has to be on for this move; the handler from LoadContents ends
    // it.
    _rewardListView->IsSnapEnabled = true;
    _rewardListView->ClearSnapTarget();
    _rewardListView->SnapToItem(last + 1);
}

void UIAchievementBoardProgressPresenter::Describe(ComponentRecord<UIAchievementBoardProgressPresenter>& record) {
    using Self = UIAchievementBoardProgressPresenter;
    record.Fields<&Self::_pointText, &Self::_startDotFSMController, &Self::_startDot, &Self::_endDot, &Self::_barRoot,
                  &Self::_bar, &Self::_rewardListView, &Self::_pageAnimator, &Self::_isExpandedParamName,
                  &Self::_iconTemplate, &Self::_progressTweenDuration, &Self::_progressTweenEasingFunction>();
    record.Operations<&Self::HandleOnToggleClick, &Self::HandleOnClickCollapse>();
    // These pointers are set nowhere else in the class, so one left out of this list would stay
    // null.
    record.Injects<&Self::_diContainer, &Self::_achievementRecordSet, &Self::_achievementApi, &Self::_transactor,
                   &Self::_rewardReceiveFlow, &Self::_sessionDataStore>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UIAchievementBoardProgressPresenter> registeredUIAchievementBoardProgressPresenter;
}

}
