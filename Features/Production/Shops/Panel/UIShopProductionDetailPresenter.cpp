/*
 * Shows what a shop produces and stores, and lets the player collect it. LoadContents pulls a
 * summary through the getter from Init, writes the views and sets a timed call for the end of the
 * current item, which leads back to LoadContents. Level and points are written on demand, because
 * the team's view also drives them with its own effects. Init must come first for each shop, and
 * Purge stops the count, the timed call and the collection.
 */
#include "Features/Production/Shops/Panel/UIShopProductionDetailPresenter.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Base/Interface/RectTransformUtils.h"
#include "Base/Interface/Texts.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Preferences/LastSeenValues.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Production/Shops/ShopDetailPanelServant.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Features/Production/Shops/Staff/UIShopMasteryInfoCellPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Game {

using enum ShopProductionState;

namespace {
// Cast to int as states of the background's controller. The gap at 1 matters: numbering on without
// it would select another state.
enum class PointsState { Calm, Increasing = 2 };
}

// LoadContents calls the getter unchecked, and an empty std::function throws when called.
void UIShopProductionDetailPresenter::Init(SummaryGetter summaryGetter, CancellationToken token) {
    _summaryGetter = std::move(summaryGetter);
    _token = std::move(token);
}

void UIShopProductionDetailPresenter::Purge() {
    _pointCount.Kill();
    // A count turns the background calm at its end. One that is cut off here never gets there, so
    // the state is set by hand.
    _masteryPointBackgroundColorFSMController->SetStateWithoutTransition(static_cast<int>(PointsState::Calm));
    _refresh.Cancel();
    // A new flow, so that a collection begun for the old shop does not block the button for the
    // next.
    _collection = {};
}

void UIShopProductionDetailPresenter::LoadContents(ShopProductionContents contents) {
    // The flags add up. FreshSummary with NewDot is 1 + 4 = 5: a new summary is made and the dot
    // may light up, but level and points stay as they are. Production is 0 and shows the known
    // summary again.
    const bool isFresh = Overlaps(contents, ShopProductionContents::FreshSummary);
    const ShopProductionSummary& summary = _summaryGetter(isFresh ? SummaryAge::Fresh : SummaryAge::Known);
    const TeamMasteryInfo team = _summaries->GetTeamMasteryInfo(summary.SegmentGuid);
    if (Overlaps(contents, ShopProductionContents::MasteryInfo)) {
        SetMasteryLevelText(team.Level);
        SetMasteryPointText(team.TotalPoint, team.BonusPoint > MasteryPoint::Zero);
    }
    // Puts out a dot from an earlier load. ShowNewDot stored the level when it lit that dot, so it
    // does not come back for the same level.
    SetMasteryLevelNewDot(false);
    if (Overlaps(contents, ShopProductionContents::NewDot)) ShowNewDot(summary, team.Level);
    _productionStateFSM->TransitionToState(static_cast<int>(summary.State()));
    ShowOutput(summary);
    ShowStore(summary);
    ShowProgress(summary);
    ScheduleRefresh(summary);
}

// Once for each rise.
void UIShopProductionDetailPresenter::ShowNewDot(const ShopProductionSummary& summary, Level level) {
    // The stored level is not lowered here. With 4 stored, a fall to 3 and a return to 4 light no
    // dot; 5 does, and is then stored.
    if (_shownLevels->Get(summary.BuildingKey) >= level) return;
    _shownLevels->Update(summary.BuildingKey, level);
    SetMasteryLevelNewDot(true);
}

void UIShopProductionDetailPresenter::ShowOutput(const ShopProductionSummary& summary) {
    SetText(_produceBlockPiecePer24HourText, FormatDailyOutput(*_texts, summary.TotalBlockPiecePer24Hours()));
    // Shown from 1 percent on. Below that the label is hidden, though its text is still written.
    _bonusBlockPieceRatioText->Owner().SetActive(summary.BonusBlockPieceRatio >= 1);
    SetText(_bonusBlockPieceRatioText, "(+" + std::to_string(summary.BonusBlockPieceRatio) + "%)");
}

