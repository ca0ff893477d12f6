/*
 * Fills the fountain's panel and runs the collection from it. LoadContents sets the focus, the
 * target for flying pieces, the supply and a timer for the bubble. A click on the bubble hands
 * over to the collector, after which supply and bubble are set up anew. Purge undoes a showing, so
 * the pooled panel can be loaded again.
 */
#include "Features/Production/Fountain/UICoinFountainDetailPanelPresenter.h"

#include "Base/Interface/RectTransformUtils.h"
#include "Features/Production/Fountain/CoinFountainCollector.h"
#include "Features/Production/Fountain/UICoinFountainSupplyPresenter.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Previews/Bubbles/UIBlockPieceBubble.h"
#include "Game/Previews/Labels/BuildingLabels.h"
#include "Game/Rules/Time/ResidenceBlockPieceSupplyCalculator.h"

namespace Nimb::Game {

void UICoinFountainDetailPanelPresenter::LoadContents(const SegmentRecord& fountain) {
    // Purge has cancelled the source of the last showing, so each showing needs a new one.
    _cts = {};
    _buildingName->LoadContents(fountain);
    _buildingType->LoadContents(fountain);
    Focus(fountain);
    _gainTargets =
        _gains->RegisterTargets(*_balance->Expose(), RewardPair(BlockPiece(1)), _balance->CurrentCurrencyType());
    ShowSupply();
    ScheduleBubble();
    _supplyPresenter->LoadContents();
}

void UICoinFountainDetailPanelPresenter::Focus(const SegmentRecord& fountain) {
    _segmentFocusLink = _segmentFocusService->FocusSegment(fountain, *_focusArea,
                                                           SegmentFocusFlag::Camera | SegmentFocusFlag::Environment);
    _segmentFocusLink.Link();
}

void UICoinFountainDetailPanelPresenter::ShowSupply() {
    // Builds the pipeline again on each call, which is how the panel takes up the new state after
    // a collection.
    _pipelineSystemFactory->Build(*_pipelineDef).Reconnect(_pipelineConnection);
}

void UICoinFountainDetailPanelPresenter::Purge() {
    _supplyPresenter->Purge();
    // Cancelled before the bubble is hidden, or the timer could show it again on a panel that has
    // been put away.
    _appearance.Cancel();
    HideBubble();
    _segmentFocusLink = {};
    // Pieces that leave now fly to the purse over the world.
    _gainTargets.clear();
    _cts.CancelAndDispose();
}

void UICoinFountainDetailPanelPresenter::ScheduleBubble() {
    // After the panel has come.
    constexpr Milliseconds entrance(600);
    HideBubble();
    const UtcTime now = _scheduler->Now();
    // The later of the two times counts. If the supply has long been ready, the bubble comes after
    // 600 ms; if it is ready in ten seconds, it comes then.
    _appearance.Set(*_scheduler, std::max(now + entrance, _supply->Summarize(now).BeCollectibleTime),
                    [this] { ShowBubble(); });
}

void UICoinFountainDetailPanelPresenter::ShowBubble() {
    _bubble->Owner().SetActive(true);
    _bubble->PlayStart();
}

void UICoinFountainDetailPanelPresenter::HideBubble() {
    _bubble->PrepareDisable();
    _bubble->Owner().SetActive(false);
}

void UICoinFountainDetailPanelPresenter::HandleOnClickBubble() {
    // Handed over as a function and not as a started task, so no request leaves unless the flow
    // calls it.
    _collection.Run([this] { return CollectBlockPiecesAsync(); });
}

Task<> UICoinFountainDetailPanelPresenter::CollectBlockPiecesAsync() {
    // Taken before the wait, because a later LoadContents replaces the source and its token would
    // belong to another showing.
    const CancellationToken token = _cts.Token();
    // The place is read when the collector asks for it, after the request is answered, and not at
    // the click.
    const auto getPlace = [this] {
        return RectTransformUtils::GetCenterWorldPosition(_bubble->Owner().GetRectTransform());
    };
    co_await IfAlive(*this, _collector->CollectAsync(_bubble, getPlace, token));
    // Ends here if the panel was purged meanwhile, so that the bubble is not scheduled on a panel
    // that is away or shows something new.
    token.ThrowIfRequested();
    ShowSupply();
    ScheduleBubble();
}

void UICoinFountainDetailPanelPresenter::Describe(ComponentRecord<UICoinFountainDetailPanelPresenter>& record) {
    using Self = UICoinFountainDetailPanelPresenter;
    record.Fields<&Self::_buildingName, &Self::_buildingType, &Self::_supplyPresenter, &Self::_focusArea,
                  &Self::_pipelineDef, &Self::_bubble, &Self::_balance>();
    record.Operations<&Self::HandleOnClickBubble>();
    record.Injects<&Self::_segmentFocusService, &Self::_pipelineSystemFactory, &Self::_supply, &Self::_collector,
                   &Self::_gains, &Self::_scheduler>();
}

namespace {
const RegisterComponent<UICoinFountainDetailPanelPresenter> registeredUICoinFountainDetailPanelPresenter;
}

}
