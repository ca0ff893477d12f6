/*
 * Fills a page of missions from left to right and places a figure at the first one still in
 * progress, or at a target of its own when there is none. The page loads the items, hands each to
 * the cell of the same index, and then lets InitMypo choose the target from the item states. The
 * cells write their own texts and bars, with progress looked up by mission key. A tap on the
 * indicator scrolls back to the figure.
 */
#include "Features/LiveOps/Events/Steps/UIEventNewbieGuideMissionPagePresenter.h"

#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Missions/EventMissionTexts.h"
#include "Features/LiveOps/Events/Steps/NewbieGuideMissionMypo.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Game {

void UIEventNewbieGuideMissionCellPresenter::LoadContents(const ForwardOrderEventMissionItem& item, int index) {
    LoadStep(item, index);
    const EventMissionMemberInfo& info = *item.first;
    _playConditionText->Text = DescribeMission(info, *_playConditionTextBuilder, *_textRepo);
    const PlayConditionProgress progress = _accountConditionChecker->GetProgress(info.Key);
    // Progress beyond the target is cut for display, so 7 of 5 is shown as 5 of 5.
    _progressText->Text =
        PlayConditionProgress(std::min(progress.Current, progress.Target), progress.Target).ToDisplayString();
    // The rate comes from the uncut progress and can exceed 1, so it needs its own limit.
    _progressBar->FillAmount = std::min(progress.GetProgressRate(), 1.0f);
}

void UIEventNewbieGuideMissionCellPresenter::Describe(ComponentRecord<UIEventNewbieGuideMissionCellPresenter>& record) {
    using Self = UIEventNewbieGuideMissionCellPresenter;
    record.Extends<UIEventStepCellPresenter>();
    record.Fields<&Self::_playConditionText, &Self::_progressText, &Self::_progressBar, &Self::_mypoTarget>();
    record.Injects<&Self::_playConditionTextBuilder, &Self::_textRepo, &Self::_accountConditionChecker>();
}

void UIEventNewbieGuideMissionPagePresenter::LoadContents(const EventKey& eventKey) {
    // Has to come first, as the loop and InitMypo both read _items.
    LoadSteps(eventKey);
    for (std::size_t i = 0; i < _items.size(); ++i) CellAt(i).LoadContents(_items[i], static_cast<int>(i));
    InitMypo();
}

void UIEventNewbieGuideMissionPagePresenter::InitMypo() {
    // Missions that are Received, Receivable or Locked are passed over.
    const auto next =
        std::ranges::find(_items, ForwardOrderEventMissionState::Progress, &ForwardOrderEventMissionItem::second);
    // Also true for an empty list, and while rewards still wait to be received: only a mission in
    // Progress counts as open.
    const bool isComplete = next == _items.end();
    // Items and cells share their indices, so the distance from the beginning names the cell. The
    // iterator is used only if it is not the end.
    RectTransform& target =
        isComplete ? *_allCompleteMypoTarget : CellAt(static_cast<std::size_t>(next - _items.begin())).GetMypoTarget();
    Focus(target);
    _mypo->GetTransform().SetPosition(target.Position());
    isComplete ? _mypo->SetAllCompleteAnimationState() : _mypo->SetProgressAnimationState();
    _mypoIndicator->Init([this] { HandleOnClickJumpToMypo(); });
    _mypoIndicator->SetTarget(target);
}

void UIEventNewbieGuideMissionPagePresenter::HandleOnClickJumpToMypo() {
    constexpr float duration = 0.2f;
    // The task is not awaited, so the handler returns while the scrolling still runs.
    RectTransformUtils::FocusCellHorizontalAsync(*_scrollRect, _mypo->Owner().GetRectTransform(), duration, 0);
}

void UIEventNewbieGuideMissionPagePresenter::Describe(ComponentRecord<UIEventNewbieGuideMissionPagePresenter>& record) {
    using Self = UIEventNewbieGuideMissionPagePresenter;
    record.Fields<&Self::_scrollRect, &Self::_cellRoot, &Self::_cellTemplate, &Self::_mypoIndicator, &Self::_mypo,
                  &Self::_allCompleteMypoTarget>();
    record.Injects<&Self::_container, &Self::_eventMemberItemBuilder, &Self::_eventPanelServant>();
}

namespace {
const RegisterComponent<UIEventNewbieGuideMissionCellPresenter> registeredUIEventNewbieGuideMissionCellPresenter;
const RegisterComponent<UIEventNewbieGuideMissionPagePresenter> registeredUIEventNewbieGuideMissionPagePresenter;
}

}