void UIShopProductionDetailPresenter::ShowStore(const ShopProductionSummary& summary) {
    SetText(_accumulatedBlockPieceText, ToStringInCommaStyle(summary.ReceivableBlockPiece.GetValue()));
    SetText(_maxBlockPieceText, ToStringInCommaStyle(summary.MaxCoinStorage.GetValue()));
    SetText(_totalProduceTimeText, _times->Format(summary.TotalProduceDuration().ToTimeSpan(),
                                                  TimeSpanFormatStyle::WithUnitFixedCount2, LeadingZeros::Hidden));
}

void UIShopProductionDetailPresenter::ShowProgress(const ShopProductionSummary& summary) {
    // An end that has been reached leaves nothing to count down, so the timer is set for a later
    // time only.
    if (summary.TotalProduceEndTime() > ClockUtils::Now(*_clock)) {
        _remainProduceTimer->SetTimer(summary.TotalProduceEndTime(),
                                      {.Text = (*_texts)[TextKey("$client.ShopProduction.StorageFullInFormat")]});
    }
    const ShopProductionState state = summary.State();
    if (state == EmptyPipo) _progressGaugeBar->ChangeProgress(0);
    if (state != EmptyPipo) _progressGaugeBar->StartUpdate(summary.TotalProduceTimeFromTo);
    // Without staff nothing moves. EmptyPipo stops at zero; with goods still to collect the gauge
    // first gets its time range above and is then stopped.
    if (state == EmptyPipo || state == EmptyPipoAndPossibleSettlement) _progressGaugeBar->Stop();
}

void UIShopProductionDetailPresenter::ScheduleRefresh(const ShopProductionSummary& summary) {
    // At most one call is pending. Each load replaces the one before, whose time may no longer
    // hold.
    _refresh.Cancel();
    const bool isProducing = summary.State() == Progress || summary.State() == PossibleSettlement;
    // An end already reached is not scheduled, as such a call could come at once and lead back
    // here over and over.
    if (!isProducing || summary.CurrentProduceEndTime() <= ClockUtils::Now(*_clock)) return;
    // MasteryInfo is left out, since writing the points would cut off a count that is running.
    _refresh.Set(*_scheduler, summary.CurrentProduceEndTime(),
                 [this] { LoadContents(ShopProductionContents::FreshSummary | ShopProductionContents::NewDot); });
}

void UIShopProductionDetailPresenter::SetMasteryLevelText(Level level) { SetText(_teamMasteryLevelText, level); }

void UIShopProductionDetailPresenter::SetMasteryPointText(MasteryPoint points, bool withBonusMasteryPoint) {
    // A running count would go on writing over the new number.
    _pointCount.Kill();
    // Remembered as the start of the next count.
    _displayTeamMasteryPoint = points;
    SetText(_teamMasteryPointText, points);
    ColorPoints(withBonusMasteryPoint);
}

void UIShopProductionDetailPresenter::ColorPoints(bool withBonus) {
    _teamMasteryPointText->Color = withBonus ? _bonusTeamMasteryPointColor : _normalTeamMasteryPointColor;
}

void UIShopProductionDetailPresenter::PlayIncreaseTeamMasteryPoint(MasteryPoint target, bool existBonus) {
    constexpr float seconds = 0.6f;
    _masteryPointBackgroundColorFSMController->SetStateWithoutTransition(static_cast<int>(PointsState::Increasing));
    _pointCount.Kill();
    ColorPoints(existBonus);
    // With 120 shown and a target of 150, the text runs from 120 to 150 in 0.6 seconds.
    // _displayTeamMasteryPoint moves to 150 at the end, so a call before then sets out from 120 as
    // well.
    _pointCount = DOTextNumberFormat(*_teamMasteryPointText, _displayTeamMasteryPoint.GetValue(), target.GetValue(),
                                     seconds, [](int points) { return ToStringInCommaStyle(points); });
    _pointCount.SetEase(Ease::Linear).OnComplete([this, target] {
        _displayTeamMasteryPoint = target;
        _masteryPointBackgroundColorFSMController->TransitionToState(static_cast<int>(PointsState::Calm));
    });
}

void UIShopProductionDetailPresenter::HandleOnClickCollectProductButton() {
    // Further taps are ignored until the running collection has ended.
    if (_collection.IsRunning()) return;
    const ShopProductionSummary& summary = _summaryGetter(SummaryAge::Known);
    if (summary.ReceivableBlockPiece == BlockPiece::Zero) return TellWhenCollectable(summary);
    // Goes by the state on the screen and not by the summary's. While the screen shows EmptyPipo
    // or Progress, a tap does nothing, even if there is something to receive.
    const auto shown = static_cast<ShopProductionState>(_productionStateFSM->CurrentState());
    if (shown != EmptyPipo && shown != Progress) _collection.Run([this] { return CollectAsync(); });
}

void UIShopProductionDetailPresenter::TellWhenCollectable(const ShopProductionSummary& summary) {
    // The wait is for the current item, not for the full store.
    const TimeSpan rest = (summary.CurrentProduceEndTime() - ClockUtils::Now(*_clock)).ToTimeSpan();
    _alert->Pop(Format(ShopProductionTextKeys::RemainTimeToCollectableStateFormat,
                       _times->Format(rest, TimeSpanFormatStyle::WithUnitFixedCount2)));
    _sounds->PlayOneShot(Framework::SoundEventNames::ShopProductionDisabledCollectButton);
}

Task<> UIShopProductionDetailPresenter::CollectAsync() {
    // The servant decides when to call this, and the presenter may be gone by then, hence the
    // handle and its check. FreshSummary alone rereads the store and leaves the mastery texts
    // untouched.
    const auto showEmptyStore = [self = Handle(this)] {
        if (self) self->LoadContents(ShopProductionContents::FreshSummary);
    };
    const Vector2 from = RectTransformUtils::GetCenterWorldPosition(*_collectEffectAppearTransform);
    co_await IfAlive(*this, _servant->CollectProductItemsAsync(_topCurrencyTarget, from, showEmptyStore, _token));
    // Reached when the collection has come to its end; an exception from the wait skips the
    // receipt.
    _receiptAnimator->SetTrigger(_playReceiptAnimationTrigger);
}

void UIShopProductionDetailPresenter::Describe(ComponentRecord<UIShopProductionDetailPresenter>& record) {
    using Self = UIShopProductionDetailPresenter;
    record.Fields<
        &Self::_productionStateFSM, &Self::_masteryPointBackgroundColorFSMController, &Self::_teamMasteryLevelText,
        &Self::_teamMasteryPointText, &Self::_teamMasteryLevelNewDot, &Self::_produceBlockPiecePer24HourText,
        &Self::_bonusBlockPieceRatioText, &Self::_totalProduceTimeText, &Self::_remainProduceTimer,
        &Self::_progressGaugeBar, &Self::_accumulatedBlockPieceText, &Self::_maxBlockPieceText, &Self::_topInfoAnimator,
        &Self::_receiptAnimator, &Self::_topInfoDecreaseSellingDurationTrigger, &Self::_playReceiptAnimationTrigger,
        &Self::_normalTeamMasteryPointColor, &Self::_bonusTeamMasteryPointColor, &Self::_collectEffectAppearTransform,
        &Self::_topCurrencyTarget>();
    record.Injects<&Self::_shownLevels, &Self::_summaries, &Self::_texts, &Self::_times, &Self::_servant, &Self::_alert,
                   &Self::_scheduler, &Self::_clock, &Self::_sounds>();
    record.Operations<&Self::HandleOnClickCollectProductButton, &Self::HandleOnRefreshProductionContents>();
}

namespace {
const RegisterComponent<UIShopProductionDetailPresenter> registeredUIShopProductionDetailPresenter;
}

}
